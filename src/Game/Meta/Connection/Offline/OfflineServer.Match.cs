using Game.Meta;
using Metric = Game.GameResultConfig.LeaderMetricType;
using Reason = Game.Meta.MatchDoneEvent.Reward.Reason;

namespace Game;

// Rewards for a match.
internal sealed partial class OfflineServer
{
    private const int MaxRating = 9999;

    /// <param name="before">Copy of the account from before the match.</param>
    public MatchDoneEvent FinishMatch(BattleManager battle, Meta.Account before)
    {
        Renew();
        // Monsters would take the places of players in the table and among the leaders.
        List<BattleManager.Player> players = battle.Players.FindAll(p => p.teamId != TeamId.ZOMBIE);
        BattleManager.Player self = players.Find(player => player.id == account.playerId)!;
        bool hasWon = battle.WinnerTeam == self.teamId;
        MatchDoneEvent result = new()
        {
            previousAccount = before,
            team = self.teamId,
            winners = battle.WinnerTeam,
            gangScore = battle.GangScore,
            swatScore = battle.SwatScore,
            levelId = battle.LevelId.value,
            players =
            [
                .. players
                    .Select(MakePlayer)
                    .OrderByDescending(player => (player.score, player.kills, player.assists)),
            ],
            leaders = MakeLeaders(players),
            isPremiumResult = account.hasPremium,
        };
        int levelBefore = Level;
        CountStatistics(battle, self, hasWon);
        CountMatch(battle, self.id, hasWon);
        result.numPointsAddedForVictoryOrDefeatPatch = CountLeaguePoints(hasWon);
        result.ratingDelta = CountRating(hasWon);
        GivePay(result, self, hasWon);
        GiveBadges(result, self);
        CountMedals();
        result.levelupRewards =
        [
            .. Enumerable
                .Range(levelBefore + 1, Math.Max(0, Level - levelBefore))
                .Select(level => new MatchDoneEvent.LevelUpReward { level = level }),
        ];
        result.non_preminum_reward_account =
            result.premium_reward_account =
            result.video_ad_reward_account =
                account;
        return result;
    }

    private void GivePay(MatchDoneEvent result, BattleManager.Player self, bool hasWon)
    {
        GameResultConfig.ModeRewards pay = GameResultConfig.Instance.sharedModeRewards;
        int kills = self.GetNumKillsForServerStats();
        result.rewards =
        [
            hasWon
                ? Make(Reason.Win, pay.softCurrency.perWin, pay.experience.perWin)
                : Make(Reason.Lose, pay.softCurrency.perLose, pay.experience.perLose),
            Make(Reason.Kills, pay.softCurrency.perKill * kills, pay.experience.perKill * kills),
        ];
        foreach (MatchDoneEvent.Reward line in result.rewards)
            EarnInMatch(line.softCurrency, line.experience);

        static MatchDoneEvent.Reward Make(Reason reason, int soft, int experience) =>
            new()
            {
                reason = reason,
                softCurrency = soft,
                experience = experience,
            };
    }

    private void EarnInMatch(int soft, int experience)
    {
        PremiumConfig premium = PremiumConfig.Instance;
        Earn(account.hasPremium ? (int)(soft * premium.softCurrencyMultiplier) : soft, 0);
        account.experience += account.hasPremium
            ? (int)(experience * premium.experienceMultiplier)
            : experience;
    }

    private void GiveBadges(MatchDoneEvent result, BattleManager.Player self)
    {
        result.patchRewards =
        [
            .. self
                .patchState.Patches.CountBy(id => id)
                .Select(badge => new MatchDoneEvent.PatchReward
                {
                    patchId = badge.Key,
                    amount = badge.Value,
                }),
        ];
        foreach (MatchDoneEvent.PatchReward badge in result.patchRewards)
        {
            if (Array.Find(account.patches, patch => patch.id == badge.patchId.value) is { } known)
                known.count += badge.amount;
            else
                account.patches =
                [
                    .. account.patches,
                    new() { id = badge.patchId.value, count = badge.amount },
                ];
            if (PatchesConfig.Instance.GetPatch(badge.patchId)?.GetNormalRewards() is not { } reward)
                continue;
            EarnInMatch(reward.softCurrencyReward * badge.amount, reward.experience * badge.amount);
            Earn(0, reward.hardCurrencyReward * badge.amount);
            account.numVictoryPoints += reward.victoryChestPoints * badge.amount;
        }
        int needed = FreeRewardsConfig.Instance.numVictoryPointsForChest;
        if (needed < 1)
            return;
        account.numVictoryChests += account.numVictoryPoints / needed;
        account.numVictoryPoints %= needed;
    }

