/*
 * Ties the hand record to its message type; the character's ik must exist before Live is read,
 * since the ! checks nothing.
 */
using KNet;

namespace Game;

/// <summary>What a character's hands hold.</summary>
public sealed class SyncCharacterIKComponent
    : SyncRecordComponent<Character, SyncCharacterIKComponent.SyncCharacterIKMessage, IKLogic.SyncData>
{
    protected override ref IKLogic.SyncData Live => ref _syncable.ik!.sync;

    public sealed class SyncCharacterIKMessage()
        : SyncRecordMessage<IKLogic.SyncData>(GameMessageType.SyncCharacterIK);
}
