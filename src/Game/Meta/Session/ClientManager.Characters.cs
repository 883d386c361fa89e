/*
 * Gathers hero skins, weapon models and hats for a match into caches keyed by asset id, then fills
 * the battle's spawners with characters. ClientSpawnCharacters drives this: it first loads the
 * account's own looks as a fallback, then requests what the match needs, and spawns once the loads
 * are in or the time is up. The getters for battle read the caches and return null for an id that
 * has not arrived. The static preload methods request the same kinds of assets earlier, in the
 * same asset group, and leave the caches untouched.
 */
using Game.Meta;

namespace Game;

// Loads the appearance of all players in the match and creates their characters.
public sealed partial class ClientManager
{
    private const float LoadingTimeout = 10;

    public Dictionary<int, HeroSkinAssetLoaded> HeroSkinAssetsCache { get; } = [];
    public Dictionary<int, WeaponGeometryAssetLoaded> WeaponGeometryAssetCache { get; } = [];
    public Dictionary<int, HatAssetsLoaded> HatAssetCache { get; } = [];

    /// <summary>
    /// The scene's cache takes precedence over the skins loaded for this match; null means that
    /// neither holds the id.
    /// </summary>
    public HeroSkinAssetLoaded? GetHeroSkinAssetForBattle(HeroSkinId id) =>
        SceneCharacterCache.Instance?.GetCachedHeroSkin(id.value)
        ?? HeroSkinAssetsCache.GetValueOrDefault(id.value);

    public WeaponGeometryAssetLoaded? GetWeaponGeometryForBattle(WeaponGeometryId id) =>
        WeaponGeometryAssetCache.GetValueOrDefault(id.value);

    public HatAssetsLoaded? GetHatAssetForBattle(VanityItemId id) =>
        HatAssetCache.GetValueOrDefault(id.value);

    /// <summary>
    /// Drops the references held here without telling AssetManager to unload anything. Afterwards
    /// weapons and hats come back as null until a load fills the caches again.
    /// </summary>
    public void ClearLoadedBattleSkinAssets()
    {
        HeroSkinAssetsCache.Clear();
        WeaponGeometryAssetCache.Clear();
        HatAssetCache.Clear();
    }

    /// <summary>Starts loading before the match is confirmed.</summary>
    public static void PreloadCharacterSkins(PotentialMatchCreatedEvent potential) =>
        AssetManager.Instance.LoadHeroSkinAssets(
            BattleContext,
            [.. CharacterLooks.Of(potential.matchInfo).skins],
            static _ => { }
        );

    public static void PreloadCharacterWeapons(PotentialMatchCreatedEvent potential) =>
        AssetManager.Instance.LoadWeaponGeometryAssets(
            BattleContext,
            [.. CharacterLooks.Of(potential.matchInfo).weapons],
            static _ => { }
        );

    private static AssetLoadContext BattleContext =>
        AssetManager.Instance.GetContextForAssetGroup(EAssetGroup.BattleCharacters);

    /// <summary>
    /// Loads the appearance of all players. After a timeout, that of the player's own heroes is used instead.
    /// </summary>
    private IEnumerator<Wait> ClientSpawnCharacters(MatchInfo match)
    {
        CharacterLooks wanted = CharacterLooks.Of(match);
        OptimizationContext fallback = new(wanted, CharacterLooks.OfAccount());
        // Runs first so that the fallback has had its chance to load before it may be needed. Each
        // of the two stages waits up to 10 seconds, so spawning can start about 20 seconds after
        // the call.
        yield return Wait.For(LoadMinimalCharacterResources(fallback));

        AssetManager assets = AssetManager.Instance;
        // Counts the outstanding requests, one each for skins, weapons and hats. The callbacks
        // share this variable and the caches, so one that arrives after the timeout still stores
        // its assets, although the characters may have spawned by then.
        int pending = 3;
        assets.LoadHeroSkinAssets(BattleContext, [.. wanted.skins], loaded =>
            Keep(HeroSkinAssetsCache, wanted.skinIds, loaded, ref pending)
        );
        assets.LoadWeaponGeometryAssets(BattleContext, [.. wanted.weapons], loaded =>
            Keep(WeaponGeometryAssetCache, wanted.weaponIds, loaded, ref pending)
        );
        assets.LoadHatAssets(BattleContext, [.. wanted.hats], loaded =>
            Keep(HatAssetCache, wanted.hatIds, loaded, ref pending)
        );
        yield return WaitForLoads(() => pending == 0);
        // One missing request is enough to apply the fallback, even if it is the hats that are
        // late; hats themselves get no replacement.
        if (pending > 0)
            fallback.Apply(HeroSkinAssetsCache, WeaponGeometryAssetCache);
        SpawnCharacters(match);
    }

