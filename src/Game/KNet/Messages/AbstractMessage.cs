namespace KNet;

/// <summary>
/// A pooled message. Subclasses list their payload once. A message belongs to whoever took it from
/// its pool, until it is released or handed to a connection; pooled ones keep their old values.
/// </summary>
public abstract class AbstractMessage(int type) : IRecord
{
    private const int TypesCount = 128;
    private const int FirstPoolSize = 32;

    private static readonly Pool?[] Free = new Pool?[TypesCount];
    private static readonly Pool?[] InUse = new Pool?[TypesCount];

    private readonly int _type = type;
    private int _indexInUse = -1;
    private int _holders;

    /// <summary>When it was sent or, on receipt, the time of its packet, in battle milliseconds.</summary>
    public int time;

    /// <summary>The server keeps the packet until the client has confirmed it.</summary>
    public bool holdPacketUntilConfirmation;

    public int Type => _type;

    /// <summary>Grows with every release, which tells an old holder that the message is no longer its own.</summary>
    public int Generation { get; private set; }

    /// <summary>The payload in wire order.</summary>
    public virtual void List(Fields f) { }

    public virtual void Deserialize(BinaryStream stream) => Records.Deserialize(this, stream);

    /// <summary>True when every field fitted.</summary>
    public virtual bool SerializeData(BinaryStream stream) => Records.Serialize(this, stream);

    public virtual void Copy(AbstractMessage msgToCopy)
    {
        time = msgToCopy.time;
        holdPacketUntilConfirmation = msgToCopy.holdPacketUntilConfirmation;
        Records.Copy(this, msgToCopy);
    }

    public virtual void HandleConfirmation(int connectionId) { }

    public virtual bool CanSerialize() => true;

    /// <summary>Header and payload, or nothing when they don't fit.</summary>
    public bool Serialize(BinaryStream stream, int lastMsgType)
    {
        stream.Backup();
        if (stream.WriteMessageType(_type, lastMsgType) && SerializeData(stream))
            return true;
        stream.Restore();
        return false;
    }

    public static T GetMessage<T>(int type)
        where T : AbstractMessage, new()
    {
        Pool free = Free[type] ??= new();
        Pool inUse = InUse[type] ??= new();
        if (free.Size == 0)
        {
            int count = Math.Max(free.Data.Length, FirstPoolSize);
            Array.Resize(ref free.Data, free.Data.Length + count);
            Array.Resize(ref inUse.Data, free.Data.Length);
            for (int i = 0; i < count; i++)
                free.Data[free.Size++] = new T();
        }
        T msg = (T)free.Data[--free.Size];
        msg._indexInUse = inUse.Size;
        msg._holders = 1;
        inUse.Data[inUse.Size++] = msg;
        return msg;
    }

    public static T Deserialize<T>(BinaryStream stream, int type, int packetTime)
        where T : AbstractMessage, new()
    {
        T msg = GetMessage<T>(type);
        msg.time = packetTime;
        msg.Deserialize(stream);
        return msg;
    }

    /// <summary>One more holder, who releases it on his own.</summary>
    internal void Share() => _holders++;

    public void Release()
    {
        if (_indexInUse < 0 || --_holders > 0)
            return;
        Pool free = Free[_type]!,
            inUse = InUse[_type]!;
        AbstractMessage last = inUse.Data[--inUse.Size];
        inUse.Data[_indexInUse] = last;
        last._indexInUse = _indexInUse;
        free.Data[free.Size++] = this;
        _indexInUse = -1;
        Generation++;
    }

    /// <summary>Takes back every message still queued or held.</summary>
    public static void ReleasePools()
    {
        foreach (Pool? inUse in InUse)
            while (inUse is { Size: > 0 })
            {
                inUse.Data[0]._holders = 1;
                inUse.Data[0].Release();
            }
    }

    /// <summary>
    /// Discards all pooled messages. They keep their old values, which can reference objects of the finished battle.
    /// </summary>
    internal static void DropPools()
    {
        ReleasePools();
        Array.Clear(Free);
        Array.Clear(InUse);
    }

    internal static (int Free, int InUse) Count(int type) => (Free[type]?.Size ?? 0, InUse[type]?.Size ?? 0);

    private sealed class Pool
    {
        public AbstractMessage[] Data = [];
        public int Size;
    }
}
