using KNet;

namespace Game;

// A match against bots on this device.
public sealed partial class ClientManager
{
    private bool _isOfflineMatch;
    private LevelData? _activeLevel;

    public bool IsOfflineMatch => _isOfflineMatch;

    /// <param name="isSceneLoaded">True if the level is already loaded and the match starts in it.</param>
    public void EnterOfflineMatch(LevelId levelId, TeamId team, bool isSceneLoaded) =>
        EnterOfflineMatchWithCustomScene(
            levelId,
            isSceneLoaded ? "" : LevelsConfig.Instance.GetLevel(levelId)?.sceneName ?? "",
            team,
            isSceneLoaded
        );

    public void EnterOfflineMatchWithCustomScene(
        LevelId levelId,
        string sceneName,
        TeamId team,
        bool isSceneLoaded
    )
    {
        if (_state != ClientState.Idle)
        {
            LogWrongState(nameof(EnterOfflineMatch), _state);
            return;
        }
        State = ClientState.EnteringOfflineMatch;
        NetworkEnviroment.Init(NetworkType.Offline, NetworkConfig.Instance);
        _isOfflineMatch = true;
        _activeLevel = LevelsConfig.Instance.GetLevel(levelId);
        Run(StartOffline([MakeLocalPlayer(team)], isSceneLoaded, sceneName));
    }

    private BattleManager.Player MakeLocalPlayer(TeamId team)
    {
        Account account = Account.Instance;
        int presets = PresetsConfig.Instance.PresetsCount;
        return new()
        {
            id = account.PlayerId,
            name = account.Name,
            teamId = team,
            rating = account.Rating,
            experience = account.Experience,
            avatarId = account.AvatarCurrent,
            countryCode = account.CountryCode,
            patchState = new(
                account.PlayerId,
                team,
                new int[PlayerPatchState.CountersCount],
                LaunchParams.Offline ? TellBadge : null
            ),
            metaPresets = [.. Enumerable.Range(0, presets).Select(_ => new PlayerData.Preset())],
            presets = [.. Enumerable.Range(0, presets).Select(GetPreset)],
            isPresetBlocked = new bool[presets],
            activePreset = Math.Clamp(LocalSettings.Instance.ActivePreset, 0, presets - 1),
        };
    }

    private IEnumerator<Wait> StartOffline(
        List<BattleManager.Player> players,
        bool isSceneLoaded,
        string sceneName
    )
    {
        WorldState world = NetworkEnviroment.World;
        if (world.IsActive)
            world.Shutdown();
        if (!isSceneLoaded)
            yield return Wait.For(Scenes.Load(sceneName));
        BattleManager battle = BattleManager.Instance;
        if (!battle.Exists())
        {
            Logger.LogErrorFormat("The scene {0} contains no battle", sceneName);
            LeaveMatch(false);
            yield break;
        }
        NetworkEnviroment.TimeManager.Init(0);
        world.Init(_activeLevel?.haveCutScenes ?? false);
        world.onPreparation += OnOfflineWorldPrepared;
        world.CountdownUntilPreparation++;
        battle.PrepareCharacters(players, () =>
        {
            // The player may have left while the models were loading.
            if (_state != ClientState.EnteringOfflineMatch)
                return;
            battle.SpawnCharacters(players);
            world.CountdownUntilPreparation--;
        });
    }

    /// <summary>Called whenever the world is ready; the first call starts the battle.</summary>
    private void OnOfflineWorldPrepared()
    {
        NetworkEnviroment.World.PrepareComponents();
        if (_state != ClientState.EnteringOfflineMatch)
            return;
        BattleManager.Instance.StartBattle();
        if (UIManager.Instance.Exists())
        {
            UIManager.Instance.ActivateGameScreen();
            UIManager.Instance.HideDialogMessage();
        }
        State = ClientState.Playing;
    }

