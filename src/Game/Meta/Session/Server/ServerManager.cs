namespace Game;

/// <summary>Reports battle events to the server's host process, if it has subscribed.</summary>
public sealed class ServerManager
{
    public static ServerManager Instance { get; } = new();
    public static event Action<string>? OnServerDebugInfo;

    /// <summary>Raised with the player's id.</summary>
    public static event Action<string>? OnPlayerIdle;

    /// <summary>Called when the player has ignored the warning.</summary>
    public static void DisconnectPlayerByAfk(string playerId) => OnPlayerIdle?.Invoke(playerId);

    public static void OnlineServerLog(string text) => OnServerDebugInfo?.Invoke(text);

    public static void OnlineServerMetaCmd(string text) => OnServerDebugInfo?.Invoke(text);

    public static void StartMatchLog(string matchId) => OnServerDebugInfo?.Invoke(matchId);

    public static void SendMatchLog(string text) => OnServerDebugInfo?.Invoke(text);

    public static void LogDebugEvent(string text) => OnServerDebugInfo?.Invoke(text);

    public static void RealtimeServerLog(string text) => OnServerDebugInfo?.Invoke(text);

    public void SendMatchMakingLog(string playerId, string text) =>
        OnServerDebugInfo?.Invoke($"{playerId}: {text}");

    public void SendMatchMakingLog(string text) => OnServerDebugInfo?.Invoke(text);
}
