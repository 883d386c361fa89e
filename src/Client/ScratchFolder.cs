namespace Client;

/// <summary>A folder that is gone when the program ends.</summary>
sealed class ScratchFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("skirmaro").FullName;

    public void Dispose() => Directory.Delete(Path, true);
}
