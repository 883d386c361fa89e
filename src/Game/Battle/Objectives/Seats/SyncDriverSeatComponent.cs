using KNet;

namespace Game;

/// <summary>Replicates a vehicle's speed and whether its engine is running.</summary>
public sealed class SyncDriverSeatComponent
    : SyncRecordComponent<DriverSeat, SyncDriverSeatComponent.SyncDriverSeatMessage, DriverSeat.SyncData>
{
    protected override ref DriverSeat.SyncData Live => ref _syncable.syncData;

    protected override void Show(
        ref DriverSeat.SyncData live,
        in DriverSeat.SyncData from,
        in DriverSeat.SyncData to,
        float t
    )
    {
        live = to;
        live.speed = (int)float.Lerp(from.speed, to.speed, Math.Clamp(t, 0, 1));
    }

    public sealed class SyncDriverSeatMessage()
        : SyncRecordMessage<DriverSeat.SyncData>(GameMessageType.SyncDriverSeat);
}
