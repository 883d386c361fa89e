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

    /// <summary>What comes depends on the state.</summary>
    public sealed class Response : AbstractResponse
    {
        public State state;

        /// <summary>Seconds.</summary>
        public int estimatedWaitTime;
        public MatchInfo matchInfo = new();
        public MatchSession matchSession = new();

        /// <summary>The members of the squad who can't play.</summary>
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

    /// <summary>Of a private match; empty for any other.</summary>
    public string secret = "";

    public override void List(Wire w) => w.Str(ref secret);
}
