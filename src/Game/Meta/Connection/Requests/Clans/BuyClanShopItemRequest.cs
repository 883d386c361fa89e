/*
 * Buys one of the clan's listed shop items by its 32-bit id.
 */
namespace Game.Meta;

public sealed class BuyClanShopItemRequest()
    : AbstractRequest<ClanResponse<BuyClanShopItemRequest.ClanShopBuyDynamicItemResultType>>(
        RequestType.BuyClanShopItem
    )
{
    /// <summary>
    /// Matches ClanShopBuyDefaultItemResultType up to 4 and adds 5; 3 has no member.
    /// </summary>
    public enum ClanShopBuyDynamicItemResultType
    {
        Success = 0,
        NotPermitted = 1,
        NotEnoughClanCurrency = 2,
        AlreadyPurchased = 4,
        NotAvailable = 5,
    }

    public int itemId;

    public override void List(Wire w) => w.U32(ref itemId);
}
