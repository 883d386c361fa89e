/*
 * Outcomes of fixed clan shop purchases; 3 has no member.
 */
namespace Game.Meta;

public enum ClanShopBuyDefaultItemResultType
{
    Success = 0,
    NotPermitted = 1,
    NotEnoughClanCurrency = 2,
    AlreadyPurchased = 4,
}
