namespace Engine;

/// <summary>A temporary data folder. It is deleted at the end, with everything in it.</summary>
public sealed class ScratchFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("skirmaro").FullName;

    private bool _isKept;

    /// <summary>Keeps the folder, because it contains a crash report.</summary>
    public void Keep() => _isKept = true;

    public void Dispose()
    {
        Files.Release();
        if (_isKept)
            return;
        try
        {
            Directory.Delete(Path, true);
        }
        catch (IOException) when (OperatingSystem.IsWindows())
        {
            // Windows deletes no file that is still open.
        }
    }
}
