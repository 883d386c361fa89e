namespace Game.Meta;

public sealed class ClanKickEvent() : AbstractEvent(EventType.ClanKick)
{
    public uint membershipVersion;
    public Clan? clan;
    public Account account = new();

    public override void List(Wire w)
    {
        w.U32(ref membershipVersion);
        w.Optional(ref clan);
        w.Record(ref account);
    }
}
