/*
 * Builds the list of participants and their characters. SpawnCharacters first registers the
 * characters placed in the level as bots, then gives each existing spawner a waiting player of its
 * team or a bot from MakeBot, and SpawnAvatar creates one character per preset. Except on clients,
 * the death of such a character leads through OnAvatarDeath to the coroutine OnPlayerDeath, which
 * handles the respawn. BotNames keeps the names of new bots apart from those of players and placed
 * characters.
 */
using Game.AI;
using KNet;

namespace Game;

// Creates characters for the players of the match and fills empty slots with bots.
public sealed partial class BattleManager
{
    /// <summary>Number of physics steps between two full updates of a character.</summary>
    [Authored]
    private int _playersUpdatePeriod = 3;

    [Authored]
    private int _zombiesUpdatePeriod = 10;

    /// <summary>Assigns one participant to each spawner: a player of its team, otherwise a bot.</summary>
    public void SpawnCharacters(List<Player> matchPlayers)
    {
        _players = [];
        AddPlacedCharacters();
        if (_spawners.Length == 0)
            return;
        AIConfig.BotData[] table = GetBotTable();
        // Built after AddPlacedCharacters, because it reserves the names that are already in
        // _players.
        BotNames names = new(matchPlayers, _players);
        List<Player> waiting = [.. matchPlayers];
        // One shuffled list per team, indexed by the team's number. Each avatar with an ai takes
        // the next entry, so a bot with three presets uses three of the five. When the list is
        // used up, or the number is past the array, InitDirection is left as it is.
        AI.Grid.NodePositionType[][] directions = [GetAIDirections(), GetAIDirections()];
        int[] directionsUsed = new int[directions.Length];
        int playersCount = 0,
            monstersCount = 0;

        for (int i = 0; i < _spawners.Length; i++)
        {
            CharacterSpawner spawner = _spawners[i];
            if (!spawner.Exists())
                continue;
            // Drawn for human players too, because their ai array is filled from this row.
            AIConfig.BotData row = RandomUtils.PickRandom(table);
            // Takes the first waiting player of the team, so the order of matchPlayers decides who
            // gets which spawner. A player left without a spawner gets no characters and doesn't
            // enter _players.
            Player? player = waiting.Find(p => p.teamId == spawner.teamId);
            if (player != null)
                waiting.Remove(player);
            else
                player = MakeBot(row, spawner.teamId, names.Next());

            bool isMonster = player.teamId == TeamId.ZOMBIE;
            int period = isMonster ? _zombiesUpdatePeriod : _playersUpdatePeriod;
            bool hasTeam = player.teamId != TeamId.NONE;
            // Zombies and team players are numbered separately, so that each group spreads its
            // updates evenly: with a period of 3, players 0 to 4 get the offsets 0, 1, 2, 0, 1.
            // The avatars of one player share an offset.
            int number =
                isMonster ? monstersCount++
                : hasTeam ? playersCount++
                : 0;
            player.avatars = new Character[player.presets.Length];
            player.activeAvatar = player.activePreset;
            player.ai = new AbstractBehaviour?[player.presets.Length];
            Array.Fill(player.ai, row.ai);
            player.aiUpdateTime = 0;
            player.stats.Add(new());
            _players.Add(player);
            for (int preset = 0; preset < player.presets.Length; preset++)
            {
                Character avatar = SpawnAvatar(spawner, player, preset);
                if (hasTeam)
                    (avatar.UpdatePeriod, avatar.UpdateOffset) = (
                        period,
                        period > 0 ? number % period : number
                    );
                // This is the index of the spawner, not of the player in _players: placed
                // characters and missing spawners make the two differ.
                avatar.battleLogic.playerIndex = isMonster ? -1 : i;
                int team = (int)player.teamId;
                if (
                    player.ai[preset] is { } ai
                    && team < directions.Length
                    && directionsUsed[team] < directions[team].Length
                )
                    ai.InitDirection = directions[team][directionsUsed[team]++];
            }
            player.ResetInput();
            player.CurrentStats.metaPreset = player.ActiveMetaPreset;
        }
    }

