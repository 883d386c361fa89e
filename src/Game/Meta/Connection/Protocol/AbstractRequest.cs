namespace Game.Meta;

/// <summary>Something asked of the meta server. Made, filled and sent once.</summary>
public abstract class AbstractRequest(RequestType type, AbstractResponse response) : IWired
{
    /// <summary>Given when it is sent.</summary>
    public int id;

    public RequestType Type { get; } = type;

    public AbstractResponse GetResponse() => response;

    public virtual void List(Wire w) { }

    /// <summary>The whole frame: type, id and what the request lists.</summary>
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

/// <summary>A request that knows the type of its answer.</summary>
public abstract class AbstractRequest<TResponse>(RequestType type) : AbstractRequest(type, new TResponse())
    where TResponse : AbstractResponse, new();
