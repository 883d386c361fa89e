namespace Engine;

/// <summary>The folders that the game reads and writes.</summary>
public static class Files
{
    private const string Folder = "skirmaro";
    private const string ContentName = "content";
    private const string LockName = "lock";

    /// <summary>Error codes of "in use by another process" on Linux and Windows.</summary>
    private const int WouldBlock = 11,
        SharingViolation = unchecked((int)0x80070020);

    private static FileStream? _lock;

    /// <summary>What is kept for this player.</summary>
    public static string Data { get; private set; } = "";

    /// <summary>What developer tools write: logs, records, lists. Made on first use, because players never need it.</summary>
    public static string Developer => Directory.CreateDirectory(Path.Combine(Data, "developer")).FullName;

    /// <summary>What is shipped with the game. Never written.</summary>
    public static string Content { get; private set; } = "";

    /// <summary>
    /// Makes the player's folder and reserves it for this process: two running games would overwrite each other's
    /// progress. <see cref="App.Start"/> does it too; call it earlier to learn of a failure before a window opens.
    /// </summary>
    /// <exception cref="DataFolderException">The folder can't be made, or another game is using it.</exception>
    public static void Reserve(string? data = null)
    {
        Make(data);
        var path = Path.Combine(Data, LockName);
        if (_lock?.Name == path && File.Exists(path))
            return;
        Release();
        try
        {
            _lock = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (e.HResult is WouldBlock or SharingViolation)
        {
            throw new DataFolderException($"The game is already running: {Data} is in use", e);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A full or read-only disk. The game can be played all the same, and tells that nothing can be saved.
            Log.Warning($"{Data} can't be reserved: {e.Message}");
        }
    }

    internal static void Open(AppOptions options)
    {
        if (options.IsTrial)
        {
            Release();
            Make(options.Data);
        }
        else
            Reserve(options.Data);
        Content = Path.GetFullPath(options.Content ?? DefaultContent());
        Library.Reset();
    }

    private static void Make(string? data)
    {
        Data = Path.GetFullPath(data ?? DefaultData());
        try
        {
            Directory.CreateDirectory(Data);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new DataFolderException($"The folder for your progress can't be made: {e.Message}", e);
        }
    }

    private static void Release()
    {
        _lock?.Dispose();
        _lock = null;
    }

    private static string DefaultData()
    {
        var home = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify
        );
        return Path.Combine(home.Length > 0 ? home : Path.GetTempPath(), Folder);
    }

    /// <summary>Beside the program, or above it when it runs from its sources.</summary>
    private static string DefaultContent()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            var content = Path.Combine(at.FullName, ContentName);
            if (Directory.Exists(Path.Combine(content, "models")))
                return content;
        }
        return Path.Combine(AppContext.BaseDirectory, ContentName);
    }
}
