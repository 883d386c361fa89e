/*
 * Outcomes of a purchase, numbered from 0 by position; PriceChanged makes PriceResponse carry a
 * patch.
 */
namespace Game.Meta;

public enum BuyResultType
{
    Success,
    NotEnoughPlayerLevel,
    NotEnoughSoftCurrency,
    NotEnoughHardCurrency,
    AlreadyPurchased,
    ItemNotPurchasable,
    WrongPriceType,
    UnlockDependencyIsRequired,
    PriceChanged,
    InvalidHero,
    InvalidHeroLevel,
    NotEnoughShards,
}
