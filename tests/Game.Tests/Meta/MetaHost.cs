using Game.Meta;
using Host;

namespace Game.Tests.Meta;

/// <summary>A meta server whose answers are given by the test.</summary>
internal sealed class MetaHost : MetaListener
{
    /// <summary>
    /// Gets the type of a request and a reader of its body; writes the answer's body, or returns false for none.
    /// Called on another thread.
    /// </summary>
    public Func<RequestType, Wire, Wire, bool> Answer = (_, _, _) => false;

    public readonly List<RequestType> Asked = [];

    /// <summary>What the last question listed, behind its type and id.</summary>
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
