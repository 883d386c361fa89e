namespace Game;

/// <summary>Timeouts of the match session in seconds.</summary>
public sealed class GameServerConfig : ConfigSingleton<GameServerConfig>
{
    /// <summary>Time to display the result.</summary>
    public float finishedMatchDuration = 6;
    public float finishedTutorialDuration = 3;

    public float waitingMatchReadyTimeout = 20;
    public float connectingToGameServerTimeout = 10;
    public float waitingGameServerCommandTimeout = 3;
    public float syncingWorldTimeout = 15;
    public float waitingGameStartTimeout = 15;
    public float waitingGameResultTimeout = 10;

    // Settings of game servers.
    public float gameliftWaitingFirstPlayerDuration = 30;
    public float gameliftWaitingGameStartDuration = 15;
    public float maximumMatchDuration = 600;
    public float idleDuration = 3600;
    public float matchEndWarning = 30;

    /// <summary>The test server used with -offline.</summary>
    public string offlineServerAddress = "";
    public int offlineSeverPort = 8080;
    public float offlineWaitingOtherPlayersDuration = 5;
    public float offlineSyncingWorldDuration = 10;
}
