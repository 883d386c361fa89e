using AssetBundles;
using Game;
using KNet;

/// <summary>
/// Loads skins, weapon models, hats and chests by name, and tracks them per group, so that a whole group can be
/// released. In battle, and without a context, the variants for UI screens are not loaded.
/// </summary>
public sealed partial class AssetManager : SingletonCrossSceneAutoCreate<AssetManager>
{
    private readonly Dictionary<EAssetGroup, AssetLoadContext> AssetContextsForGroups = [];
    private readonly Dictionary<Type, List<AssetLoadContext>> TrackingContexts = [];

    private bool isAssetBundleManagerInitialized;
    private bool isInitializingAssetBundleManager;

    /// <summary>Loads the bundle manifest. All other loads wait for it.</summary>
    public IEnumerator<Wait> Init()
    {
        while (isInitializingAssetBundleManager)
            yield return Wait.Frame;
        if (isAssetBundleManagerInitialized)
            yield break;
        isInitializingAssetBundleManager = true;
        AssetBundleManager.SetSourceAssetBundleDirectory("");
        AssetBundleLoadOperation manifest = AssetBundleManager.Initialize(
            AssetBundleManager.GetPlatformName()
        );
        yield return Wait.Until(manifest.IsDone);
        isAssetBundleManagerInitialized = true;
        isInitializingAssetBundleManager = false;
    }

    public AssetLoadContext GetContextForAssetGroup(EAssetGroup group)
    {
        if (!AssetContextsForGroups.TryGetValue(group, out AssetLoadContext? context))
            AssetContextsForGroups[group] = context = new() { AssetGroupAssigned = group };
        return context;
    }

    /// <summary>For an object that loads and releases its own assets.</summary>
    public AssetLoadContext CreateTrackingContextForObject(object owner)
    {
        AssetLoadContext context = new();
        if (!TrackingContexts.TryGetValue(owner.GetType(), out List<AssetLoadContext>? contexts))
            TrackingContexts[owner.GetType()] = contexts = [];
        contexts.Add(context);
        return context;
    }

    public Dictionary<Type, List<AssetLoadContext>> GetTrackedContextsForDebug() => TrackingContexts;

    public static bool IsLoadingAssetsForBattle(AssetLoadContext? context) =>
        context?.AssetGroupAssigned
            is null
                or EAssetGroup.BattleUiCharacterRenderers
                or EAssetGroup.BattleCharacters
                or EAssetGroup.BattleCharactersPreload;

    public void LoadHeroSkinAsset(
        AssetLoadContext? context,
        string material,
        string materialForUi,
        Action<HeroSkinAssetLoaded> done
    )
    {
        LogPerformance("LoadHeroSkinAsset");
        LoadSkins(context, [new(material, materialForUi)], loaded => done(loaded[0]));
    }

    public void LoadHeroSkinAssets(
        AssetLoadContext? context,
        IReadOnlyList<HeroSkinAssets> skins,
        Action<List<HeroSkinAssetLoaded>> done
    )
    {
        LogPerformance($"LoadHeroSkinAssets ({skins.Count})");
        LoadSkins(context, skins, done);
    }

    public void LoadWeaponGeometryAsset(
        AssetLoadContext? context,
        string asset,
        string assetForUi,
        Action<WeaponGeometryAssetLoaded> done
    )
    {
        LogPerformance("LoadWeaponGeometryAsset");
        LoadWeapons(context, [new(asset, assetForUi)], loaded => done(loaded[0]));
    }

    public void LoadWeaponGeometryAssets(
        AssetLoadContext? context,
        IReadOnlyList<WeaponGeometryAssets> weapons,
        Action<List<WeaponGeometryAssetLoaded>> done
    )
    {
        LogPerformance($"LoadWeaponGeometryAssets ({weapons.Count})");
        LoadWeapons(context, weapons, done);
    }

    /// <summary>Loads synchronously, for a weapon that is needed in the same frame.</summary>
    public WeaponGeometryAssetLoaded SyncLoadWeaponGeometryAsset(
        object? requester,
        AssetLoadContext? context,
        string asset,
        string assetForUi
    )
    {
        LogPerformance("SyncLoadWeaponGeometryAsset");
        if (!NetworkEnviroment.IsServer)
            ClientManager.Instance.SendMatchMakingLog("SyncLoadWeaponGeometryAsset: " + asset);
        string prefix = AssetConfig.Instance.WeaponGeometryAssetBundlePrefix;
        SceneObject? model = DoLoadSync<SceneObject>(context, prefix, asset);
        return new()
        {
            GeometryTemplate = model,
            GeometryTemplateForUi = IsLoadingAssetsForBattle(context)
                ? model
                : DoLoadSync<SceneObject>(context, prefix, assetForUi),
        };
    }

    public void LoadHatAsset(AssetLoadContext? context, HatAsset hat, Action<HatAssetsLoaded> done)
    {
        LogPerformance("LoadHatAsset");
        LoadHats(context, [hat], loaded => done(loaded[0]));
    }

    public void LoadHatAssets(
        AssetLoadContext? context,
        IReadOnlyList<HatAsset> hats,
        Action<List<HatAssetsLoaded>> done
    )
    {
        LogPerformance($"LoadHatAssets({hats.Count})");
        LoadHats(context, hats, done);
    }

    public void LoadChestVisualsAsset(
        AssetLoadContext? context,
        string template,
        Action<ChestVisualAssetLoaded> done
    )
    {
        LogPerformance("LoadChestVisualsAsset");
        DoLoad<SceneObject>(context, AssetConfig.Instance.ChestVisualsAssetBundlePrefix, [template], loaded =>
            done(new() { ChestTemplate = loaded[0] })
        );
    }

    public void LoadMaterial(string prefix, string material, Action<Material?> done)
    {
        LogPerformance("Load material: " + material);
        DoLoad<Material>(null, prefix, [material], loaded => done(loaded[0]));
    }

    /// <summary>Releases the assets of heroes that were removed from the player's presets.</summary>
    public void OnPlayerPresetsChanged(IReadOnlyList<HeroId> removedHeroes)
    {
        if (removedHeroes.Count == 0)
            return;
        AssetLoadContext list = new();
        foreach (HeroId hero in removedHeroes)
        {
            foreach (HeroSkinId skin in GameConfig.Instance.GetHero(hero)?.skins ?? [])
                list.AddSkinToUnload(skin);
            if (GameDataConfig.Instance.GetHero(hero) is not { } row)
                continue;
            list.AddWeaponToUnload(row.firstWeapon);
            list.AddWeaponToUnload(row.secondWeapon);
        }
        GetContextForAssetGroup(EAssetGroup.PlayerActiveHeroesUiCharacterRenderers)
            .UnloadResourcesListedInOtherContext(list);
    }

    public void OnLeavingMatchResultScreen()
    {
        ClientManager.Instance.OrNull()?.ClearMaterialCache();
        GetContextForAssetGroup(EAssetGroup.ChestVisuals).UnloadLoadedAssets();
        UnloadBattleResources();
        GetContextForAssetGroup(EAssetGroup.PostMatchCharacterRenderers).UnloadLoadedAssets();
    }

    public void UnloadBattleResources()
    {
        ClientManager.Instance.OrNull()?.ClearLoadedBattleSkinAssets();
        GetContextForAssetGroup(EAssetGroup.BattleUiCharacterRenderers).UnloadLoadedAssets();
        GetContextForAssetGroup(EAssetGroup.BattleCharacters).UnloadLoadedAssets();
    }

    public static void LogPerformance(string text) => Logger.Log("[AssetManager] " + text);
}
