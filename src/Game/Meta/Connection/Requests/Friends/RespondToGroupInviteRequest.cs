namespace Game.Meta;

public sealed class RespondToGroupInviteRequest()
    : AbstractRequest<RespondToGroupInviteRequest.Response>(RequestType.RespondToGroupInvite)
{
    public enum ResultType
    {
        Success,
        GroupInviteExpired,
        GroupIsFull,
    }

    public sealed class Response : AbstractResponse
    {
        public bool accept;
        public ResultType result;
        public GroupInfo? groupInfo;

        public override void List(Wire w)
        {
            w.Bool(ref accept);
            if (!accept)
                return;
            w.Enum(ref result);
            if (result != ResultType.Success)
                return;
            groupInfo ??= new();
            w.Record(ref groupInfo);
        }
    }

    public string groupId = "";
    public bool accept;

    public override void List(Wire w)
    {
        w.Str(ref groupId);
        w.Bool(ref accept);
    }
}
