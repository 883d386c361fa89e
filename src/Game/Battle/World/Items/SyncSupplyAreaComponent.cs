using KNet;

namespace Game;

/// <summary>Replicates the state of a supply area.</summary>
public sealed class SyncSupplyAreaComponent : SyncComponent<SyncSupplyAreaComponent.SyncSupplyAreaMessage>
{
    private ScavengingSupplyArea? _zone;

    private ScavengingSupplyArea Zone => _zone ??= Object.Get<ScavengingSupplyArea>()!;

    protected override void Capture(SyncSupplyAreaMessage live)
    {
        live.dropoffReady = Zone.syncData.dropoffReady;
        live.suppliesAvailable = Zone.syncData.suppliesAvailable;
        live.supplyObjectId = Zone.syncData.supplyObject.OrNull()?.objectId ?? NetworkIdentity.NoId;
    }

    protected override void Show(SyncSupplyAreaMessage from, SyncSupplyAreaMessage to, float t) =>
        Zone.syncData = new()
        {
            dropoffReady = to.dropoffReady,
            suppliesAvailable = to.suppliesAvailable,
            supplyObject = NetworkEnviroment.World.GetObject(to.supplyObjectId),
        };

    public sealed class SyncSupplyAreaMessage() : AbstractSyncMessage(GameMessageType.SyncSupplyArea)
    {
        public bool dropoffReady;
        public bool suppliesAvailable;
        public int supplyObjectId = KNet.NetworkIdentity.NoId;

        public override void List(Fields f)
        {
            f.Bool(ref dropoffReady);
            f.Bool(ref suppliesAvailable);
            f.ObjectId(ref supplyObjectId);
        }
    }
}
