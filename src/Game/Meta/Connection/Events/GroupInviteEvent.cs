namespace Game.Meta;

public sealed class GroupInviteEvent() : AbstractEvent(EventType.GroupInvite)
{
    public AccountInfo inviter = new();
    public GroupInfo group = new();
    public int ttl;

    public override void List(Wire w)
    {
        w.Record(ref inviter);
        w.Record(ref group);
        w.U16(ref ttl);
    }
}
