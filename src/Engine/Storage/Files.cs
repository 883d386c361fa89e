namespace Engine;

/// <summary>The folders that the game reads from and writes to.</summary>
public static class Files
{
    private const string Folder = "skirmaro";
    private const string ContentName = "content";
    private const string LockName = "lock";

    /// <summary>System error codes for "in use by another process" on Linux and Windows.</summary>
    private const int WouldBlock = 11,
        SharingViolation = unchecked((int)0x80070020);

    private const int Tries = 10,
        MillisecondsBetweenTries = 100;

    private static FileStream? _lock;

    /// <summary>The player's data folder.</summary>
    public static string Data { get; private set; } = "";

    /// <summary>The folder for the output of developer tools: logs, recordings, lists. Created on first use.</summary>
    public static string Developer => Directory.CreateDirectory(Path.Combine(Data, "developer")).FullName;

    /// <summary>The folder of the game's content. Never written to.</summary>
    public static string Content { get; private set; } = "";

    /// <summary>
    /// Creates the player's data folder and locks it for this process, because two running games would overwrite each
    /// other's progress. <see cref="App.Start"/> does it too; call it earlier to detect a failure before a window
    /// opens.
    /// </summary>
    /// <exception cref="DataFolderException">The folder can't be made, or another game is using it.</exception>
    public static void Reserve(string? data = null)
    {
        Make(data);
        string path = Path.Combine(Data, LockName);
        if (_lock?.Name == path && File.Exists(path))
            return;
        Release();
        try
        {
            Retry(() =>
                _lock = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None)
            );
        }
        catch (IOException e) when (e.HResult is WouldBlock or SharingViolation)
        {
            throw new DataFolderException($"The game is already running: {Data} is in use", e);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A full or read-only disk. The game still runs, and warns that nothing can be saved.
            Log.Warning($"{Data} can't be locked: {e.Message}");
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
        if (!Directory.Exists(Content))
            throw new ContentException(new(Content, 0, "This folder belongs to the game and is missing"));
        ContentLoader.Reset();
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
            throw new DataFolderException($"The folder for your progress can't be created: {e.Message}", e);
        }
    }

    internal static void Release()
    {
        _lock?.Dispose();
        _lock = null;
    }

    /// <summary>
    /// Repeats an operation for up to a second if it fails. Another program, such as a virus scanner, may be reading the
    /// file, which Windows then lets nobody replace.
    /// </summary>
    public static void Retry(Action work)
    {
        for (int left = Tries; ; left--)
        {
            try
            {
                work();
                return;
            }
            catch (Exception e)
                when (left > 0
                    && e is IOException or UnauthorizedAccessException
                    && e is not (FileNotFoundException or DirectoryNotFoundException)
                )
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    private static string DefaultData()
    {
        string home = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify
        );
        return Path.Combine(home.Length > 0 ? home : Path.GetTempPath(), Folder);
    }

    /// <summary>Beside the program, or in a folder above it when running from the source tree.</summary>
    private static string DefaultContent()
    {
        for (DirectoryInfo? at = new(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            string content = Path.Combine(at.FullName, ContentName);
            if (Directory.Exists(Path.Combine(content, "models")))
                return content;
        }
        return Path.Combine(AppContext.BaseDirectory, ContentName);
    }
}
