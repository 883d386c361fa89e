namespace Game.Meta;

public sealed class UnlockShardedItemLevelRequest()
    : AbstractRequest<PriceResponse<UnlockShardedItemLevelResultType>>(RequestType.UnlockShardedItemLevel)
{
    public enum ItemType
    {
        Hero,
    }

    public ItemType itemType;
    public HeroId itemId;

    /// <summary>The level to reach.</summary>
    public int level;
    public int requiredShards;
    public int requiredSoftCurrency;

    public override void List(Wire w)
    {
        w.Enum(ref itemType);
        w.Id(ref itemId);
        w.U8(ref level);
        w.U32(ref requiredShards);
        w.U32(ref requiredSoftCurrency);
    }
}
