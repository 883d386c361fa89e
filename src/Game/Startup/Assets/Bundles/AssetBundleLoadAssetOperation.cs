namespace AssetBundles;

/// <summary>An asset on its way.</summary>
public abstract class AssetBundleLoadAssetOperation<T> : AssetBundleLoadOperation
    where T : EngineObject
{
    /// <summary>Null until done, and when it could not be loaded.</summary>
    public abstract T? GetAsset();
}

/// <summary>An asset that was loaded at once.</summary>
/// <param name="typeInside">For messages: what the bundle holds in place of an asset of this type.</param>
public sealed class AssetBundleLoadAssetOperationSimulation<T>(T? asset, string? typeInside = null)
    : AssetBundleLoadAssetOperation<T>
    where T : EngineObject
{
    internal string TypeInside => typeInside ?? "<unknown, null>";

    public override T? GetAsset() => asset;

    public override bool IsDone() => true;

    internal override bool Update() => false;
}

/// <summary>Waits for its bundle and takes the asset out of it.</summary>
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
