/*
 * Ties the movement record to its message type. Live points into the character's movement logic,
 * which must exist by then, and changes made through it take effect there.
 */
using KNet;

namespace Game;

/// <summary>How a character stands and runs.</summary>
public sealed class SyncCharacterMovementComponent
    : SyncRecordComponent<
        Character,
        SyncCharacterMovementComponent.SyncCharacterMovementMessage,
        MovementLogic.SyncData
    >
{
    protected override ref MovementLogic.SyncData Live => ref _syncable.movement!.sync;

    public sealed class SyncCharacterMovementMessage()
        : SyncRecordMessage<MovementLogic.SyncData>(GameMessageType.SyncCharacterMovement);
}
