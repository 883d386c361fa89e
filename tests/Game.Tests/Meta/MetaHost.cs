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

    protected override void OnAsked(RequestType type, int id, byte[] body)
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
            Send(frame.ToArray());
    }
}
