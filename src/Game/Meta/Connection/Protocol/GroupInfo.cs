namespace Game.Meta;

/// <summary>A squad of players.</summary>
public sealed class GroupInfo : IWired
{
    public string groupId = "";
    public int version;
    public AccountInfo leader = new();

    /// <summary>Excludes the leader.</summary>
    public AccountInfo[] members = [];

    /// <summary>Players who have not answered their invitation yet.</summary>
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
