namespace Game.Meta;

public sealed class SellEquipItemRequest()
    : AbstractRequest<ResultResponse<SellEquipItemRequest.SellItemResultType>>(RequestType.SellEquipItem)
{
    public enum SellItemResultType
    {
        Success,
        Error,
        ErrorNoEquipItem,
        ErrorPriceMismatch,
    }

    public EquipItemId itemId;
    public int softPrice;

    public override void List(Wire w)
    {
        w.Id(ref itemId);
        w.U32(ref softPrice);
    }
}
