namespace Engine;

/// <summary>Shared data from a file of the content folder. There is one instance, which is mutable.</summary>
public abstract class Asset : EngineObject
{
    public string AssetName { get; internal set; } = "";

    /// <summary>Called once, when this asset and all assets that it refers to have been loaded.</summary>
    protected virtual void OnLoaded() { }

    /// <summary>Loads at once what would otherwise be loaded on first use.</summary>
    internal virtual void Complete() { }

    internal void TellLoaded() => OnLoaded();
}
