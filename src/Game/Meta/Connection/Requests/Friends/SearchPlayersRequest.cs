namespace Game.Meta;

public sealed class SearchPlayersRequest()
    : AbstractRequest<SearchPlayersRequest.Response>(RequestType.SearchPlayers)
{
    public sealed class Response : AbstractResponse
    {
        public AccountInfo[] accountInfo = [];

        public override void List(Wire w) => w.Records(ref accountInfo);
    }

    public string playerName = "";

    public override void List(Wire w) => w.Str(ref playerName);
}
