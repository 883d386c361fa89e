using KNet;

namespace Game;

// Weapon models are preloaded, so that the battle doesn't pause for them.
public sealed partial class BattleManager
{
    /// <summary>Cached models by geometry id.</summary>
    public Dictionary<int, WeaponGeometryAssetLoaded> WeaponGeometryAssetCache { get; } = [];

    public void PrepareCharacters(List<Player> players, Action? onReady)
    {
        List<int> ids = [];
        List<WeaponGeometryAssets> models = [];
        foreach (Player player in players)
        foreach (Player.Gear gear in player.presets)
        {
            Add(gear.primaryWeapon);
            Add(gear.secondaryWeapon);
        }
        if (
            SceneCharacterCache.Instance is { } cache
            && ids.TrueForAll(id => cache.GetCachedWeaponGeometry(id) != null)
        )
        {
            onReady?.Invoke();
            return;
        }
        AssetLoadContext context = AssetManager.Instance.GetContextForAssetGroup(
            EAssetGroup.BattleCharacters
        );
        AssetManager.Instance.LoadWeaponGeometryAssets(context, models, loaded =>
        {
            for (int i = 0; i < ids.Count; i++)
                WeaponGeometryAssetCache[ids[i]] = loaded[i];
            onReady?.Invoke();
        });

        void Add(CharacterSpawnData.Weapon weapon)
        {
            GameDataConfig data = GameDataConfig.Instance;
            if (
                data.GetWeapon(weapon.id)?.geometryId is not { } id
                || data.GetWeaponGeometry(id) is not { } row
            )
                return;
            ids.Add(id.value);
            models.Add(row.assets);
        }
    }

    /// <summary>The model of a weapon; null if the catalogue has no such geometry.</summary>
    public WeaponGeometryAssetLoaded? GetWeaponGeometryForBattle(object requester, WeaponGeometryId id)
    {
        if (SceneCharacterCache.Instance?.GetCachedWeaponGeometry(id.value) is { } cached)
            return cached;
        WeaponGeometryAssetLoaded? loaded = NetworkEnviroment.IsClient
            ? ClientManager.Instance.GetWeaponGeometryForBattle(id)
            : WeaponGeometryAssetCache.GetValueOrDefault(id.value);
        if (loaded != null)
            return loaded;
        if (GameDataConfig.Instance.GetWeaponGeometry(id) is not { } row)
            return null;
        return AssetManager.Instance.SyncLoadWeaponGeometryAsset(
            requester,
            AssetManager.Instance.GetContextForAssetGroup(EAssetGroup.BattleCharacters),
            row.assets.Asset,
            row.assets.AssetForUi
        );
    }

    public void ClearLoadedBattleSkinAssets() => WeaponGeometryAssetCache.Clear();
}
