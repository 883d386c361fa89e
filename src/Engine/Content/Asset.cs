namespace Engine;

/// <summary>Shared data from a file of the content folder: one live, writable instance for everybody.</summary>
public abstract class Asset : EngineObject
{
    public string AssetName { get; internal set; } = "";

    /// <summary>Called once, when this asset and all it refers to have been read.</summary>
    protected virtual void OnLoaded() { }

    internal void TellLoaded() => OnLoaded();
}
