using KNet;

namespace Game;

/// <summary>Replicates the reload progress of a mounted gun.</summary>
public sealed class SyncMachineGunComponent
    : SyncRecordComponent<MachineGun, SyncMachineGunComponent.SyncMachineGunMessage, MachineGun.SyncData>
{
    protected override ref MachineGun.SyncData Live => ref _syncable.syncData;

    protected override void Show(
        ref MachineGun.SyncData live,
        in MachineGun.SyncData from,
        in MachineGun.SyncData to,
        float t
    )
    {
        live = to;
        live.useProgress = float.Lerp(from.useProgress, to.useProgress, Math.Clamp(t, 0, 1));
    }

    public sealed class SyncMachineGunMessage()
        : SyncRecordMessage<MachineGun.SyncData>(GameMessageType.SyncMachineGun);
}
