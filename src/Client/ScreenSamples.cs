using Engine;
using Game;
using Game.Meta;
using Game.UI2;
using Account = Game.Account;

namespace Client;

/// <summary>Something to look at on screens that have nothing to show by themselves.</summary>
static class ScreenSamples
{
    static readonly string[] Names =
    [
        "Bruno",
        "Kettle",
        "Mirabel",
        "Tweed",
        "Oskar",
        "Pilot",
        "Hanna",
        "Gravy",
        "Loop",
    ];

    public static void Open(UIScreens screen)
    {
        switch (screen)
        {
            case UIScreens.DialogMessageScreen:
                DialogMessageScreen.ShowOkCancelPrompt(
                    "dialog_message_confirmation",
                    "dialog_message_leave_match"
                );
                break;
            case UIScreens.MainScreen:
                break;
            case UIScreens.PostmatchRewardsScreen:
                UIManager.Instance.ActivateFakeGameResultScreen(MakeResult());
                break;
            case UIScreens.PostmatchScreen:
                MakeResult();
                PostmatchScreenRewardsTab.Reset();
                GameUI.OpenScreen(screen);
                break;
            case UIScreens.LootboxOpenScreen:
                LootboxOpenScreen.ShowRewards(
                    [
                        new() { type = KitRewardType.SoftCurrency, value = 240 },
                        new()
                        {
                            type = KitRewardType.HeroShards,
                            heroId = GameDataConfig.Instance.heroes[3].id,
                            value = 8,
                        },
                        new() { type = KitRewardType.HardCurrency, value = 20 },
                    ],
                    KitData.ChestVisualType.lootbox_epic
                );
                break;
            case UIScreens.WeaponScreen:
                HeroData hero = GameDataConfig.Instance.heroes[0];
                WeaponScreenNew.Open(hero, GameDataConfig.Instance.GetWeapon(hero.firstWeapon)!);
                break;
            case UIScreens.FriendsScreen:
                FriendsSample.Join();
                GameUI.OpenScreen(screen);
                break;
            case UIScreens.EquipmentScreen:
                EquipmentScreen.Open(GameDataConfig.Instance.heroes[0], 0);
                break;
            case UIScreens.PrematchScreen:
                UIManager.Instance.ActivateGameInfoScreen(MakeMatch(), true, false);
                break;
            default:
                GameUI.OpenScreen(screen);
                break;
        }
    }

    static MatchInfo MakeMatch() =>
        new()
        {
            levelId = LevelsConfig.Instance.levels[0].id.value,
            players =
            [
                .. Names.Select(
                    (name, i) =>
                        new MatchInfo.Player
                        {
                            name = name,
                            isLocal = i == 0,
                            avatarId = AvatarConfig.Instance.avatars[i % 3].id.value,
                            countryCode = CountryCodes.Instance.data[i * 2].code,
                            team = i % 2 == 0 ? TeamId.GANG : TeamId.SWAT,
                        }
                ),
            ],
        };

    /// <summary>As after a match that was won by a hair.</summary>
    static MatchDoneEvent MakeResult()
    {
        Account account = Account.Instance;
        Game.Meta.Account before = new()
        {
            playerId = account.PlayerId,
            currentSubLeague = account.CurrentSubLeague.value,
            softCurrency = account.SoftCurrency,
            experience = 10,
            leagueStarPoints = 10,
            numVictoryPoints = 1,
        };
        Game.Meta.Account after = new()
        {
            playerId = account.PlayerId,
            currentSubLeague = account.CurrentSubLeague.value,
            softCurrency = account.SoftCurrency + 84,
            experience = 72,
            leagueStarPoints = 25,
            numVictoryPoints = 2,
        };
        MatchDoneEvent.Player[] players =
        [
            MakePlayer(account.PlayerId, account.Name, 0),
            .. Names.Select((name, i) => MakePlayer(name, name, i + 1)),
        ];
        HeroData[] heroes = GameDataConfig.Instance.heroes;
        return MatchDoneEvent.LatestMatchResult = new()
        {
            previousAccount = before,
            non_preminum_reward_account = after,
            premium_reward_account = after,
            winners = TeamId.GANG,
            gangScore = 62,
            swatScore = 57,
            players = players,
            leaders =
            [
                .. GameResultConfig
                    .Instance.leaderMetrics.Take(3)
                    .Select(
                        (metric, i) =>
                            new MatchDoneEvent.Leader
                            {
                                playerId = players[i * 3].playerId,
                                metric = metric.leaderMetricType,
                                preset = MakePreset(heroes[i + 3]),
                            }
                    ),
            ],
            patchRewards =
            [
                .. PatchesConfig
                    .Instance.patches.Where(badge => badge.id.value is 50 or 2 or 4 or 6)
                    .Select(
                        (badge, i) => new MatchDoneEvent.PatchReward { patchId = badge.id, amount = i + 1 }
                    ),
            ],
        };

        static MatchDoneEvent.Player MakePlayer(string id, string name, int i) =>
            new()
            {
                playerId = id,
                name = name,
                avatarId = AvatarConfig.Instance.avatars[i % 3].id.value,
                team = i % 2 == 0 ? TeamId.GANG : TeamId.SWAT,
                kills = 12 - i,
                assists = i % 4,
                deaths = 3 + i / 2,
                score = 1450 - 110 * i,
            };
    }

    static PlayerData.Preset MakePreset(HeroData hero) =>
        new()
        {
            Hero = new()
            {
                Id = hero.id.value,
                SkinId = hero.GetDefaultHeroSkin().value,
                Level = 5,
            },
            PrimaryWeapon = new() { Id = hero.firstWeapon.value, Level = 5 },
            SecondaryWeapon = new() { Id = hero.secondWeapon.value, Level = 5 },
        };
}
