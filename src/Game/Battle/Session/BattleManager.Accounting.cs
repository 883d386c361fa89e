/*
 * Keeps the team scores and passes battle events on to player statistics, the history and
 * analytics. Scores live in _scoreSync, one variable per team, until a GameFinishedInfo takes
 * precedence. Events arrive through the Log methods, which find the player of a character with
 * GetPlayer where they need one and skip the statistics if there is none; many do nothing unless
 * CanLog holds. Sampling for analytics runs apart from this, as a coroutine started by
 * TrackBattleAttributes.
 */
using KNet;

namespace Game;

// Scores, and the central place from which events reach badges, history and statistics.
public sealed partial class BattleManager
{
    /// <summary>
    /// These two are indices into the variables of _scoreSync, so they must match the order there.
    /// </summary>
    private const int GangVar = 0;
    private const int SwatVar = 1;

    /// <summary>Seconds between two samples.</summary>
    private const float SamplePeriod = 10;

    private const string TutorialTracked = "TutorialPerfTracked";

    private TeamId _winnerTeam;
    private GameFinishedInfo? _gameFinishedInfo;

    /// <summary>The result that the game server sent at the end.</summary>
    public sealed record GameFinishedInfo(int gangScore, int swatScore, TeamId winnerTeam);

    /// <summary>
    /// The server's result wins over the local one as soon as it is there.
    /// </summary>
    public TeamId WinnerTeam => _gameFinishedInfo?.winnerTeam ?? _winnerTeam;

    /// <summary>
    /// Reads prefer the finished result, while writes go to the synced variable. Once the result is
    /// in, a write no longer changes what is read.
    /// </summary>
    public int GangScore
    {
        get => _gameFinishedInfo?.gangScore ?? GetScore(GangVar);
        set => SetScore(GangVar, value);
    }

    public int SwatScore
    {
        get => _gameFinishedInfo?.swatScore ?? GetScore(SwatVar);
        set => SetScore(SwatVar, value);
    }

    /// <summary>
    /// Without a _scoreSync the score reads as 0, and writes are ignored.
    /// </summary>
    private int GetScore(int var) => _scoreSync.OrNull()?.GetValue(var) ?? 0;

    private void SetScore(int var, int value)
    {
        if (CanLog)
            _scoreSync.OrNull()?.SetValue(var, value);
    }

    /// <summary>
    /// Takes SWAT first, and both are ints, so swapped arguments would still compile. It writes
    /// without the CanLog check of SetScore, and sets the scores before IsGameFinished, which
    /// closes the history.
    /// </summary>
    public void SetVictoryScore(int swatScore, int gangScore)
    {
        _scoreSync.OrNull()?.SetValue(GangVar, gangScore);
        _scoreSync.OrNull()?.SetValue(SwatVar, swatScore);
        IsGameFinished = true;
    }

    /// <param name="upperBound">-1 for no limit.</param>
    public void AddScore(TeamId team, int score, int upperBound)
    {
        if (team is not (TeamId.GANG or TeamId.SWAT))
            return;
        int sum = score + (team == TeamId.GANG ? GangScore : SwatScore);
        // With 48 points, 5 more and a bound of 50, the team ends at 50. A bound below -1 would
        // make Math.Clamp throw, as the maximum would be less than the minimum of 0.
        if (upperBound != -1)
            sum = Math.Clamp(sum, 0, upperBound);
        SetScore(team == TeamId.GANG ? GangVar : SwatVar, sum);
    }

    /// <summary>The highest score that can be replicated for both teams.</summary>
    public int GetScoreSyncMin() =>
        _scoreSync.Exists() && _scoreSync.Vars.Count > SwatVar
            ? Math.Min(_scoreSync.Vars[GangVar].maxValue, _scoreSync.Vars[SwatVar].maxValue)
            : 0;

    public void LogScore(Character character) => GetPlayer(character)?.patchState.CTF_FirstScore(_players);

    public void LogMadeHostileAction(Character? character)
    {
        if (CanLog)
            GetPlayer(character)?.patchState.MadeHostileAction();
    }

    public void LogDamage(int amount, Character target, in ImpactDealer dealer)
    {
        if (!CanLog)
            return;
        // Damage dealt counts only against another team, but damage received counts whatever its
        // source, including the target's own team.
        if (dealer.character.Exists() && dealer.character.GetTeamId() != target.GetTeamId())
            GetPlayer(dealer.character)?.patchState.EmitDamage(amount);
        GetPlayer(target)?.patchState.ReceiveDamage(amount);
    }

    public void LogVehicleDamaged(Player? damager, Vehicle? vehicle, int damage)
    {
        if (damager == null || damage < 1 || !vehicle.Exists())
            return;
        // The first seat with an enemy player decides, and the full damage is credited once: 40
        // damage with two enemies aboard gives 40, not 80. An empty vehicle, or one with only the
        // damager's team in it, gives nothing.
        foreach (Controllable seat in vehicle.Seats)
            if (GetPlayer(seat.Character) is { } player && player.teamId != damager.teamId)
            {
                damager.CurrentStats.OutcomeEnemyVehicleDamage += damage;
                return;
            }
    }