    /// <summary>Returns to the screen from which the match was started.</summary>
    public void LeaveMatch(bool ignoreNextScreenTransition)
    {
        StopTasks();
        _matchInfo = null;
        _matchSession = null;
        _isStartingMatchmaking = false;
        if (!ignoreNextScreenTransition && UIManager.Instance.Exists())
        {
            // Also before a search, so that the player is never stuck if the search cannot start.
            UIManager.Instance.ActivateStartScreen();
            if (
                BattleManager.Instance.OrNull()?.TutorialState == TutorialState.Finish
                && !LaunchParams.Offline
            )
                Run(TutorialMatchmaking());
        }
        CloseBattle();
        _isOfflineMatch = false;
        State = ClientState.Idle;
        LocalSettings.Instance.IsSpectator = false;
    }

    private void EndOfflineMatch(BattleManager battle)
    {
        bool isTutorial = BattleManager.IsTutorial;
        TeamId winner = battle.WinnerTeam;
        LevelId level = battle.LevelId;
        bool hasResult = !isTutorial && ShowOfflineResult();
        LeaveMatch(hasResult);
        if (hasResult)
            State = ClientState.WatchingGameResult;
        if (!isTutorial)
            return;
        if (winner == TeamId.SWAT)
            EnterOfflineMatch(level, TeamId.GANG, false);
        else
            Account.Instance.SetTutorialSceneFinished(null, null);
    }

    /// <returns>False if there is no UI or nothing to show.</returns>
    private static bool ShowOfflineResult()
    {
        if (
            UIManager.Instance.OrNull() is not { } screens
            || !GameUI.GetScreen(UIScreens.PostmatchRewardsScreen).Exists()
            || Meta.MatchDoneEvent.LatestMatchResult is not { players.Length: > 0 } result
        )
            return false;
        screens.ActivateFakeGameResultScreen(result);
        return true;
    }

    /// <summary>Leaves the match and restarts the tutorial.</summary>
    public void RestartTutorial(TeamId team)
    {
        LeaveMatch(true);
        UIManager.Instance.OrNull()?.ShowPerformingOperationMessage();
        EnterOfflineMatch(LevelsConfig.Instance.TutorialLevelId, team, false);
    }

    /// <summary>After the tutorial, matchmaking starts automatically.</summary>
    private IEnumerator<Wait> TutorialMatchmaking()
    {
        while (_state != ClientState.Idle)
            yield return Wait.Frame;
        UIManager.Instance.PlayButtonClick(TutorialSecret, true);
    }

    /// <summary>Converts a preset of the account to battle equipment.</summary>
    public BattleManager.Player.Gear GetPreset(int index)
    {
        Account account = Account.Instance;
        HeroId hero = account.GetPresetHero(index);
        BattleManager.Player.Gear gear = new()
        {
            name = account.FormattedName,
            primaryWeapon = MakeWeapon(account.GetPresetPrimaryWeapon(index)),
            secondaryWeapon = MakeWeapon(account.GetPresetSecondaryWeapon(index)),
            hero = new()
            {
                id = hero,
                level = account.GetHeroLevel(hero),
                skinId = account.GetSelectedHeroSkin(hero),
                vanityItemId = account.GetHeroVanity_Hat(hero),
            },
            firstAbility = MakeAbility(account.GetPresetFirstAbility(index)),
            secondAbility = MakeAbility(account.GetPresetSecondAbility(index)),
        };
        gear.PickWeaponsConfiguredForHero();
        return gear;

        CharacterSpawnData.Weapon MakeWeapon(WeaponId id) =>
            id.value == 0
                ? default
                : new()
                {
                    id = id,
                    level = account.GetWeaponLevel(id),
                    skinId = account.GetSelectedWeaponSkin(id),
                };

        CharacterSpawnData.Ability MakeAbility(AbilityId id) =>
            new()
            {
                id = id,
                upgrades =
                [
                    .. account
                        .GetAbilityUpgrades(id)
                        .Select(upgrade => new CharacterSpawnData.Ability.Upgrade
                        {
                            id = upgrade.id,
                            level = upgrade.level,
                        }),
                ],
            };
    }
}
