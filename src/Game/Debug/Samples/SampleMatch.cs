using Game.Meta;
using Reason = Game.Meta.MatchDoneEvent.Reward.Reason;
using State = Game.Meta.MatchDoneEvent.RouletteResultState;

namespace Game.UI;

/// <summary>Creates data of a match that was won, with every part that screens can show.</summary>
internal static class SampleMatch
{
    private static IEnumerable<AccountInfo> Players =>
        Enumerable.Range(1, 9).Select(SamplePlayers.Get).Prepend(SamplePlayers.Own);

    /// <summary>The match before it starts.</summary>
    public static MatchInfo MakeInfo() =>
        new()
        {
            levelId = LevelsConfig.Instance.levels[0].id.value,
            players =
            [
                .. Players.Select(
                    (info, place) =>
                        new MatchInfo.Player
                        {
                            name = info.Name,
                            isLocal = place == 0,
                            avatarId = info.avatarId,
                            countryCode = info.countryCode,
                            team = GetTeam(place),
                        }
                ),
            ],
        };

    /// <summary>The result of the match.</summary>
    public static MatchDoneEvent Make()
    {
        MatchDoneEvent.Player[] players = [.. Players.Select(MakePlayer)];
        Meta.Account after = Account.Instance.ToRecord();
        after.softCurrency += 84;
        after.experience += 62;
        after.leagueStarPoints += 15;
        after.numVictoryPoints++;
        return new()
        {
            previousAccount = Account.Instance.ToRecord(),
            non_preminum_reward_account = after,
            premium_reward_account = after,
            levelId = LevelsConfig.Instance.levels[0].id.value,
            team = TeamId.GANG,
            winners = TeamId.GANG,
            gangScore = 30,
            swatScore = 24,
            ratingDelta = 25,
            players = players,
            rewards =
            [
                new()
                {
                    reason = Reason.Win,
                    softCurrency = 60,
                    experience = 50,
                },
                new()
                {
                    reason = Reason.Kills,
                    softCurrency = 24,
                    experience = 12,
                },
            ],
            patchRewards =
            [
                .. PatchesConfig
                    .Instance.patches.Take(4)
                    .Select(
                        (badge, i) => new MatchDoneEvent.PatchReward { patchId = badge.id, amount = i + 1 }
                    ),
            ],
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
                                preset = MakePreset(GameDataConfig.Instance.heroes[i + 3]),
                            }
                    ),
            ],
            rouletteResults =
            [
                new()
                {
                    state = State.Success,
                    chance = 0.35f,
                    chanceDelta = -0.15f,
                    energy = 3,
                    energyRecoveryTimeout = 1800,
                    rewards = [new() { type = KitRewardType.SoftCurrency, value = 120 }],
                },
                new()
                {
                    state = State.Fail,
                    chance = 0.24f,
                    chanceDelta = 0.04f,
                    premiumChanceDelta = 0.02f,
                },
                new() { state = State.Ignore, chance = 0.06f },
            ],
        };
    }

    private static TeamId GetTeam(int place) => place % 2 == 0 ? TeamId.GANG : TeamId.SWAT;

    private static MatchDoneEvent.Player MakePlayer(AccountInfo info, int place) =>
        new()
        {
            playerId = info.playerId,
            name = info.Name,
            avatarId = info.avatarId,
            countryCode = info.countryCode,
            rating = info.rating,
            experience = info.experience,
            team = GetTeam(place),
            kills = 12 - place,
            assists = place % 4,
            deaths = 3 + place / 2,
            score = 1450 - 110 * place,
        };

    private static PlayerData.Preset MakePreset(HeroData hero) =>
        new()
        {
            Hero = new()
            {
                Id = hero.id.value,
                SkinId = hero.GetDefaultHeroSkin().value,
                Level = 5,
            },
            PrimaryWeapon = new() { Id = hero.firstWeapon.value, Level = 5 },
            SecondaryWeapon = new() { Id = hero.secondWeapon.value, Level = 3 },
            FirstAbility = new() { Id = GameConfig.Instance.abilities[0].id.value },
        };
}
