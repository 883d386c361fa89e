using KNet;

namespace Game;

/// <summary>Who holds a domination point.</summary>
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
