/*
 * Ties the seat record to its message type, through a reference into the character's controllable
 * logic.
 */
using KNet;

namespace Game;

/// <summary>Where a character sits.</summary>
public sealed class SyncCharacterControllableComponent
    : SyncRecordComponent<
        Character,
        SyncCharacterControllableComponent.SyncCharacterControllableMessage,
        ControllableLogic.SyncData
    >
{
    /// <summary>
    /// The character must have its controllable logic by the time this is read; the ! checks
    /// nothing.
    /// </summary>
    protected override ref ControllableLogic.SyncData Live => ref _syncable.controllable!.sync;

    public sealed class SyncCharacterControllableMessage()
        : SyncRecordMessage<ControllableLogic.SyncData>(GameMessageType.SyncCharacterControllable);
}