    private Character SpawnAvatar(CharacterSpawner spawner, Player player, int preset)
    {
        ref Player.Gear gear = ref player.presets[preset];
        bool isLocal = NetworkEnviroment.IsOffline && player.id == Account.Instance.PlayerId;
        // The spawner gets the ai slot by reference and can replace its content, so
        // SpawnCharacters reads the slot again afterwards.
        spawner.Spawn(gear, player.isBot, player.id, isLocal, out Character avatar, ref player.ai[preset]);
        player.avatars[preset] = avatar;
        avatar.Player = player;
        if (!NetworkEnviroment.IsClient)
            avatar.Health.onDeath += info => OnAvatarDeath(player, info);
        BattleLogic logic = avatar.battleLogic;
        logic.isBot = player.isBot;
        logic.Name = player.name;
        logic.Tag = player.tag;
        logic.TagColor = player.tagColor;
        // Every preset gets a character, but just the active one is flagged and logged as spawned.
        if (preset == player.activePreset)
        {
            logic.sync.isActiveAvatar = true;
            _history.LogSpawn(avatar, player);
        }
        return avatar;
    }

    private void OnAvatarDeath(Player player, Health.DeathInfo info)
    {
        if (IsGameFinished)
            return;
        player.CurrentStats.IsDead = true;
        if (player.teamId != TeamId.ZOMBIE)
            Run(OnPlayerDeath(player, info.damageDealer.character.OrNull(), info.damageDealer.damageType));
    }

    /// <summary>Characters that are already placed in the level become bots.</summary>
    private void AddPlacedCharacters()
    {
        NetworkEnviroment.World.PrepareComponents<Character>();
        foreach (Character character in NetworkEnviroment.World.GetComponents<Character>() ?? [])
        {
            // The character's name serves as its id too. The single avatar and the empty ai slot
            // keep both arrays at the same length.
            Player player = new()
            {
                id = character.battleLogic.playerName,
                name = character.battleLogic.playerName,
                teamId = character.BattleEntity.teamId,
                metaPresets = AIConfig.BotData.GetEmptyPresetsForBotDeck(),
                avatars = [character],
                ai = [null],
                isBot = true,
                aiControlled = true,
            };
            player.patchState = MakePatchState(player);
            player.stats.Add(new());
            character.Player = player;
            if (character.movement.Exists())
                character.movement.sync.isCrouching = false;
            character.battleLogic.sync.isActiveAvatar = true;
            character.SetActive(true);
            character.BattleEntity.IsEnabled = true;
            player.ResetInput();
            _players.Add(player);
        }
    }

    private static PlayerPatchState MakePatchState(Player player) =>
        new(player.id, player.teamId, new int[PlayerPatchState.CountersCount], null);

    /// <summary>The rows for this rating, or all rows if none matches.</summary>
    private static AIConfig.BotData[] GetBotTable()
    {
        AIConfig.BotData[] all = AIConfig.Instance.bots;
        int min = Account.Instance.Rating,
            max = min;
        if (NetworkEnviroment.IsServer)
        {
            if (!NetworkEnviroment.RestrictBots || OperatingSystem.IsLinux())
                return all;
            (min, max) = (NetworkEnviroment.RestrictMinRating, NetworkEnviroment.RestrictMaxRating);
        }
        // A row has to cover the whole range: for 1000 to 1200, a row from 900 to 1300 fits, but
        // one from 1100 to 1500 doesn't. Falling back to all rows gives the caller something to
        // draw from when none fits.
        AIConfig.BotData[] fitting = Array.FindAll(all, row => row.minRating <= min && row.maxRating >= max);
        return fitting.Length > 0 ? fitting : all;
    }

