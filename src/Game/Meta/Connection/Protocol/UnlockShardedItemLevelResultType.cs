/*
 * Outcomes of a level unlock; RequiredShardsChanged makes PriceResponse carry a patch.
 */
namespace Game.Meta;

public enum UnlockShardedItemLevelResultType
{
    Success,
    NotEnoughShards,
    AlreadyUnlocked,
    NotEnoughItemLevel,
    RequiredShardsChanged,
    NotEnoughSoftCurrency,
    SoftCurrencyChanged,
}
