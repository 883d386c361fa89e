namespace Game.Meta;

/// <summary>An advertisement was watched. The other fields are serialized for every status.</summary>
public abstract class VideoAdEvent<TStatus>(EventType type) : AbstractEvent(type)
    where TStatus : struct, Enum
{
    public TStatus status;
    public Account account = new();

    protected void ListStatus(Wire w)
    {
        int number = Convert.ToInt32(status);
        w.U16(ref number);
        status = (TStatus)Enum.ToObject(typeof(TStatus), number);
    }

    public override void List(Wire w)
    {
        ListStatus(w);
        w.Record(ref account);
    }
}
