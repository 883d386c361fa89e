namespace Game.Meta;

/// <summary>A request to the meta server. Each instance is sent once.</summary>
public abstract class AbstractRequest(RequestType type, AbstractResponse response) : IWired
{
    /// <summary>Assigned when the request is sent.</summary>
    public int id;

    public RequestType Type { get; } = type;

    public AbstractResponse GetResponse() => response;

    public virtual void List(Wire w) { }

    /// <summary>Returns the whole message: type, id and the fields of the request.</summary>
    public byte[] Serialize()
    {
        using MemoryStream frame = new();
        Wire w = new(frame);
        int type = (int)Type;
        w.U8(ref type);
        w.U32(ref id);
        List(w);
        return frame.ToArray();
    }
}

/// <summary>A request with a typed response.</summary>
public abstract class AbstractRequest<TResponse>(RequestType type) : AbstractRequest(type, new TResponse())
    where TResponse : AbstractResponse, new();
