namespace AssetBundles;

/// <summary>An asset on its way.</summary>
public sealed class AssetLoadOperation<T>
    where T : EngineObject
{
    public bool IsDone { get; private set; }

    /// <summary>Null until done, and when it could not be loaded.</summary>
    public T? Asset { get; private set; }

    internal void Finish(T? asset)
    {
        Asset = asset;
        IsDone = true;
    }
}
