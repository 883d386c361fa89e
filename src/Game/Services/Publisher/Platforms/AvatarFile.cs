namespace Ostrel;

/// <summary>An image that a phone's library has saved to a temporary file. It can be read once.</summary>
internal static class AvatarFile
{
    private const int MaxBytes = 4 << 20;
    private const int MaxSide = 2048;
    private const int BlankSide = 200;

    /// <summary>
    /// Reads and deletes the file. The texture is null if the path is empty or the file is not an image.
    /// </summary>
    /// <returns>False, with a blank texture, if the file could not be read or is not allowed.</returns>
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
            throw new UnauthorizedAccessException($"{file.FullName} is not in a temporary folder");
        try
        {
            return file.Length <= MaxBytes ? Texture.Decode(File.ReadAllBytes(file.FullName), MaxSide) : null;
        }
        catch (InvalidDataException e)
        {
            Logger.LogWarning($"Can't load the avatar: {e.Message}");
            return null;
        }
        finally
        {
            file.Delete();
        }
    }

    /// <summary>In a temp or cache folder, with symlinks resolved.</summary>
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
