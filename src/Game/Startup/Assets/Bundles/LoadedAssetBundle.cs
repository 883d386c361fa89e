namespace AssetBundles;

/// <summary>An open bundle with its reference count.</summary>
public sealed class LoadedAssetBundle(Bundle assetBundle)
{
    public readonly Bundle _assetBundle = assetBundle;
    public int _referencedCount = 1;

    /// <summary>Raised when the last reference was released and the bundle was closed.</summary>
    public event Action? unload;

    internal void OnUnload()
    {
        _assetBundle.Close();
        unload?.Invoke();
    }
}
