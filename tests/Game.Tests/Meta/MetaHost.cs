using Game.Meta;
using Host;

namespace Game.Tests.Meta;

/// <summary>A fake meta server whose responses are set by the test.</summary>
internal sealed class MetaHost : MetaListener
{
    /// <summary>
    /// Arguments: a request's type, the reader of its body and the writer of the response's body. Returns false to send no
    /// response. Called on another thread.
    /// </summary>
    public Func<RequestType, Wire, Wire, bool> Answer = (_, _, _) => false;

    public readonly List<RequestType> Asked = [];

    /// <summary>The last request's body, without its type and id.</summary>
    public byte[] LastBody { get; private set; } = [];

    public void Tell(AbstractEvent told) => Last!.Tell(told);

    public void Send(byte[] frame) => Last!.Send(frame);

    public void Close(int code) => Last!.Close(code);

    protected override void OnAsked(MetaLink from, RequestType type, int id, byte[] body)
    {
        if (type != RequestType.Ping)
            lock (Asked)
            {
                Asked.Add(type);
                LastBody = body;
            }
        using MemoryStream frame = new();
        Wire answer = new(frame);
        int first = (int)type;
        answer.U8(ref first);
        answer.U32(ref id);
        if (Answer(type, new(body), answer))
            from.Send(frame.ToArray());
    }
}
