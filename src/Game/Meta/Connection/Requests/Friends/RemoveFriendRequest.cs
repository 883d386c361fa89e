namespace Game.Meta;

public sealed class RemoveFriendRequest()
    : AbstractRequest<RemoveFriendRequest.Response>(RequestType.RemoveFriend)
{
    public sealed class Response : AbstractResponse
    {
        /// <summary>The remaining friends.</summary>
        public AccountInfo[] listFriends = [];

        public override void List(Wire w) => w.Records(ref listFriends);
    }

    public string playerId = "";

    public override void List(Wire w) => w.Str(ref playerId);
}
