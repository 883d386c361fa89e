namespace Game.Meta;

public sealed class SpectateMatchRequest()
    : AbstractRequest<SpectateMatchRequest.Response>(RequestType.SpectateMatch)
{
    public enum State
    {
        MatchFound,
        MatchNorReady,
        TooManySpectators,
    }

    public sealed class Response : AbstractResponse
    {
        public State state;
        public MatchInfo matchInfo = new();
        public MatchSession matchSession = new();

        public override void List(Wire w)
        {
            w.Enum(ref state);
            if (state != State.MatchFound)
                return;
            w.Record(ref matchInfo);
            w.Record(ref matchSession);
        }
    }

    public string secret = "";

    public override void List(Wire w) => w.Str(ref secret);
}