    private int CountRating(bool hasWon)
    {
        PlayerProgressionConfig.DivisionIconSet division =
            PlayerProgressionConfig.Instance.GetDivisionIconSet(account.rating);
        int before = account.rating;
        account.rating = Math.Clamp(
            before + (hasWon ? division.winDelta : -division.loseDelta),
            0,
            MaxRating
        );
        return account.rating - before;
    }

    private void CountStatistics(BattleManager battle, BattleManager.Player self, bool hasWon)
    {
        account.roundsCount++;
        account.matchesCount++;
        if (hasWon)
            account.winsCount++;
        else
            account.losesCount++;
        account.assists += self.stats.Sum(life => life.Assists);
        foreach (BattleHistory.Record record in battle.History.log)
        {
            if (record is not BattleHistory.Kill kill)
                continue;
            if (kill.target_id == self.id)
                GetWeaponStats(kill.target_weapon_class).deaths++;
            if (HasBeaten(self.id, kill))
                CountKill(kill);
        }
    }

    private void CountKill(BattleHistory.Kill kill)
    {
        account.totalKills++;
        GetWeaponStats(kill.killer_weapon_class).kills++;
        DamageType type = kill.damage_type;
        if (type.IsExplosive())
            account.explosiveKills++;
        if (type.IsMelee())
            account.meleeKills++;
        else if (type == DamageType.Physics)
            account.physicsKills++;
        else if (PatchesConfig.Instance.PossibleVehicleDamageTypes.Contains(type))
            account.vehicleKills++;
        else if (type is > DamageType.SecondaryWeaponStart and < DamageType.SecondaryWeaponFinish)
            account.secondaryWeaponKills++;
        else if (type.IsWeapon())
            account.primaryWeaponKills++;
    }

    private Meta.Account.WeaponStats GetWeaponStats(int weaponClass)
    {
        if (Array.Find(account.weaponStats, stats => stats.weaponClass == weaponClass) is { } known)
            return known;
        Meta.Account.WeaponStats added = new() { weaponClass = weaponClass };
        account.weaponStats = [.. account.weaponStats, added];
        return added;
    }

    public void CountMedals()
    {
        foreach (MedalsConfig.MedalData medal in MedalsConfig.Instance.medals)
        {
            int progress = medal.conditionType switch
            {
                MedalsConfig.MedalConditionType.StatWeaponKills => GetWeaponStats(
                    medal.weaponClass.value
                ).kills,
                MedalsConfig.MedalConditionType.StatNumExplosiveKills => account.explosiveKills,
                MedalsConfig.MedalConditionType.StatNumVehicleKills => account.vehicleKills,
                MedalsConfig.MedalConditionType.StatNumMeleeKills => account.meleeKills,
                MedalsConfig.MedalConditionType.StatNumTotalPatches => account.patches.Sum(patch =>
                    patch.count
                ),
                MedalsConfig.MedalConditionType.StatNumCharactersUnlocked => account.heroes.Count(hero =>
                    hero.level > 0
                ),
                MedalsConfig.MedalConditionType.StatNumStreakKills => account
                    .patches.Where(patch =>
                        PatchesConfig.Instance.GetPatch(new(patch.id))?.counterId == PatchCounterId.KillsInRaw
                    )
                    .Sum(patch => patch.count),
                _ => 0,
            };
            MedalsConfig.MedalGrade? grade = Array.FindLast(medal.grades, step =>
                step.targetCount <= progress
            );
            Meta.Account.Medal? known = Array.Find(account.medals, held => held.id == medal.id.value);
            if (known == null)
                account.medals = [.. account.medals, known = new() { id = medal.id.value }];
            known.progress = progress;
            known.is_unlocked = grade != null;
            known.grade = (grade ?? MedalsConfig.Instance.lockedGrade).id.value;
        }
    }

