using KNet;

namespace Game;

/// <summary>Replicates the state of the action button of a seat or gun.</summary>
public sealed class SyncControllableComponent
    : SyncRecordComponent<
        Controllable,
        SyncControllableComponent.SyncControllableMessage,
        Controllable.SyncData
    >
{
    protected override ref Controllable.SyncData Live => ref _syncable.syncData;

    public sealed class SyncControllableMessage()
        : SyncRecordMessage<Controllable.SyncData>(GameMessageType.SyncControllable)
    {
        public override void List(Fields f) =>
            data.List(f, ((SyncControllableComponent)owner!)._syncable.ActionButtonStatesCount);
    }
}
