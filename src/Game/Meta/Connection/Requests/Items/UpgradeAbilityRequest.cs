namespace Game.Meta;

public sealed class UpgradeAbilityRequest()
    : AbstractRequest<PriceResponse<BuyResultType>>(RequestType.UpgradeAbility)
{
    public AbilityId abilityId;
    public int upgradeId;
    public int level;
    public PriceType priceType;
    public int price;

    public override void List(Wire w)
    {
        w.Id(ref abilityId);
        w.U8(ref upgradeId);
        w.U8(ref level);
        w.Enum(ref priceType);
        w.U32(ref price);
    }
}
