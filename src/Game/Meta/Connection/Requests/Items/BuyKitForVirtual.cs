namespace Game.Meta;

public sealed class BuyKitForVirtual()
    : AbstractRequest<BuyKitForVirtual.Response>(RequestType.BuyKitForVirtual)
{
    public sealed class Response : PriceResponse<BuyResultType>
    {
        public KitItemsListData.Reward[] rewards = [];

        public override void List(Wire w)
        {
            base.List(w);
            if (IsSuccess)
                w.ShownRewards(ref rewards);
        }
    }

    public KitId kitId;
    public PriceType priceType;
    public int price;

    public override void List(Wire w)
    {
        w.Id(ref kitId);
        w.Enum(ref priceType);
        w.U32(ref price);
    }
}
