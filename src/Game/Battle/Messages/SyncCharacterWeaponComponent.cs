using KNet;

namespace Game;

/// <summary>Which weapon a character holds.</summary>
public sealed class SyncCharacterWeaponComponent
    : SyncRecordComponent<
        Character,
        SyncCharacterWeaponComponent.SyncCharacterWeaponMessage,
        WeaponLogic.SyncData
    >
{
    protected override ref WeaponLogic.SyncData Live => ref _syncable.weapon.sync;

    public sealed class SyncCharacterWeaponMessage()
        : SyncRecordMessage<WeaponLogic.SyncData>(GameMessageType.SyncCharacterWeapon);
}
