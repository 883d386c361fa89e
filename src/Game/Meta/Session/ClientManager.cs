using Game.Meta;

namespace Game;

/// <summary>The client's match session, from matchmaking to the result. There is one at a time.</summary>
public sealed partial class ClientManager : SingletonCrossSceneAutoCreate<ClientManager>
{
    private MatchInfo? _matchInfo;

    /// <summary>Address of the game server; null until the meta server has sent it.</summary>
    private MatchSession? _matchSession;

    /// <summary>The result; null until it has arrived.</summary>
    private MatchDoneEvent? _matchDoneEvent;

    public static bool IsCreated => Exists;

    public MatchInfo? GetMatchInfo() => _matchInfo;

    public string? PlayerSessionId => _matchSession?.playerSessionId;
    public int FinishedMatchesCount { get; set; }
    public static MatchDoneEvent? LastMatchResult => Instance._matchDoneEvent;

    public bool IsPlayingOnlineMatch() =>
        !_isOfflineMatch && _state is >= ClientState.PreparingMatch and <= ClientState.WaitingGameResult;

    public bool IsNotInBattleAndMetaIsReady() =>
        _state == ClientState.Idle
        && !LaunchParams.Offline
        && !BattleManager.Instance.Exists()
        && ServerConnection.Instance.OrNull() is { IsEnabled: true, Object.IsActiveInTree: true };

    private static void LogWrongState(object what, ClientState state) =>
        Logger.LogErrorFormat("Received {0} event in wrong state = {1}", what, state);
}
