namespace Game.Meta;

/// <summary>A clan as others see it.</summary>
public sealed class ClanInfo : IWired
{
    public enum EntryPolicy
    {
        Public,
        Private,
    }

    public string clanId = "";
    public string country = "";
    public string name = "";
    public string tag = "";
    public int tagColor;
    public int iconId;
    public int flagId;
    public EntryPolicy entryPolicy;
    public int minRating;
    public string message = "";
    public long clanPoints;
    public int capacity;
    public ClanMember[] members = [];

    public int ClanSize => members.Length;

    public void List(Wire w)
    {
        w.Str(ref clanId);
        w.Str(ref country);
        w.Str(ref name);
        w.Str(ref tag);
        w.U8(ref tagColor);
        w.U16(ref iconId);
        w.U16(ref flagId);
        w.Enum(ref entryPolicy);
        w.U16(ref minRating);
        w.Str(ref message);
        w.U64(ref clanPoints);
        w.U16(ref capacity);
        w.Records(ref members);
    }
}
