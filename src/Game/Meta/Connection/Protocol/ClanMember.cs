/*
 * Describes one member of a clan by account profile, role and contribution counters. The counters
 * for soft currency, hard currency and doublers come in pairs, a total and a clan value. ClanInfo
 * holds these records as its member list.
 */
namespace Game.Meta;

public sealed class ClanMember : IWired
{
    public enum Role
    {
        Leader,
        Advanced,
        Rookie,
    }

    public AccountInfo info = new();
    public Role role;

    // Points contributed in total and to this clan.
    public long progressPoints;
    public long totalProgressPoints;
    public long clanProgressPoints;
    public long totalSoftCurrency;
    public long clanSoftCurrency;
    public long totalHardCurrency;
    public long clanHardCurrency;
    public long totalDoublers;
    public long clanDoublers;

    public void List(Wire w)
    {
        w.Record(ref info);
        w.Enum(ref role);
        // Nine 64-bit counters follow the role, 72 bytes in all.
        w.U64(ref progressPoints);
        w.U64(ref totalProgressPoints);
        w.U64(ref clanProgressPoints);
        w.U64(ref totalSoftCurrency);
        w.U64(ref clanSoftCurrency);
        w.U64(ref totalHardCurrency);
        w.U64(ref clanHardCurrency);
        w.U64(ref totalDoublers);
        w.U64(ref clanDoublers);
    }
}
