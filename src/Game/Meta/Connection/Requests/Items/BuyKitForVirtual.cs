namespace Game.Meta;

public sealed class BuyKitForVirtual()
    : AbstractRequest<BuyKitForVirtual.Response>(RequestType.BuyKitForVirtual)
{
    public sealed class Response : ResultResponse<BuyResultType>
    {
        public Patch? patch;
        public KitItemsListData.Reward[] rewards = [];

        public override void List(Wire w)
        {
            base.List(w);
            switch (result)
            {
                case BuyResultType.PriceChanged:
                    patch ??= new();
                    w.Record(ref patch);
                    break;
                case BuyResultType.Success:
                    w.Rewards(ref rewards);
                    if (w.Reads)
                        rewards = RewardsList.PostProcessRewards(rewards);
                    break;
            }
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
