namespace Game.Meta;

/// <summary>A squad.</summary>
public sealed class GroupInfo : IWired
{
    public string groupId = "";
    public int version;
    public AccountInfo leader = new();

    /// <summary>Without the leader.</summary>
    public AccountInfo[] members = [];

    /// <summary>Who hasn't answered yet.</summary>
    public AccountInfo[] invitees = [];

    public int GroupSize => members.Length + 1;

    public void List(Wire w)
    {
        w.Str(ref groupId);
        w.U32(ref version);
        w.Record(ref leader);
        w.Records(ref members);
        w.Records(ref invitees);
    }
}
