namespace Engine;

/// <summary>The folders that the game reads and writes.</summary>
public static class Files
{
    private const string Folder = "skirmaro";
    private const string ContentName = "content";

    /// <summary>What is kept for this player.</summary>
    public static string Data { get; private set; } = "";

    /// <summary>What developer tools write: logs, records, lists.</summary>
    public static string Developer { get; private set; } = "";

    /// <summary>What is shipped with the game. Never written.</summary>
    public static string Content { get; private set; } = "";

    internal static void Open(AppOptions options)
    {
        Data = Path.GetFullPath(options.Data ?? DefaultData());
        Developer = Path.Combine(Data, "developer");
        Content = Path.GetFullPath(options.Content ?? DefaultContent());
        Directory.CreateDirectory(Data);
        Directory.CreateDirectory(Developer);
        Library.Reset();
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
