namespace Game;

/// <summary>Skins and weapon models that are part of a scene, so that its battle does not wait for bundles.</summary>
public sealed class SceneCharacterCache : FastBehaviour
{
    public sealed class HeroCache
    {
        /// <summary>Hero skin id.</summary>
        public int id;
        public HeroSkinAssetLoaded assets = new();
    }

    public sealed class WeaponCache
    {
        /// <summary>Weapon geometry id.</summary>
        public int id;
        public WeaponGeometryAssetLoaded assets = new();
    }

    [Authored]
    public List<HeroCache> HeroSkinCache = [];

    [Authored]
    public List<WeaponCache> WeaponGeometryCache = [];

    private Dictionary<int, HeroSkinAssetLoaded>? _heroes;
    private Dictionary<int, WeaponGeometryAssetLoaded>? _weapons;

    private static SceneCharacterCache? _instance;

    /// <summary>Null if no loaded scene has one.</summary>
    public static SceneCharacterCache? Instance => _instance.OrNull();

    protected override void OnStart()
    {
        base.OnStart();
        _instance = this;
    }

    protected override void OnDestroyed()
    {
        if (_instance == this)
            _instance = null;
        base.OnDestroyed();
    }

    /// <summary>Assets that were already looked up are kept.</summary>
    public void ClearCacheData()
    {
        HeroSkinCache.Clear();
        WeaponGeometryCache.Clear();
    }

    public HeroSkinAssetLoaded? GetCachedHeroSkin(int id)
    {
        if (_heroes == null)
        {
            _heroes = [];
            foreach (HeroCache entry in HeroSkinCache)
                _heroes[entry.id] = entry.assets;
        }
        return _heroes.GetValueOrDefault(id);
    }

    public WeaponGeometryAssetLoaded? GetCachedWeaponGeometry(int id)
    {
        if (_weapons == null)
        {
            _weapons = [];
            foreach (WeaponCache entry in WeaponGeometryCache)
                _weapons[entry.id] = entry.assets;
        }
        return _weapons.GetValueOrDefault(id);
    }
}
