namespace Game.Meta;

public sealed class GetMatchReadyDataRequest()
    : AbstractRequest<GetMatchReadyDataRequest.Response>(RequestType.GetMatchReadyData)
{
    public sealed class Response : AbstractResponse
    {
        public MatchReadyEvent? matchReadyEvent;

        public bool hasResult => matchReadyEvent != null;

        public override void List(Wire w) => w.Optional(ref matchReadyEvent);
    }
}
