/*
 * Extends the shared clan header with entry rules, points and the full member list.
 */
namespace Game.Meta;

/// <summary>Public profile of a clan.</summary>
public sealed class ClanInfo : ClanHeader
{
    public enum EntryPolicy
    {
        Public,
        Private,
    }

    public int flagId;
    public EntryPolicy entryPolicy;
    public int minRating;
    public string message = "";
    public long clanPoints;
    public int capacity;
    public ClanMember[] members = [];

    /// <summary>
    /// Counted from the list, so it is not serialized and follows members when that is replaced.
    /// </summary>
    public int ClanSize => members.Length;

    public override void List(Wire w)
    {
        // The header fields must come first, as in ClanPreviewInfo.
        base.List(w);
        w.U16(ref flagId);
        w.Enum(ref entryPolicy);
        w.U16(ref minRating);
        w.Str(ref message);
        w.U64(ref clanPoints);
        w.U16(ref capacity);
        w.Records(ref members);
    }
}
