/*
 * Summarizes a clan without its member list, so the member count is sent as a number.
 */
namespace Game.Meta;

/// <summary>A clan in a search result or leaderboard.</summary>
public sealed class ClanPreviewInfo : ClanHeader
{
    public ClanInfo.EntryPolicy entryPolicy;
    public long clanPoints;
    public int membersCount;
    public int capacity;
    public int minRating;

    public override void List(Wire w)
    {
        base.List(w);
        w.Enum(ref entryPolicy);
        // Sent before clanPoints, unlike the order of declaration; the order in List is what
        // counts.
        w.U16(ref minRating);
        w.U64(ref clanPoints);
        w.U16(ref membersCount);
        w.U16(ref capacity);
    }
}