    public void LogVehicleDestroyed(in ImpactDealer dealer, Vehicle vehicle)
    {
        if (GetPlayer(dealer.character) is not { } destroyer)
            return;
        // Sides are seen from the destroyer, who counts as an ally when aboard.
        List<Player> allies = [],
            enemies = [];
        foreach (Controllable seat in vehicle.Seats)
            if (GetPlayer(seat.Character) is { } player)
                (player.teamId == destroyer.teamId ? allies : enemies).Add(player);
        destroyer.patchState.VehicleDestroyed(vehicle, enemies, allies, dealer.damageType, Now);
    }

    public void LogAbilityUsed(Character character, int abilityId)
    {
        // The history checks for itself that it is open, and leaves out bots.
        if (CanLog)
            _history.LogAbilityUsed(character, GetPlayer(character), abilityId);
    }

    public void LogControlPointSideChanged(Character character)
    {
        if (CanLog)
            _history.LogControlPointSideChanged(character, GetPlayer(character));
    }

    public void LogItemDelivered(Character character)
    {
        if (CanLog)
            _history.LogItemDelivered(character, GetPlayer(character));
    }

    public void LogTimeSpentOnZoneControlPoint(string playerId, int seconds)
    {
        if (CanLog)
            _history.LogTimeSpentOnZoneControlPoint(playerId, seconds);
    }

    /// <summary>Handles a character's death: updates the statistics of both sides and notifies all clients.</summary>
    public void LogKill(Character target, in ImpactDealer dealer)
    {
        if (!CanLog)
            return;
        Character? killer = dealer.character.OrNull();
        Player? killerPlayer = GetPlayer(killer),
            targetPlayer = GetPlayer(target);
        // Badges and perks are only for killing a member of another team, and not for zombies.
        // Everything after this block also runs for suicides, team kills and deaths without a
        // killer.
        if (killer != null && killer.GetTeamId() != target.GetTeamId() && target.GetTeamId() != TeamId.ZOMBIE)
        {
            PlayerPatchState? badges = killerPlayer?.patchState;
            badges?.Kill(_players, targetPlayer?.id, dealer.damageType, Now);
            if (
                MissionType == LevelData.MissionType.CaptureTheFlag
                && FlagDropoffZone.IsCharacterInside(target)
            )
                badges?.CTF_ZoneTrespasserKill();
            if (target.picker?.GetItem(PickableItemType.Flag) != null)
                badges?.CTF_FlagStealerKill();
            if (GameDataConfig.Instance.GetHero(killer.GetHeroId())?.perk is { } perk)
            {
                // Set before the perk is applied, so that the victim is already known while it
                // runs.
                killer.LastKilledCharacter = target;
                perk.ApplyPerk(killer, PerkActivationType.KillEnemy);
            }
        }
        targetPlayer?.patchState.Die(_players, killerPlayer, dealer.damageType, Now);
        _history.LogKill(killer, killerPlayer, target, targetPlayer, dealer.damageType);
        if (_killTrigger.Exists())
        {
            // Filled in before the trigger fires, so that it carries this kill and not the
            // previous one.
            _killTrigger.damageDealer = dealer;
            _killTrigger.victim = target;
            _killTrigger.Trigger();
        }
    }

    public void LogAssist(
        Character assistant,
        Player? assistantPlayer,
        Character target,
        Player? targetPlayer
    )
    {
        if (!CanLog)
            return;
        _history.LogAssist(assistant, assistantPlayer, target, targetPlayer);
        assistantPlayer?.patchState.Assist(target, targetPlayer, Now);
    }

    public void ChangeLowHealthStatus(Character character, bool isLow)
    {
        if (CanLog)
            GetPlayer(character)?.patchState.ChangeLowHealthStatus(isLow);
    }

    /// <summary>
    /// Ordinary battles are always sampled; a tutorial only until the sampling of one has run to
    /// its end, which Prefs remembers.
    /// </summary>
    public void TrackBattleAttributes()
    {
        bool isTutorial = TutorialState != TutorialState.None;
        if (!isTutorial || Prefs.GetInt(TutorialTracked) == 0)
            Run(SampleBattleAttributes(isTutorial));
    }

    private IEnumerator<Wait> SampleBattleAttributes(bool isTutorial)
    {
        for (int sample = 0; ; sample++)
        {
            // Waits first and tests afterwards: sample 0 comes after 10 seconds, and a battle that
            // ends at 25 seconds gives samples 0 and 1.
            yield return Wait.Seconds(SamplePeriod);
            if (IsGameFinished || AnalyticsManager.Instance.BattleDisconnected)
                break;
            AnalyticsManager.Instance.TrackBattleAttributes(
                sample,
                RemainingTime,
                !isTutorial && NetworkEnviroment.IsClient
            );
        }
        // Written only once the loop has ended through a finished battle or a disconnection.
        if (isTutorial)
            Prefs.Set(TutorialTracked, 1);
    }
}
