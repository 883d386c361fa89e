namespace AssetBundles;

/// <summary>An opened bundle and the number of its uses.</summary>
public sealed class LoadedAssetBundle(Bundle assetBundle)
{
    public readonly Bundle _assetBundle = assetBundle;
    public int _referencedCount = 1;

    /// <summary>The last use has ended and the bundle was closed.</summary>
    public event Action? unload;

    internal void OnUnload()
    {
        _assetBundle.Close();
        unload?.Invoke();
    }
}
