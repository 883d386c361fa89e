namespace Game.Meta;

public sealed class StopMatchmakingRequest()
    : AbstractRequest<StopMatchmakingRequest.Response>(RequestType.StopMatchmaking)
{
    public enum ResponseType
    {
        Success,
        AlreadyMatched,
    }

    public sealed class Response : AbstractResponse
    {
        public ResponseType type;

        public override void List(Wire w) => w.Enum(ref type);
    }
}
