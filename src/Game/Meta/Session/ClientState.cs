namespace Game;

/// <summary>State of the client's match session.</summary>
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

    /// <summary>The battle is over, but still displayed.</summary>
    PlayingFinishedGame,
    WaitingGameResult,
    WatchingGameResult,
}
