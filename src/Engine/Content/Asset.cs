namespace Engine;

/// <summary>Shared data from a file of the content folder: one live, writable instance for everybody.</summary>
public abstract class Asset : EngineObject
{
    public string AssetName { get; internal set; } = "";

    /// <summary>Called once, when this asset and all it refers to have been read.</summary>
    protected virtual void OnLoaded() { }

    /// <summary>Reads now what this asset would read at its first use.</summary>
    internal virtual void Complete() { }

    internal void TellLoaded() => OnLoaded();
}
