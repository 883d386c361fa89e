namespace Game.Meta;

public sealed class ClanMissionsChangedEvent() : AbstractEvent(EventType.ClanMissionsChanged)
{
    public uint membershipVersion;
    public long clanVersion;
    public uint missionsTimeout;
    public Clan.ClanMission[] missions = [];
    public Account account = new();

    public override void List(Wire w)
    {
        w.U32(ref membershipVersion);
        w.U64(ref clanVersion);
        w.U32(ref missionsTimeout);
        w.Records(ref missions);
        w.Record(ref account);
    }
}
