namespace Game.Meta;

public sealed class ChangeGroupLeaderRequest()
    : AbstractRequest<GroupResponse<ChangeGroupLeaderRequest.ResultType>>(RequestType.ChangeGroupLeader)
{
    public enum ResultType
    {
        Success,
        NotPermitted,
    }

    public string memberId = "";

    public override void List(Wire w) => w.Str(ref memberId);
}
