using AssetBundles;
using Game;

public sealed partial class AssetManager
{
    private void LoadSkins(
        AssetLoadContext? context,
        IReadOnlyList<HeroSkinAssets> skins,
        Action<List<HeroSkinAssetLoaded>> done
    ) =>
        LoadPairs<Material, HeroSkinAssetLoaded>(
            context,
            AssetConfig.Instance.HeroSkinAssetBundlePrefix,
            skins.Select(skin => (skin.HeroMaterial, skin.HeroMaterialForUi)),
            (battle, screen) => new() { HeroMaterial = battle, HeroMaterialForUi = screen },
            done
        );

    private void LoadWeapons(
        AssetLoadContext? context,
        IReadOnlyList<WeaponGeometryAssets> weapons,
        Action<List<WeaponGeometryAssetLoaded>> done
    ) =>
        LoadPairs<SceneObject, WeaponGeometryAssetLoaded>(
            context,
            AssetConfig.Instance.WeaponGeometryAssetBundlePrefix,
            weapons.Select(weapon => (weapon.Asset, weapon.AssetForUi)),
            (battle, screen) => new() { GeometryTemplate = battle, GeometryTemplateForUi = screen },
            done
        );

    /// <summary>Loads assets that have a variant for UI screens. Battles use the normal variant for both.</summary>
    private void LoadPairs<TAsset, TLoaded>(
        AssetLoadContext? context,
        string prefix,
        IEnumerable<(string battle, string screen)> names,
        Func<TAsset?, TAsset?, TLoaded> combine,
        Action<List<TLoaded>> done
    )
        where TAsset : EngineObject
    {
        bool inBattle = IsLoadingAssetsForBattle(context);
        DoLoad<TAsset>(
            context,
            prefix,
            [.. names.SelectMany(pair => new[] { pair.battle, inBattle ? pair.battle : pair.screen })],
            loaded => done([.. loaded.Chunk(2).Select(pair => combine(pair[0], pair[1]))])
        );
    }

    private void LoadHats(
        AssetLoadContext? context,
        IReadOnlyList<HatAsset> hats,
        Action<List<HatAssetsLoaded>> done
    )
    {
        AssetConfig config = AssetConfig.Instance;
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

    private void DoLoad<T>(AssetLoadContext? context, string prefix, string[] names, Action<T?[]> done)
        where T : EngineObject => Run(Load(context, prefix, names, done));

    /// <summary>Loads all assets in parallel. Results are null for empty names and failed loads.</summary>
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
        AssetBundleLoadAssetOperation<T>?[] operations = Array.ConvertAll(names, name =>
            string.IsNullOrEmpty(name)
                ? null
                : AssetBundleManager.LoadAssetAsync<T>(
                    (prefix + name).ToLowerInvariant(),
                    name.ToLowerInvariant()
                )
        );
        while (Array.Exists(operations, operation => operation?.IsDone() == false))
            yield return Wait.Frame;
        for (int i = 0; i < names.Length; i++)
            if (operations[i]?.GetAsset() != null)
                context?.AddLoadedBundle(prefix + names[i]);
        done(Array.ConvertAll(operations, operation => operation?.GetAsset()));
    }

    private static T? DoLoadSync<T>(AssetLoadContext? context, string prefix, string name)
        where T : EngineObject
    {
        if (string.IsNullOrEmpty(name))
            return null;
        AssetBundleLoadAssetOperationSimulation<T>? operation = AssetBundleManager.LoadAssetSync<T>(
            (prefix + name).ToLowerInvariant(),
            name.ToLowerInvariant()
        );
        T? asset = operation?.GetAsset();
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