    /// <summary>
    /// A timeout in here is not reported to the caller: the method just ends, and the fallback may
    /// still be incomplete when it is applied.
    /// </summary>
    private IEnumerator<Wait> LoadMinimalCharacterResources(OptimizationContext fallback)
    {
        AssetManager assets = AssetManager.Instance;
        AssetLoadContext context = assets.GetContextForAssetGroup(EAssetGroup.BattleCharactersPreload);
        CharacterLooks own = fallback.Own;
        double start = Clock.Real;
        int pending = 2;
        assets.LoadHeroSkinAssets(context, [.. own.skins], loaded =>
        {
            Keep(fallback.HeroSkinAssetsCacheLowSpec, own.skinIds, loaded, ref pending);
            Tell("skins of characters");
        });
        assets.LoadWeaponGeometryAssets(context, [.. own.weapons], loaded =>
        {
            Keep(fallback.WeaponGeometryAssetsCacheLowSpec, own.weaponIds, loaded, ref pending);
            Tell("models of character weapons");
        });
        yield return WaitForLoads(() => pending == 0);

        void Tell(string what) =>
            SendMatchMakingLog(
                $"Low-spec {what} loaded in {Clock.Real - start:0.##} on device {UserUtils.GetPerformaceDeviceType()}"
            );
    }

    /// <summary>
    /// The deadline is fixed when this is called. The wait ends the same way for success and
    /// timeout, so a caller that needs to know must check its own counter, as ClientSpawnCharacters
    /// does.
    /// </summary>
    private static Wait WaitForLoads(Func<bool> areDone)
    {
        double limit = Clock.Real + LoadingTimeout;
        return Wait.Until(() => areDone() || Clock.Real > limit);
    }

    /// <summary>
    /// Pairs ids and assets by position, so loaded must hold an entry for each id, in the same
    /// order: with ids 7 and 9, loaded[1] is stored under 9. The counter drops after the copying,
    /// so zero means that the caches are filled.
    /// </summary>
    private static void Keep<T>(Dictionary<int, T> cache, List<int> ids, List<T> loaded, ref int pending)
    {
        for (int i = 0; i < ids.Count; i++)
            cache[ids[i]] = loaded[i];
        pending--;
    }

    /// <summary>Assigns the players of each team, or bots, to the spawners in the same order as the server.</summary>
    private static void SpawnCharacters(MatchInfo match)
    {
        HashSet<MatchInfo.Player> spawned = [];
        CharacterSpawner[] spawners = BattleManager.Instance.Spawners;
        for (int i = 0; i < spawners.Length; i++)
        {
            // Takes the first player of the spawner's team who has not been placed yet. Spawners
            // of teams A, B, A and players a1, a2, b1 give a1, b1, a2. A spawner with no player
            // left gets a bot with a single new preset, so it still spawns one character.
            MatchInfo.Player player = Array.Find(match.players, player =>
                player.team == spawners[i].teamId && !spawned.Contains(player)
            ) ?? new() { isBot = true, presets = [new()] };
            spawned.Add(player);
            foreach (PlayerData.Preset preset in player.presets)
            {
                // Spawn takes this by reference, so a variable is needed although no behaviour is
                // handed over.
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
                BattleLogic logic = character.battleLogic;
                logic.isBot = player.isBot;
                // This is the position of the spawner, not of the player in match.players, and the
                // characters of a player's presets share it. Zombies get -1 and so point to no
                // player's place.
                logic.playerIndex = spawners[i].teamId == TeamId.ZOMBIE ? -1 : i;
                logic.Name = player.name;
                logic.Tag = player.tag;
                logic.TagColor = (byte)player.tagColor;
            }
        }
    }

    private static BattleManager.Player.Gear MakeGear(MatchInfo.Player player, PlayerData.Preset preset)
    {
        // A preset without a hero still yields gear, with an empty name and nothing else set, so
        // Spawn is called for it too.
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
                skinId = GameDataConfig.Instance.GetKnownSkin(new(preset.Hero.Id), new(preset.Hero.SkinId)),
                vanityItemId = new(preset.VanityHat),
            },
            firstAbility = MakeAbility(preset.FirstAbility),
            secondAbility = MakeAbility(preset.SecondAbility),
        };
        // Comes last, when the hero and both weapons of the gear are already filled in.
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
