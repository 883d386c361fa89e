namespace KNet;

/// <summary>
/// A message of the battle protocol. Messages are pooled: the code that takes one must release it or pass it to a
/// connection. It must also set all fields, because they keep their old values.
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

    /// <summary>The battle time when the message was sent. For received messages, the time of their packet.</summary>
    public int time;

    /// <summary>The server keeps the packet until the client has confirmed it.</summary>
    public bool holdPacketUntilConfirmation;

    public int Type => _type;

    /// <summary>
    /// Increased by each release. <see cref="Held{T}"/> uses it to detect that the message has been reused.
    /// </summary>
    public int Generation { get; private set; }

    /// <summary>Lists the fields in the order in which they are sent.</summary>
    public virtual void List(Fields f) { }

    public virtual void Deserialize(BinaryStream stream) => Records.Deserialize(this, stream);

    /// <summary>Returns whether all fields fitted into the stream.</summary>
    public virtual bool SerializeData(BinaryStream stream) => Records.Serialize(this, stream);

    public virtual void Copy(AbstractMessage msgToCopy)
    {
        time = msgToCopy.time;
        holdPacketUntilConfirmation = msgToCopy.holdPacketUntilConfirmation;
        Records.Copy(this, msgToCopy);
    }

    public virtual void HandleConfirmation(int connectionId) { }

    public virtual bool CanSerialize() => true;

    /// <summary>Writes the type and the fields. If they don't fit, writes nothing and returns false.</summary>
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

    /// <summary>Adds another user of the message. Each user must release it.</summary>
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

    /// <summary>Releases all messages, even those that are still in use.</summary>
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
