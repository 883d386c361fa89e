namespace Game;

/// <summary>
/// Writes messages to a file on this device, one per line. A full file is kept as the previous one, so that the newest
/// messages are always there.
/// </summary>
public sealed class FileQueue : IMessageQueue
{
    private const int MaxSize = 4 << 20;

    public void Send(string queue, string body, Action<string?>? done)
    {
        string path = Path.Combine(Files.Data, $"{queue}_{VersionsConfig.gameVersion}.log");
        try
        {
            if (File.Exists(path) && new FileInfo(path).Length + body.Length > MaxSize)
                File.Move(path, path + ".old", overwrite: true);
            File.AppendAllText(path, body.ReplaceLineEndings(" ") + "\n");
            done?.Invoke(null);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            done?.Invoke(e.Message);
        }
    }
}
