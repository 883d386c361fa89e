namespace Game;

/// <summary>Where this device stands in a match.</summary>
public enum ClientState
{
    Idle,
    EnteringOfflineMatch,
    SearchingMatch,
    PreparingMatch,
    WaitingMatchSession,
    ConnectingToGameServer,
    WaitingGameServerCommand,
    SyncingWorld,
    WaitingGameStart,
    Playing,

    /// <summary>The battle is over and still on the screen.</summary>
    PlayingFinishedGame,
    WaitingGameResult,
    WatchingGameResult,
}
