using KNet;

namespace Game;

/// <summary>Replicates the state of a neutral point.</summary>
public sealed class SyncNeutralPointComponent
    : SyncRecordComponent<
        NeutralPoint,
        SyncNeutralPointComponent.SyncNeutralPointMessage,
        NeutralPoint.SyncNeutralData
    >
{
    protected override ref NeutralPoint.SyncNeutralData Live => ref _syncable.syncNeutralData;

    protected override void Show(
        ref NeutralPoint.SyncNeutralData live,
        in NeutralPoint.SyncNeutralData from,
        in NeutralPoint.SyncNeutralData to,
        float t
    )
    {
        live = to;
        live.captureProgressGang = float.Lerp(from.captureProgressGang, to.captureProgressGang, t);
    }

    public sealed class SyncNeutralPointMessage()
        : SyncRecordMessage<NeutralPoint.SyncNeutralData>(GameMessageType.SyncNeutralPoint);
}
