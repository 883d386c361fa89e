using AssetBundles;
using Game;

public sealed partial class AssetManager
{
    private void LoadSkins(
        AssetLoadContext? context,
        IReadOnlyList<HeroSkinAssets> skins,
        Action<List<HeroSkinAssetLoaded>> done
    )
    {
        var inBattle = IsLoadingAssetsForBattle(context);
        DoLoad<Material>(
            context,
            AssetConfig.Instance.HeroSkinAssetBundlePrefix,
            [.. skins.SelectMany(s => Pair(s.HeroMaterial, s.HeroMaterialForUi, inBattle))],
            loaded =>
                done([
                    .. skins.Select(
                        (_, i) =>
                            new HeroSkinAssetLoaded
                            {
                                HeroMaterial = loaded[2 * i],
                                HeroMaterialForUi = loaded[2 * i + 1],
                            }
                    ),
                ])
        );
    }

    private void LoadWeapons(
        AssetLoadContext? context,
        IReadOnlyList<WeaponGeometryAssets> weapons,
        Action<List<WeaponGeometryAssetLoaded>> done
    )
    {
        var inBattle = IsLoadingAssetsForBattle(context);
        DoLoad<SceneObject>(
            context,
            AssetConfig.Instance.WeaponGeometryAssetBundlePrefix,
            [.. weapons.SelectMany(w => Pair(w.Asset, w.AssetForUi, inBattle))],
            loaded =>
                done([
                    .. weapons.Select(
                        (_, i) =>
                            new WeaponGeometryAssetLoaded
                            {
                                GeometryTemplate = loaded[2 * i],
                                GeometryTemplateForUi = loaded[2 * i + 1],
                            }
                    ),
                ])
        );
    }

    private void LoadHats(
        AssetLoadContext? context,
        IReadOnlyList<HatAsset> hats,
        Action<List<HatAssetsLoaded>> done
    )
    {
        var config = AssetConfig.Instance;
        DoLoad<Material>(
            context,
            config.HatSkinBundlePrefix,
            [.. hats.Select(hat => hat.HatMaterial)],
            materials =>
                DoLoad<SceneObject>(
                    context,
                    config.HatMeshBundlePrefix,
                    [.. hats.Select(hat => hat.Mesh)],
                    models =>
                        done([
                            .. hats.Select(
                                (_, i) =>
                                    new HatAssetsLoaded
                                    {
                                        HatMaterial = materials[i],
                                        MeshRenderer = models[i],
                                    }
                            ),
                        ])
                )
        );
    }

    private static string[] Pair(string battle, string screen, bool inBattle) =>
        [battle, inBattle ? battle : screen];

    private void DoLoad<T>(AssetLoadContext? context, string prefix, string[] names, Action<T?[]> done)
        where T : EngineObject => Run(Load(context, prefix, names, done));

    /// <summary>Starts everything at once; an empty name and a failed load leave their place empty.</summary>
    private IEnumerator<Wait> Load<T>(
        AssetLoadContext? context,
        string prefix,
        string[] names,
        Action<T?[]> done
    )
        where T : EngineObject
    {
        if (!isAssetBundleManagerInitialized)
            yield return Wait.For(Init());
        var operations = Array.ConvertAll(names, name =>
            string.IsNullOrEmpty(name)
                ? null
                : AssetBundleManager.LoadAssetAsync<T>(
                    (prefix + name).ToLowerInvariant(),
                    name.ToLowerInvariant()
                )
        );
        while (Array.Exists(operations, operation => operation?.IsDone() == false))
            yield return Wait.Frame;
        for (var i = 0; i < names.Length; i++)
            if (operations[i]?.GetAsset() != null)
                context?.AddLoadedBundle(prefix + names[i]);
        done(Array.ConvertAll(operations, operation => operation?.GetAsset()));
    }

    private static T? DoLoadSync<T>(AssetLoadContext? context, string prefix, string name)
        where T : EngineObject
    {
        if (string.IsNullOrEmpty(name))
            return null;
        var operation = AssetBundleManager.LoadAssetSync<T>(
            (prefix + name).ToLowerInvariant(),
            name.ToLowerInvariant()
        );
        var asset = operation?.GetAsset();
        if (operation == null)
            Logger.LogError(
                $"Sync Asset failed to load (LoadAssetSync result): {prefix}{name}, type: {typeof(T).Name}"
            );
        else if (asset == null)
            Logger.LogError(
                $"Sync Asset failed to load (LoadAssetSync.GetAsset): {prefix}{name}, type: {typeof(T).Name}; "
                    + $"type of asset inside: {operation.TypeInside}"
            );
        else
            context?.AddLoadedBundle(prefix + name);
        return asset;
    }
}
