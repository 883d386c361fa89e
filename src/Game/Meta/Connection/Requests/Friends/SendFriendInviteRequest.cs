namespace Game.Meta;

public sealed class SendFriendInviteRequest()
    : AbstractRequest<SendFriendInviteRequest.Response>(RequestType.SendFriendInvite)
{
    public enum ResultType
    {
        Success,
        PlayerFriendsLimitExceeded,
        InviteeInvitesLimitExceeded,
        AlreadyFriend,
    }

    public sealed class Response : AbstractResponse
    {
        public ResultType result;

        public override void List(Wire w) => w.Enum(ref result);
    }

    public string playerId = "";

    public override void List(Wire w) => w.Str(ref playerId);
}
