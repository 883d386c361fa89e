using KNet;

namespace Game;

/// <summary>A character's reload.</summary>
public sealed class SyncCharacterReloadComponent
    : SyncRecordComponent<
        Character,
        SyncCharacterReloadComponent.SyncCharacterReloadMessage,
        ReloadLogic.SyncData
    >
{
    protected override ref ReloadLogic.SyncData Live => ref _syncable.reload.sync;

    public sealed class SyncCharacterReloadMessage()
        : SyncRecordMessage<ReloadLogic.SyncData>(GameMessageType.SyncCharacterReload);
}
