namespace Game.Meta;

public sealed class RespondToFriendInviteRequest()
    : AbstractRequest<RespondToFriendInviteRequest.Response>(RequestType.RespondToFriendInvite)
{
    public enum ResultType
    {
        Success,
        PlayerFriendsLimitExceeded,
        InviterFriendsLimitExceeded,
    }

    public sealed class Response : AbstractResponse
    {
        public ResultType result;
        public ListFriendsInfo listFriendsInfo = new();

        public override void List(Wire w)
        {
            w.Enum(ref result);
            w.Record(ref listFriendsInfo);
        }
    }

    public string playerId = "";
    public bool accept;

    public override void List(Wire w)
    {
        w.Str(ref playerId);
        w.Bool(ref accept);
    }
}
