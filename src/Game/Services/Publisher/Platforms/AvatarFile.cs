namespace Ostrel;

/// <summary>A picture that a phone's library has left in a file, to be read once.</summary>
internal static class AvatarFile
{
    private const int MaxBytes = 4 << 20;
    private const int MaxSide = 2048;
    private const int BlankSide = 200;

    /// <summary>Reads and deletes the file. No picture without a path, or for what is none.</summary>
    /// <returns>False, with a blank picture, when the file couldn't or mustn't be read.</returns>
    public static bool TryTake(string? path, out Texture? picture)
    {
        picture = null;
        if (string.IsNullOrEmpty(path))
            return true;
        try
        {
            picture = Take(new FileInfo(path));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Logger.LogException(e);
            picture = new(BlankSide, BlankSide);
            return false;
        }
    }

    private static Texture? Take(FileInfo file)
    {
        if (!IsTemporary(file))
            throw new UnauthorizedAccessException($"{file.FullName} is no temporary file");
        try
        {
            return file.Length <= MaxBytes ? Texture.Decode(File.ReadAllBytes(file.FullName), MaxSide) : null;
        }
        catch (InvalidDataException e)
        {
            Logger.LogWarning($"The avatar can't be shown: {e.Message}");
            return null;
        }
        finally
        {
            file.Delete();
        }
    }

    /// <summary>Inside a folder for passing things, and not led out of it by a link.</summary>
    private static bool IsTemporary(FileInfo file)
    {
        string[] folders =
        [
            Path.TrimEndingDirectorySeparator(Path.GetTempPath()),
            Environment.GetFolderPath(Environment.SpecialFolder.InternetCache),
        ];
        for (FileSystemInfo? at = file; at is { LinkTarget: null }; at = Directory.GetParent(at.FullName))
            if (folders.Contains(Path.GetDirectoryName(at.FullName)))
                return true;
        return false;
    }
}
