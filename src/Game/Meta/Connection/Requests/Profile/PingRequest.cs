namespace Game.Meta;

public sealed class PingRequest() : AbstractRequest<PingRequest.Response>(RequestType.Ping)
{
    public sealed class Response : AbstractResponse
    {
        /// <summary>The server is shutting down and asks clients to reconnect to another one.</summary>
        public bool draining;

        public override void List(Wire w) => w.Bool(ref draining);
    }
}
