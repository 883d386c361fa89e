using System.IO.Compression;
using System.Text;

namespace Game;

// Reports the stages of a match to the server's log.
public sealed partial class ClientManager
{
    private const string MatchmakingLog = "log_mm_state";

    /// <summary>Only the first failure is logged as an error.</summary>
    private static bool _logExceptionSent;

    /// <summary>Sends a log message without waiting for the result. Never throws.</summary>
    public void SendMatchMakingLog(string message)
    {
        if (!LaunchParams.Server && !LaunchParams.Offline)
            LogToMeta(MatchmakingLog, $"Client: {message}, c_state: {_state}");
    }

    public static void SendVideoAdLogImportant(string message)
    {
        if (!LaunchParams.Server && !LaunchParams.Offline)
            LogToMeta(MatchmakingLog, $"Client: {message}");
    }

    /// <summary>Does nothing: these messages are not sent.</summary>
    public static void SendVideoAdLog(string message) { }

    /// <summary>Does nothing: these messages are not sent.</summary>
    public static void SendMatchMakingLogAssetBundles(string message) { }

    public static void LogToMeta(string kind, string text)
    {
        if (LaunchParams.Offline || AwsConfig.GetSet(PrelaunchScene.GameServer) is not { } set)
            return;
        string body = $"{kind}|{Account.Instance.PlayerId}|{CompressAndBase64(text)}";
        MessageQueue
            .Open(set)
            .Send("client_logs", body, static error =>
            {
                if (error != null && !Interlocked.Exchange(ref _logExceptionSent, true))
                    Logger.LogError($"Error sending log meta: {error}");
            });
    }

    public static string CompressAndBase64(string text)
    {
        using MemoryStream packed = new();
        using (GZipStream zip = new(packed, CompressionLevel.Optimal))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }

    /// <summary>Debug output: respawn timers of the dead player.</summary>
    public static void LogRespawnInfo(string dbg)
    {
        LocalPlayerState state = LocalPlayerState.Instance!;
        Logger.LogError($"RESPAWN INFO [{dbg}]");
        Logger.LogError($"Time since player death: {state.GetTimeSinceDeathMs()}");
        Logger.LogError("Time for player presets cooldown:");
        foreach ((int index, int wait) in state.GetWaitTimeForPresetsMs().Index())
            Logger.LogError($"- preset {index}: {wait}");
        Logger.LogError(
            $"Respawn activation button time remaining: {state.GetRespawnButtonTimeRemainingMs()}"
        );
        Logger.LogError($"Forced respawn time remaining: {state.GetForcedRespawnRemainingTimeMs()}");
    }
}
