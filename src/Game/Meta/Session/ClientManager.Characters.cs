using Game.Meta;
using KNet;

namespace Game;

// The looks of everybody in the match, and their characters on this device.
public sealed partial class ClientManager
{
    private const float LoadingTimeout = 10;

    /// <summary>What a match needs, each kind with its ids in the same order.</summary>
    private sealed class Wanted
    {
        public readonly List<int> skinIds = [];
        public readonly List<HeroSkinAssets> skins = [];
        public readonly List<int> weaponIds = [];
        public readonly List<WeaponGeometryAssets> weapons = [];
        public readonly List<int> hatIds = [];
        public readonly List<HatAsset> hats = [];

        public void AddSkin(int id)
        {
            if (GameDataConfig.Instance.GetHeroSkin(id)?.asset is not { } asset)
                return;
            skinIds.Add(id);
            skins.Add(new(asset.assets.HeroMaterial, asset.assets.HeroMaterialForUi));
        }

        public void AddWeapon(int? id)
        {
            if (
                GameDataConfig.Instance.GetWeapon(id ?? 0) is not { } weapon
                || GameDataConfig.Instance.GetWeaponGeometry(weapon.geometryId) is not { } geometry
            )
                return;
            weaponIds.Add(geometry.id.value);
            weapons.Add(geometry.assets);
        }

        public void AddHat(int id)
        {
            if (VanitySkinsConfig.Instance.GetHat(new(id)) is not { } hat)
                return;
            hatIds.Add(id);
            hats.Add(hat.assets);
        }

        public static Wanted By(MatchInfo match)
        {
            Wanted wanted = new();
            foreach (MatchInfo.Player player in match.players)
            foreach (PlayerData.Preset preset in player.presets)
            {
                wanted.AddHat(preset.VanityHat);
                wanted.AddSkin(preset.Hero?.SkinId ?? 0);
                wanted.AddWeapon(preset.PrimaryWeapon?.Id);
                wanted.AddWeapon(preset.SecondaryWeapon?.Id);
            }
            return wanted;
        }

        public static Wanted ByAccount()
        {
            Wanted wanted = new();
            foreach (Account.Preset preset in Account.Instance.Presets)
            {
                wanted.AddSkin(Account.Instance.GetSelectedHeroSkin(preset.heroId).value);
                HeroData? hero = GameDataConfig.Instance.GetHero(preset.heroId);
                wanted.AddWeapon(hero?.firstWeapon.value);
                wanted.AddWeapon(hero?.secondWeapon.value);
            }
            return wanted;
        }
    }

    public Dictionary<int, HeroSkinAssetLoaded> HeroSkinAssetsCache { get; } = [];
    public Dictionary<int, WeaponGeometryAssetLoaded> WeaponGeometryAssetCache { get; } = [];
    public Dictionary<int, HatAssetsLoaded> HatAssetCache { get; } = [];

    public HeroSkinAssetLoaded? GetHeroSkinAssetForBattle(HeroSkinId id) =>
        SceneCharacterCache.Instance?.GetCachedHeroSkin(id.value)
        ?? HeroSkinAssetsCache.GetValueOrDefault(id.value);

    public WeaponGeometryAssetLoaded? GetWeaponGeometryForBattle(WeaponGeometryId id) =>
        WeaponGeometryAssetCache.GetValueOrDefault(id.value);

    public HatAssetsLoaded? GetHatAssetForBattle(VanityItemId id) =>
        HatAssetCache.GetValueOrDefault(id.value);

    public void ClearLoadedBattleSkinAssets()
    {
        HeroSkinAssetsCache.Clear();
        WeaponGeometryAssetCache.Clear();
        HatAssetCache.Clear();
    }

    /// <summary>Begins to read before the match is certain.</summary>
    private static void PreloadCharacters(MatchInfo match)
    {
        Wanted wanted = Wanted.By(match);
        AssetManager assets = AssetManager.Instance;
        AssetLoadContext context = assets.GetContextForAssetGroup(EAssetGroup.BattleCharacters);
        assets.LoadHeroSkinAssets(context, [.. wanted.skins], static _ => { });
        assets.LoadWeaponGeometryAssets(context, [.. wanted.weapons], static _ => { });
    }

