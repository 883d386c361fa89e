using AssetBundles;
using Game;

/// <summary>Counts the assets loaded from each bundle, so that all of them can be released together.</summary>
public sealed class AssetLoadContext
{
    public EAssetGroup AssetGroupAssigned;
    public readonly Dictionary<string, int> LoadedBundles = [];

    public void AddLoadedBundle(string bundle)
    {
        string name = bundle.ToLowerInvariant();
        LoadedBundles[name] = LoadedBundles.GetValueOrDefault(name) + 1;
    }

    public int GetNumberOfBundlesInList() => LoadedBundles.Count;

    public void UnloadLoadedAssets()
    {
        foreach ((string name, int count) in LoadedBundles)
            Unload(name, count);
        LoadedBundles.Clear();
    }

    /// <summary>Releases only the assets that are contained in the list.</summary>
    public void UnloadResourcesListedInOtherContext(AssetLoadContext list)
    {
        foreach (string name in list.LoadedBundles.Keys)
            if (LoadedBundles.Remove(name, out int count))
                Unload(name, count);
    }

    public void AddSkinToUnload(HeroSkinId id)
    {
        if (GameDataConfig.Instance.GetHeroSkin(id)?.asset is not { } skin)
            return;
        string prefix = AssetConfig.Instance.HeroSkinAssetBundlePrefix;
        List(prefix, skin.assets.HeroMaterial);
        List(prefix, skin.assets.HeroMaterialForUi);
    }

    public void AddWeaponToUnload(WeaponId id)
    {
        WeaponGeometryId geometry = GameDataConfig.Instance.GetWeapon(id)?.geometryId ?? default;
        if (GameDataConfig.Instance.GetWeaponGeometry(geometry) is not { } row)
            return;
        string prefix = AssetConfig.Instance.WeaponGeometryAssetBundlePrefix;
        List(prefix, row.assets.Asset);
        List(prefix, row.assets.AssetForUi);
    }

    private void List(string prefix, string asset) =>
        LoadedBundles.TryAdd(prefix + asset.ToLowerInvariant(), 1);

    private static void Unload(string name, int count)
    {
        for (int i = 0; i < count; i++)
            AssetBundleManager.UnloadAssetBundle(name);
    }
}