    private static Player MakeBot(AIConfig.BotData row, TeamId team, string name)
    {
        List<AIConfig.BotData> deck = row.GetBotDeck(0);
        Player.Gear[] gears = new Player.Gear[deck.Count];
        for (int i = 0; i < deck.Count; i++)
        {
            // The hero comes from the deck row, the weapons and abilities from weaponryHero, which
            // can be another hero. If that one has no data, the gear keeps only hero and name at
            // this step.
            gears[i] = new() { hero = deck[i].hero, name = name };
            if (GameDataConfig.Instance.GetHero(deck[i].weaponryHero) is not { } hero)
                continue;
            gears[i].primaryWeapon = hero.GetPrimaryHeroWeapon();
            gears[i].secondaryWeapon = hero.GetSecondaryHeroWeapon();
            gears[i].firstAbility = hero.GetFirstAbility();
            gears[i].secondAbility = hero.GetSecondAbility();
        }
        if (gears.Length == 1)
            gears[0].PickWeaponsConfiguredForHero();
        CountryCodes.LocalizationData[] countries = CountryCodes.Instance.data;
        Player bot = new()
        {
            id = name,
            name = name,
            countryCode = countries.Length > 0 ? RandomUtils.PickRandom(countries).code : "",
            avatarId = PickAvatar(),
            teamId = team,
            presets = gears,
            isPresetBlocked = new bool[gears.Length],
            metaPresets = [.. gears.Select(_ => new PlayerData.Preset())],
            isBot = true,
            aiControlled = true,
            rating =
                row.minRating < row.maxRating
                    ? RandomUtils.Next(row.minRating, row.maxRating)
                    : row.minRating,
        };
        bot.patchState = MakePatchState(bot);
        return bot;
    }

    /// <summary>Returns the default avatar.</summary>
    private static AvatarId PickAvatar()
    {
        // The default is just one candidate: avatars of rarity 0 join it, and the result is drawn
        // at random. It also keeps the list from being empty. If its own rarity is 0, it is in the
        // list twice.
        List<AvatarId> avatars = [EmptyAccountConfig.Instance.defaultAvatar];
        foreach (AvatarData avatar in AvatarConfig.Instance.avatars)
            if (avatar.rarity == 0)
                avatars.Add(avatar.id);
        return RandomUtils.PickRandom(avatars);
    }

    /// <summary>The directions in which a team's bots go first, in random order.</summary>
    public static AI.Grid.NodePositionType[] GetAIDirections() =>
        RandomUtils.Shuffle<AI.Grid.NodePositionType>([
            AI.Grid.NodePositionType.Left,
            AI.Grid.NodePositionType.Center,
            AI.Grid.NodePositionType.Right,
            AI.Grid.NodePositionType.Any,
            AI.Grid.NodePositionType.Any,
        ]);

    /// <summary>Generates bot names. They serve as ids, so each is used only once.</summary>
    private sealed class BotNames
    {
        private readonly string[] _names = RandomUtils.Shuffle<string>([.. AIConfig.Instance.BotNames]);
        private readonly HashSet<string> _taken = [];
        private int _next;

        public BotNames(List<Player> players, List<Player> placed)
        {
            foreach (Player player in players.Concat(placed))
            {
                // A bot's name is also its id, so it must differ from both the ids and the names
                // in use.
                _taken.Add(player.id);
                _taken.Add(player.name);
            }
        }

        public string Next()
        {
            while (true)
            {
                // Each pass through the list is a round, and later rounds add a number. With 3
                // names, _next = 4 gives round 1 and the second name followed by 2. Without names,
                // the results are Bot, Bot 2, Bot 3. Taken names are skipped, and the growing
                // number leads to a free one.
                int round = _names.Length > 0 ? _next / _names.Length : _next;
                string name = _names.Length > 0 ? _names[_next % _names.Length] : "Bot";
                _next++;
                if (_taken.Add(round == 0 ? name : $"{name} {round + 1}"))
                    return round == 0 ? name : $"{name} {round + 1}";
            }
        }
    }
}
