namespace Game.Meta;

public sealed class SendGroupInviteRequest()
    : AbstractRequest<SendGroupInviteRequest.Response>(RequestType.SendGroupInvite)
{
    public enum ResultType
    {
        Success,
        GroupMembersLimitExceeded,
        GroupInviteesLimitExceeded,
        InviteeOlderVersion,
        InviteeNewerVersion,
    }

    /// <summary>Contains no squad if the invited player uses another version.</summary>
    public sealed class Response : AbstractResponse
    {
        public ResultType result;
        public GroupInfo? groupInfo;

        public override void List(Wire w)
        {
            w.Enum(ref result);
            if (result > ResultType.GroupInviteesLimitExceeded)
                return;
            groupInfo ??= new();
            w.Record(ref groupInfo);
        }
    }

    public string playerId = "";

    public override void List(Wire w) => w.Str(ref playerId);
}
