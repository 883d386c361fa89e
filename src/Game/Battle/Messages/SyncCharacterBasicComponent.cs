using Game.CharacterLogic;
using KNet;

namespace Game;

/// <summary>Replicates a character's basic state.</summary>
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
