using KNet;

namespace Game;

/// <summary>Replicates who carries an item.</summary>
public sealed class SyncPickableItemComponent
    : SyncComponent<SyncPickableItemComponent.SyncPickableItemMessage>
{
    private PickableItem? _pickableItem;

    private PickableItem PickableItem => _pickableItem ??= Object.Get<PickableItem>()!;

    protected override void Capture(SyncPickableItemMessage live)
    {
        ref PickableItem.SyncData data = ref PickableItem.syncData;
        live.collectorId = (data.collector?.GetNetworkIdentity() ?? NetworkIdentity).objectId;
        live.team = (int)data.team;
        live.pickedUp = data.pickedUp;
        live.disabled = data.disabled;
    }

    // Called every frame, so the carrier is only notified of changes.
    protected override void Show(SyncPickableItemMessage from, SyncPickableItemMessage to, float t)
    {
        ref PickableItem.SyncData data = ref PickableItem.syncData;
        IPickableCollector? collector =
            to.collectorId == NetworkIdentity.objectId
                ? null
                : NetworkEnviroment.World.GetObject<IPickableCollector>(to.collectorId);
        if (collector != data.collector)
        {
            data.collector?.Drop(PickableItem);
            data.collector = collector;
            collector?.Pick(PickableItem, true);
        }
        data.team = (TeamId)to.team;
        data.pickedUp = to.pickedUp;
        data.disabled = to.disabled;
    }

    public sealed class SyncPickableItemMessage() : AbstractSyncMessage(GameMessageType.SyncPickableItem)
    {
        /// <summary>The item's own id if nobody carries it.</summary>
        public int collectorId;
        public int team;
        public bool pickedUp;
        public bool disabled;

        public override void List(Fields f)
        {
            f.ObjectId(ref collectorId);
            f.Int(ref team, 0, 3);
            f.Bool(ref pickedUp);
            f.Bool(ref disabled);
        }
    }
}
