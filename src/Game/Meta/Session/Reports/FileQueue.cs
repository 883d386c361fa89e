namespace Game;

/// <summary>Writes messages to a file on this device, one per line, up to a limit.</summary>
public sealed class FileQueue : IMessageQueue
{
    private const int MaxSize = 4 << 20;

    public void Send(string queue, string body, Action<string?>? done)
    {
        string path = Path.Combine(Files.Data, $"{queue}_{MessageQueue.Version}.log");
        try
        {
            if (!File.Exists(path) || new FileInfo(path).Length + body.Length < MaxSize)
                File.AppendAllText(path, body.ReplaceLineEndings(" ") + "\n");
            done?.Invoke(null);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            done?.Invoke(e.Message);
        }
    }
}
