using KNet;

namespace Game;

/// <summary>Replicates a weapon's ammunition and the spread of its last shot.</summary>
public sealed class SyncAbstractWeaponComponent
    : SyncRecordComponent<
        AbstractWeapon,
        SyncAbstractWeaponComponent.SyncAbstractWeaponMessage,
        AbstractWeapon.SyncData
    >
{
    protected override ref AbstractWeapon.SyncData Live => ref _syncable.syncData;

    public sealed class SyncAbstractWeaponMessage()
        : SyncRecordMessage<AbstractWeapon.SyncData>(GameMessageType.SyncAbstractWeapon);
}
