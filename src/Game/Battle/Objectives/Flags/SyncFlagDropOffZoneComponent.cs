using KNet;

namespace Game;

/// <summary>Replicates a base's team and whether it glows.</summary>
public sealed class SyncFlagDropOffZoneComponent
    : SyncComponent<SyncFlagDropOffZoneComponent.SyncDropOffZoneMessage>
{
    private FlagDropoffZone? _zone;

    private FlagDropoffZone Zone => _zone ??= Object.Get<FlagDropoffZone>()!;

    protected override void Capture(SyncDropOffZoneMessage live)
    {
        live.team = (int)Zone.syncData.team;
        live.shouldGlow = Zone.syncData.shouldGlow;
    }

    protected override void Show(SyncDropOffZoneMessage from, SyncDropOffZoneMessage to, float t) =>
        Zone.syncData = new() { team = (TeamId)to.team, shouldGlow = to.shouldGlow };

    public sealed class SyncDropOffZoneMessage() : AbstractSyncMessage(GameMessageType.SyncDropOffZone)
    {
        public int team;
        public bool shouldGlow;

        public override void List(Fields f)
        {
            f.Int(ref team, 0, 3);
            f.Bool(ref shouldGlow);
        }
    }
}
