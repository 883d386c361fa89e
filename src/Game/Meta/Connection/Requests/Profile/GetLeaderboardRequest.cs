namespace Game.Meta;

public sealed class GetLeaderboardRequest()
    : AbstractRequest<GetLeaderboardRequest.Response>(RequestType.GetLeaderboard)
{
    public enum ResultType
    {
        Success,
        LeaderboardUnavailable,
    }

    public sealed class Player : IWired
    {
        public int rank;
        public AccountInfo accountInfo = new();

        public void List(Wire w)
        {
            w.U32(ref rank);
            w.Record(ref accountInfo);
        }
    }

    public sealed class Division : IWired
    {
        public Player[] players = [];

        public void List(Wire w) => w.Records(ref players);
    }

    public sealed class Leaderboard : IWired
    {
        public Division[] divisions = [];

        public void List(Wire w) => w.Records(ref divisions);
    }

    public sealed class Response : AbstractResponse
    {
        public ResultType result;
        public Account account = new();
        public Leaderboard? globalLeaderboard;
        public Leaderboard? countryLeaderboard;

        public override void List(Wire w)
        {
            w.Enum(ref result);
            w.Record(ref account);
            if (result != ResultType.Success)
                return;
            globalLeaderboard ??= new();
            w.Record(ref globalLeaderboard);
            countryLeaderboard ??= new();
            w.Record(ref countryLeaderboard);
        }
    }

    public string countryCode = "";

    public override void List(Wire w) => w.Str(ref countryCode);
}
