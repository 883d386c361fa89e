namespace AssetBundles;

/// <summary>Opens a bundle from the file system.</summary>
internal class AssetBundleOpenOperation(string bundle, string source) : AssetBundleLoadOperation
{
    private bool _isDone;

    public string assetBundleName { get; } = bundle;
    public LoadedAssetBundle? assetBundle { get; private set; }
    public string? error { get; protected set; }

    /// <summary>Path or URL of the bundle, for error messages.</summary>
    public string GetSourceURL() => source;

    public override bool IsDone() => _isDone;

    internal override bool Update()
    {
        if (!IsFetched(out string path))
            return true;
        _isDone = true;
        try
        {
            if (error == null)
                assetBundle = new(Assets.OpenBundle(path));
        }
        catch (ContentException)
        {
            error = $"{assetBundleName} is not a valid asset bundle.";
        }
        return false;
    }

    /// <summary>Returns whether the files exist on this device, and their path.</summary>
    protected virtual bool IsFetched(out string path)
    {
        path = source;
        return true;
    }
}
