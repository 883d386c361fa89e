namespace Game.Meta;

public sealed class ActivatePromocodeRequest()
    : AbstractRequest<ActivatePromocodeRequest.Response>(RequestType.ActivatePromocode)
{
    public enum ResultType
    {
        Success,
        InvalidPromocode,
        PromocodeAlreadyActivated,
        PromocodeIsExpired,
    }

    /// <summary>Only the result is included unless the code was accepted.</summary>
    public sealed class Response : AbstractResponse
    {
        public ResultType result;
        public Account account = new();
        public KitItemsListData.Reward[] rewards = [];

        public override void List(Wire w)
        {
            w.Enum(ref result);
            if (result != ResultType.Success)
                return;
            w.Record(ref account);
            w.ShownRewards(ref rewards);
        }
    }

    public string promoCode = "";

    public override void List(Wire w) => w.Str(ref promoCode);
}
