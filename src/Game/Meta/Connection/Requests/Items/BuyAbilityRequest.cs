namespace Game.Meta;

public sealed class BuyAbilityRequest()
    : AbstractRequest<PriceResponse<BuyResultType>>(RequestType.BuyAbility)
{
    public AbilityId abilityId;
    public PriceType priceType;
    public int price;

    public override void List(Wire w)
    {
        w.Id(ref abilityId);
        w.Enum(ref priceType);
        w.U32(ref price);
    }
}
