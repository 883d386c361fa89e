namespace Client;

/// <summary>A folder that is gone when the program ends.</summary>
sealed class ScratchFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("skirmaro").FullName;

    private bool _isKept;

    /// <summary>The folder stays, because there is something to read in it.</summary>
    public void Keep() => _isKept = true;

    public void Dispose()
    {
        if (!_isKept)
            Directory.Delete(Path, true);
    }
}
