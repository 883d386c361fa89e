using KNet;

namespace Game;

/// <summary>Replicates the state of a control point.</summary>
public sealed class SyncControlPointComponent
    : SyncRecordComponent<
        ControlPoint,
        SyncControlPointComponent.SyncControlPointMessage,
        ControlPoint.SyncData
    >
{
    protected override ref ControlPoint.SyncData Live => ref _syncable.syncData;

    protected override void Show(
        ref ControlPoint.SyncData live,
        in ControlPoint.SyncData from,
        in ControlPoint.SyncData to,
        float t
    )
    {
        live = to;
        live.captureProgress = float.Lerp(from.captureProgress, to.captureProgress, t);
    }

    public sealed class SyncControlPointMessage()
        : SyncRecordMessage<ControlPoint.SyncData>(GameMessageType.SyncControlPoint);
}
