/*
 * Ties the basic battle record to its message type. Live hands out a reference and not a copy, so
 * the base class works on the character's own data.
 */
using KNet;

namespace Game;

/// <summary>What everybody sees of a character.</summary>
public sealed class SyncCharacterBasicComponent
    : SyncRecordComponent<
        Character,
        SyncCharacterBasicComponent.SyncCharacterBasicMessage,
        BattleLogic.SyncDataBasic
    >
{
    protected override ref BattleLogic.SyncDataBasic Live => ref _syncable.battleLogic.sync;

    public sealed class SyncCharacterBasicMessage()
        : SyncRecordMessage<BattleLogic.SyncDataBasic>(GameMessageType.SyncCharacterBasic);
}
