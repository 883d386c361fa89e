namespace Game.Meta;

public sealed class ClanChangedEvent() : AbstractEvent(EventType.ClanChanged)
{
    public uint membershipVersion;
    public Clan? clan;

    public override void List(Wire w)
    {
        w.U32(ref membershipVersion);
        w.Optional(ref clan);
    }
}