    /// <summary>Reads everybody's looks; after some seconds the own heroes' have to do.</summary>
    private IEnumerator<Wait> ClientSpawnCharacters(MatchInfo match)
    {
        Wanted wanted = Wanted.By(match),
            own = Wanted.ByAccount();
        AssetManager assets = AssetManager.Instance;
        AssetLoadContext preload = assets.GetContextForAssetGroup(EAssetGroup.BattleCharactersPreload),
            context = assets.GetContextForAssetGroup(EAssetGroup.BattleCharacters);
        List<HeroSkinAssetLoaded> ownSkins = [];
        List<WeaponGeometryAssetLoaded> ownWeapons = [];
        int left = 2;
        assets.LoadHeroSkinAssets(preload, [.. own.skins], loaded =>
        {
            ownSkins = loaded;
            left--;
        });
        assets.LoadWeaponGeometryAssets(preload, [.. own.weapons], loaded =>
        {
            ownWeapons = loaded;
            left--;
        });
        double start = Clock.Real;
        while (left > 0 && Clock.Real - start < LoadingTimeout)
            yield return Wait.Frame;

        left = 3;
        start = Clock.Real;
        assets.LoadHeroSkinAssets(context, [.. wanted.skins], loaded =>
            Keep(HeroSkinAssetsCache, wanted.skinIds, loaded)
        );
        assets.LoadWeaponGeometryAssets(context, [.. wanted.weapons], loaded =>
            Keep(WeaponGeometryAssetCache, wanted.weaponIds, loaded)
        );
        assets.LoadHatAssets(context, [.. wanted.hats], loaded => Keep(HatAssetCache, wanted.hatIds, loaded));
        while (left > 0 && Clock.Real - start < LoadingTimeout)
            yield return Wait.Frame;
        if (left > 0)
        {
            Substitute(HeroSkinAssetsCache, wanted.skinIds, own.skinIds, ownSkins);
            Substitute(WeaponGeometryAssetCache, wanted.weaponIds, own.weaponIds, ownWeapons);
        }
        SpawnCharacters(match);

        void Keep<T>(Dictionary<int, T> cache, List<int> ids, List<T> loaded)
        {
            for (int i = 0; i < ids.Count; i++)
                cache[ids[i]] = loaded[i];
            left--;
        }
    }

    /// <summary>Own looks for those that never came; the first substitute is the second of them.</summary>
    internal static void Substitute<T>(
        Dictionary<int, T> cache,
        List<int> wanted,
        List<int> ownIds,
        List<T> own
    )
    {
        if (own.Count == 0)
            return;
        int counter = 0;
        foreach (int id in wanted)
            cache[id] = ownIds.IndexOf(id) is >= 0 and var same ? own[same] : own[++counter % own.Count];
    }

    /// <summary>Each spawner takes the next player of its team, or a bot, as the server does.</summary>
    private static void SpawnCharacters(MatchInfo match)
    {
        HashSet<MatchInfo.Player> spawned = [];
        CharacterSpawner[] spawners = BattleManager.Instance.Spawners;
        for (int i = 0; i < spawners.Length; i++)
        {
            MatchInfo.Player player = Array.Find(match.players, player =>
                player.team == spawners[i].teamId && !spawned.Contains(player)
            ) ?? new() { isBot = true, presets = [new()] };
            spawned.Add(player);
            foreach (PlayerData.Preset preset in player.presets)
            {
                AI.AbstractBehaviour? nobody = null;
                spawners[i]
                    .Spawn(
                        MakeGear(player, preset),
                        player.isBot,
                        "",
                        player.isLocal,
                        out Character character,
                        ref nobody
                    );
                character.battleLogic.playerName = player.name;
            }
        }
    }

    private static BattleManager.Player.Gear MakeGear(MatchInfo.Player player, PlayerData.Preset preset)
    {
        if (preset.Hero == null)
            return new() { name = "" };
        BattleManager.Player.Gear gear = new()
        {
            name = ClansConfig.FormatName(player.name, player.tag),
            primaryWeapon = MakeWeapon(preset.PrimaryWeapon),
            secondaryWeapon = MakeWeapon(preset.SecondaryWeapon),
            hero = new()
            {
                id = new(preset.Hero.Id),
                level = preset.Hero.Level,
                skinId = new(preset.Hero.SkinId),
                vanityItemId = new(preset.VanityHat),
            },
            firstAbility = MakeAbility(preset.FirstAbility),
            secondAbility = MakeAbility(preset.SecondAbility),
        };
        gear.PickWeaponsConfiguredForHero();
        return gear;

        static CharacterSpawnData.Weapon MakeWeapon(PlayerData.Weapon? weapon) =>
            weapon == null
                ? default
                : new()
                {
                    id = new(weapon.Id),
                    level = weapon.Level,
                    skinId = new(weapon.SkinId),
                };

        static CharacterSpawnData.Ability MakeAbility(PlayerData.Ability? ability) =>
            ability == null
                ? default
                : new()
                {
                    id = new(ability.Id),
                    upgrades =
                    [
                        .. ability.Upgrades.Select(upgrade => new CharacterSpawnData.Ability.Upgrade
                        {
                            id = upgrade.Id,
                            level = upgrade.Level,
                        }),
                    ],
                };
    }
}