    private static MatchDoneEvent.Player MakePlayer(BattleManager.Player player) =>
        new()
        {
            playerId = player.id,
            tag = player.tag,
            tagColor = player.tagColor,
            name = player.name,
            team = player.teamId,
            countryCode = player.countryCode,
            avatarId = player.avatarId.value,
            rating = player.rating,
            experience = player.experience,
            score = player.Score,
            kills = player.GetNumKillsForServerStats(),
            deaths = player.stats.Count(life => life.IsDead),
            assists = player.stats.Sum(life => life.Assists),
            moneyCaseScore = player.stats.Sum(life => life.MoneyCaseScore),
        };

    /// <summary>
    /// The best player for each metric. Each player is listed once: the metrics whose best player already leads another one
    /// come last, with the best of the others.
    /// </summary>
    private static MatchDoneEvent.Leader[] MakeLeaders(List<BattleManager.Player> players)
    {
        List<MatchDoneEvent.Leader> leaders = [];
        List<BattleManager.Player> others = [.. players];
        List<Metric> rest = [];
        foreach (GameResultConfig.LeaderMetric row in GameResultConfig.Instance.leaderMetrics)
        {
            Metric metric = row.leaderMetricType;
            float highest = players.Max(player => Measure(player, metric));
            if (others.Find(player => Measure(player, metric) == highest) is { } best)
                Add(best, metric);
            else
                rest.Add(metric);
        }
        foreach (Metric metric in rest)
            if (others.MaxBy(player => Measure(player, metric)) is { } best)
                Add(best, metric);
        return [.. leaders];

        void Add(BattleManager.Player player, Metric metric)
        {
            if (Measure(player, metric) <= 0)
                return;
            others.Remove(player);
            leaders.Add(
                new()
                {
                    playerId = player.id,
                    metric = metric,
                    preset = MakePreset(player.presets.ElementAtOrDefault(player.activePreset)),
                }
            );
        }
    }

    private static float Measure(BattleManager.Player player, Metric metric) =>
        metric switch
        {
            Metric.MVP => GameResultConfig
                .Instance.leaderMetrics.Where(other => other.leaderMetricType != Metric.MVP)
                .Sum(other => other.mvpWeight * Measure(player, other.leaderMetricType)),
            Metric.TotalKills => player.GetNumKillsForServerStats(),
            Metric.Assists => player.stats.Sum(life => life.Assists),
            Metric.MoneyCaseScore => player.stats.Sum(life => life.MoneyCaseScore),
            Metric.ManDamageDealt => player.stats.Sum(life => life.OutcomeManDamage),
            Metric.ControlPointCapturesCount => player.stats.Sum(life => life.ControlPointCapturesCount),
            Metric.TimeCapturingZoneControlPoints => player.stats.Sum(life =>
                life.ZoneControlPointCaptureTime
            ),
            Metric.SniperKills => player.stats.Sum(life => life.SniperKills),
            Metric.MeleeKills => CountKills(player, DamageTypeExtensions.IsMelee),
            Metric.ExplosiveKills => CountKills(player, DamageTypeExtensions.IsExplosive),
            _ => 0,
        };

    private static int CountKills(BattleManager.Player player, Func<DamageType, bool> isCounted) =>
        player.stats.Sum(life => life.kills.Where((_, type) => isCounted((DamageType)type)).Sum());

    private static PlayerData.Preset MakePreset(BattleManager.Player.Gear gear) =>
        new()
        {
            Hero = new()
            {
                Id = gear.hero.id.value,
                Level = gear.hero.level,
                SkinId = gear.hero.skinId.value,
            },
            PrimaryWeapon = MakeWeapon(gear.primaryWeapon),
            SecondaryWeapon = MakeWeapon(gear.secondaryWeapon),
            FirstAbility = new() { Id = gear.firstAbility.id.value },
            SecondAbility = new() { Id = gear.secondAbility.id.value },
            VanityHat = gear.hero.vanityItemId.value,
        };

    private static PlayerData.Weapon MakeWeapon(CharacterSpawnData.Weapon weapon) =>
        new()
        {
            Id = weapon.id.value,
            Level = weapon.level,
            SkinId = weapon.skinId.value,
        };
}
