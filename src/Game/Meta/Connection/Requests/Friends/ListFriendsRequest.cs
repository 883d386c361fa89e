namespace Game.Meta;

public sealed class ListFriendsRequest()
    : AbstractRequest<ListFriendsRequest.Response>(RequestType.ListFriends)
{
    public sealed class Response : AbstractResponse
    {
        public ListFriendsInfo listFriendsInfo = new();

        public override void List(Wire w) => w.Record(ref listFriendsInfo);
    }
}
