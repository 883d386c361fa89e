namespace Game.Meta;

/// <summary>A clan in a list.</summary>
public sealed class ClanPreviewInfo : IWired
{
    public string clanId = "";
    public string country = "";
    public string name = "";
    public string tag = "";
    public int tagColor;
    public int iconId;
    public ClanInfo.EntryPolicy entryPolicy;
    public long clanPoints;
    public int membersCount;
    public int capacity;
    public int minRating;

    public void List(Wire w)
    {
        w.Str(ref clanId);
        w.Str(ref country);
        w.Str(ref name);
        w.Str(ref tag);
        w.U8(ref tagColor);
        w.U16(ref iconId);
        w.Enum(ref entryPolicy);
        w.U16(ref minRating);
        w.U64(ref clanPoints);
        w.U16(ref membersCount);
        w.U16(ref capacity);
    }
}
