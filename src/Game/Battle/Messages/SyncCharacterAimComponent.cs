/*
 * Ties a character's aim record to its own message type; Live refers to the field inside the aim
 * logic, so writing through it changes the character directly.
 */
using KNet;

namespace Game;

/// <summary>Whom a character aims at.</summary>
public sealed class SyncCharacterAimComponent
    : SyncRecordComponent<Character, SyncCharacterAimComponent.SyncCharacterAimMessage, AimLogic.SyncData>
{
    protected override ref AimLogic.SyncData Live => ref _syncable.aim.sync;

    public override int GetSyncPartsCount() => 4;

    public sealed class SyncCharacterAimMessage()
        : SyncRecordMessage<AimLogic.SyncData>(GameMessageType.SyncCharacterAim);
}
