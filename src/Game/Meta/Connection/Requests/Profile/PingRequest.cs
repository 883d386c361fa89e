namespace Game.Meta;

public sealed class PingRequest() : AbstractRequest<PingRequest.Response>(RequestType.Ping)
{
    public sealed class Response : AbstractResponse
    {
        /// <summary>The server asks everybody to move to another one.</summary>
        public bool draining;

        public override void List(Wire w) => w.Bool(ref draining);
    }
}
