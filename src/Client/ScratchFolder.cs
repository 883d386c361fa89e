namespace Client;

/// <summary>A temporary folder that is deleted when the program ends.</summary>
internal sealed class ScratchFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("skirmaro").FullName;

    private bool _isKept;

    /// <summary>Keeps the folder, because it contains a crash report.</summary>
    public void Keep() => _isKept = true;

    public void Dispose()
    {
        if (!_isKept)
            Directory.Delete(Path, true);
    }
}
