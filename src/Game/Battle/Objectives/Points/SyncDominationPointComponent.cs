using KNet;

namespace Game;

/// <summary>Replicates the state of a domination point.</summary>
public sealed class SyncDominationPointComponent
    : SyncRecordComponent<
        DominationPoint,
        SyncDominationPointComponent.SyncDominationPointMessage,
        DominationPoint.SyncDominationData
    >
{
    protected override ref DominationPoint.SyncDominationData Live => ref _syncable.syncDominationData;

    public sealed class SyncDominationPointMessage()
        : SyncRecordMessage<DominationPoint.SyncDominationData>(GameMessageType.SyncDominationPoint);
}
