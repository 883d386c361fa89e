namespace Game.Meta;

public sealed class ClanInvitesEvent() : AbstractEvent(EventType.ClanInvites)
{
    public sealed class Invite : IWired
    {
        public AccountInfo inviter = new();
        public ClanPreviewInfo clan = new();

        public void List(Wire w)
        {
            w.Record(ref inviter);
            w.Record(ref clan);
        }
    }

    public Invite[] invites = [];

    public override void List(Wire w) => w.Records(ref invites);
}
