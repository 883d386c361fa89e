namespace Game.Meta;

public sealed class BuyItemLevelRequest()
    : AbstractRequest<PriceResponse<BuyResultType>>(RequestType.BuyItemLevel)
{
    public enum ItemType
    {
        PrimaryWeapon,
        SecondaryWeapon,
    }

    public ItemType itemType;
    public WeaponId itemId;
    public HeroId ownerHeroId;

    /// <summary>The level to buy.</summary>
    public int level;
    public PriceType priceType;
    public int price;
    public int shards;

    public override void List(Wire w)
    {
        w.Enum(ref itemType);
        w.Id(ref itemId);
        w.Id(ref ownerHeroId);
        w.U8(ref level);
        w.Enum(ref priceType);
        w.U32(ref price);
        w.U32(ref shards);
    }
}
