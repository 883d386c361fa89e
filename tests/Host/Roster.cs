using Game.Meta;
using Player = Game.BattleManager.Player;

namespace Host;

/// <summary>Converts a match's participants between the battle, the meta server and a joining client.</summary>
internal static class Roster
{
    public static Player MakeHuman(string id, TeamId team, Player.Gear[] presets, int activePreset)
    {
        Player player = Make(id, team, presets, badge =>
        {
            PatchMessage msg = AbstractMessage.GetMessage<PatchMessage>(GameMessageType.Patch);
            msg.patchId = badge;
            NetworkEnviroment.Server.SendMessageIfSynced(msg, id, UDPSendType.Reliable);
        });
        player.activePreset = activePreset;
        return player;
    }

    public static Player MakeBot(int hero, TeamId team)
    {
        string name = $"Bot {hero}";
        Player bot = Make(name, team, [GearOf(hero, name)], null);
        bot.isBot = bot.aiControlled = true;
        return bot;
    }

    private static Player Make(string id, TeamId team, Player.Gear[] presets, Action<PatchId>? onBadge) =>
        new()
        {
            id = id,
            name = id,
            teamId = team,
            presets = presets,
            metaPresets = [.. presets.Select(Describe)],
            isPresetBlocked = new bool[presets.Length],
            patchState = new(id, team, new int[PlayerPatchState.CountersCount], onBadge),
        };

    /// <param name="hero">An index into the catalogue, which wraps around.</param>
    public static Player.Gear GearOf(int hero, string name)
    {
        HeroData[] heroes = [.. GameDataConfig.Instance.heroes.Where(h => h.firstAbility.value != 0)];
        HeroData data = heroes[hero % heroes.Length];
        return new()
        {
            name = name,
            hero = new()
            {
                id = data.id,
                level = 1,
                skinId = data.GetDefaultHeroSkin(),
            },
            primaryWeapon = data.GetPrimaryHeroWeapon(),
            secondaryWeapon = data.GetSecondaryHeroWeapon(),
            firstAbility = data.GetFirstAbility(),
            secondAbility = data.GetSecondAbility(),
        };
    }

    /// <summary>All players except those that belong to the level, such as monsters.</summary>
    private static IEnumerable<Player> Participants(BattleManager battle) =>
        battle.Players.Where(p => p.teamId != TeamId.ZOMBIE && p.presets.Length > 0);

    public static MatchInfo ToMatchInfo(BattleManager battle, string localId) =>
        new()
        {
            levelId = battle.LevelId.value,
            players =
            [
                .. Participants(battle)
                    .Select(p => new MatchInfo.Player
                    {
                        playerId = p.id,
                        isLocal = p.id == localId,
                        isBot = p.isBot,
                        team = p.teamId,
                        name = p.name,
                        presets = [.. p.presets.Select(Describe)],
                    }),
            ],
        };

    public static SyncWorldExtraData ToWorldData(BattleManager battle, Player local) =>
        new()
        {
            levelId = battle.LevelId,
            players =
            [
                .. Participants(battle)
                    .Select(p => new SyncWorldExtraData.Player
                    {
                        teamId = p.teamId,
                        name = p.name,
                        avatarId = p.avatarId,
                        countryCode = p.countryCode,
                        rating = p.rating,
                        isLocal = p == local,
                        isBot = p.isBot,
                    }),
            ],
            localPlayerStateData = new() { playerTeamId = local.teamId },
        };

    private static PlayerData.Preset Describe(Player.Gear gear) =>
        new()
        {
            Hero = new()
            {
                Id = gear.hero.id.value,
                Level = gear.hero.level,
                SkinId = gear.hero.skinId.value,
            },
            PrimaryWeapon = Describe(gear.primaryWeapon),
            SecondaryWeapon = Describe(gear.secondaryWeapon),
            FirstAbility = Describe(gear.firstAbility),
            SecondAbility = Describe(gear.secondAbility),
        };

    private static PlayerData.Weapon Describe(CharacterSpawnData.Weapon weapon) =>
        new()
        {
            Id = weapon.id.value,
            Level = weapon.level,
            SkinId = weapon.skinId.value,
        };

    private static PlayerData.Ability Describe(CharacterSpawnData.Ability ability) =>
        new()
        {
            Id = ability.id.value,
            Upgrades =
            [
                .. (ability.upgrades ?? []).Select(u => new PlayerData.Ability.Upgrade
                {
                    Id = u.id,
                    Level = u.level,
                }),
            ],
        };
}
