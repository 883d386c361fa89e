namespace Game.Meta;

public sealed class OpenKitRequest()
    : AbstractRequest<RewardsResponse<OpenKitRequest.ResultType>>(RequestType.OpenKit)
{
    public enum ResultType
    {
        Success,
        NoAvailableKits,
    }

    public KitId kitId;

    public override void List(Wire w) => w.Id(ref kitId);
}
