namespace Game.Meta;

public sealed class StartMatchmakingRequest()
    : AbstractRequest<StartMatchmakingRequest.Response>(RequestType.StartMatchmaking)
{
    public enum State
    {
        Queue,
        Placing,
        Match,
        NotALeader,
        GroupMembersOffline,
        GroupMembersInMatch,
        GroupIsTooBig,
        ObsoleteGameVersion,
    }

    /// <summary>The state determines which fields are serialized.</summary>
    public sealed class Response : AbstractResponse
    {
        public State state;

        /// <summary>In seconds.</summary>
        public int estimatedWaitTime;
        public MatchInfo matchInfo = new();
        public MatchSession matchSession = new();

        /// <summary>Names of the squad members who cannot play.</summary>
        public string[] names = [];

        public override void List(Wire w)
        {
            w.Enum(ref state);
            switch (state)
            {
                case State.Queue:
                    w.U8(ref estimatedWaitTime);
                    break;
                case State.Placing:
                    w.Record(ref matchInfo);
                    break;
                case State.Match:
                    w.Record(ref matchInfo);
                    w.Record(ref matchSession);
                    break;
                case State.GroupMembersOffline or State.GroupMembersInMatch:
                    w.Strs(ref names);
                    break;
            }
        }
    }

    /// <summary>Secret of a private match; empty for public matches.</summary>
    public string secret = "";

    public override void List(Wire w) => w.Str(ref secret);
}
