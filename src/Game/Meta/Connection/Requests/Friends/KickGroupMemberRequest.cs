namespace Game.Meta;

public sealed class KickGroupMemberRequest()
    : AbstractRequest<GroupResponse<KickGroupMemberRequest.ResultType>>(RequestType.KickGroupMember)
{
    public enum ResultType
    {
        Success,
        NotPermitted,
    }

    public string memberId = "";

    public override void List(Wire w) => w.Str(ref memberId);
}
