namespace AssetBundles;

/// <summary>An asynchronous asset load.</summary>
public abstract class AssetBundleLoadAssetOperation<T> : AssetBundleLoadOperation
    where T : EngineObject
{
    /// <summary>Null until the operation is done, or if it has failed.</summary>
    public abstract T? GetAsset();
}

/// <summary>An asset that was loaded synchronously.</summary>
/// <param name="typeInside">
/// For error messages: the type of the asset in the bundle, if it is not the requested one.
/// </param>
public sealed class AssetBundleLoadAssetOperationSimulation<T>(T? asset, string? typeInside = null)
    : AssetBundleLoadAssetOperation<T>
    where T : EngineObject
{
    internal string TypeInside => typeInside ?? "<unknown, null>";

    public override T? GetAsset() => asset;

    public override bool IsDone() => true;

    internal override bool Update() => false;
}

/// <summary>Waits until the bundle is open, then loads the asset.</summary>
public class AssetBundleLoadAssetOperationFull<T>(string bundle, string asset)
    : AssetBundleLoadAssetOperation<T>
    where T : EngineObject
{
    private T? _asset;
    private bool _isDone;

    public override T? GetAsset() => _asset;

    public override bool IsDone() => _isDone;

    internal override bool Update()
    {
        LoadedAssetBundle? opened = AssetBundleManager.GetLoadedAssetBundle(bundle, out string? error);
        if (opened == null && error == null)
            return true;
        _isDone = true;
        if (opened != null)
            _asset = AssetBundleManager.Take<T>(opened, asset, ref error);
        if (_asset != null)
            OnLoaded(_asset);
        else
            AssetBundleManager.Fail(bundle, error ?? $"{bundle} holds no {typeof(T).Name} {asset}");
        return false;
    }

    protected virtual void OnLoaded(T asset) { }
}

internal sealed class AssetBundleLoadManifestOperation(string bundle)
    : AssetBundleLoadAssetOperationFull<AssetBundleManifest>(bundle, nameof(AssetBundleManifest))
{
    protected override void OnLoaded(AssetBundleManifest asset) =>
        AssetBundleManager._assetBundleManifest = asset;
}
