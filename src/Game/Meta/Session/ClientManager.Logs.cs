using System.IO.Compression;
using System.Text;

namespace Game;

// The way through a match, told to the studio line by line.
public sealed partial class ClientManager
{
    private const string MatchmakingLog = "log_mm_state";

    /// <summary>Never waits and never fails.</summary>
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

    /// <summary>Accepted, and not sent.</summary>
    public static void SendVideoAdLog(string message) { }

    /// <summary>Accepted, and not sent.</summary>
    public static void SendMatchMakingLogAssetBundles(string message) { }

    public static void LogToMeta(string kind, string text)
    {
        if (!LaunchParams.Offline)
            MessageQueue.Client.Send(
                "client_logs",
                $"{kind}|{Account.Instance.PlayerId}|{CompressAndBase64(text)}",
                null
            );
    }

    public static string CompressAndBase64(string text)
    {
        using MemoryStream packed = new();
        using (GZipStream zip = new(packed, CompressionLevel.Optimal))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }
}
