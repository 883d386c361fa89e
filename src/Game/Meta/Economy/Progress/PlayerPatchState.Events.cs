using KNet;
using static Game.PatchCounterId;

namespace Game;

// Handlers for battle events. Times are in milliseconds of battle time.
public sealed partial class PlayerPatchState
{
    private const int SeriesTime = 3000;
    private const int LongSeriesTime = 5000;

    /// <summary>Time by which each further kill extends a series.</summary>
    private const int SeriesExtension = 1000;
    private const int SpecialStreak = 5;
    private const int RecentDamageTime = 3000;

    private readonly HashSet<string> _killedEnemyIds = [];
    private readonly VehicleDamageEventContext _vehicleContext = new();
    private readonly CapturePointEventContext _pointContext = new();

    private bool _isDead;
    private int _deathTime;

    /// <summary>The player's last killer, reset by the player's next kill.</summary>
    private string? _killerId;
    private int _outcomeDamage;
    private int _incomeDamage;
    private int _kills;
    private int _lastKillTime = -1;
    private int _rapidKillsFinishTime;
    private int _killsInFiveSecondsFinishTime;
    private int _vehicleKillsInFiveSecondsFinishTime;
    private int _explosiveKillsSameTime;
    private bool _handledSelfExplosion;
    private bool _madeHostileAction;
    private bool _lowHealth;
    private bool _firstKillTracked;
    private bool _ctfFirstScoreTracked;

    public void RoundStarted()
    {
        _isDead = _ctfFirstScoreTracked = _lowHealth = _handledSelfExplosion = _madeHostileAction = false;
        _rapidKillsFinishTime = _killsInFiveSecondsFinishTime = _vehicleKillsInFiveSecondsFinishTime = 0;
        _explosiveKillsSameTime = _outcomeDamage = _incomeDamage = _kills = 0;
        _lastKillTime = -1;
        Reset(KillsInRaw);
        Reset(VehicleKillsPerRound);
        Reset(MachineGunKillsPerRound);
        Reset(MultipleKillsPerShot);
        Reset(LowHealthMultipleKills);
        Reset(TotalManDamagePercent);
        Reset(FlagFirstScore);
        Reset(MultipleExplosionKillsWithSelf);
    }

    public void RoundOver(TeamId winner, List<BattleManager.Player> players)
    {
        bool hasWon = winner == _team;
        if (!_isDead && !_madeHostileAction && hasWon)
            IncrementCounter(NoHostileActions);
        // Badges are awarded only if the player reached the highest threshold, and then all of them.
        long sum = players.Sum(player => (long)player.patchState._outcomeDamage);
        int needed = CounterMaxValue[(int)TotalManDamagePercent];
        if (needed >= 1 && sum > 0 && _outcomeDamage * 100L / sum >= needed)
            for (int i = 0; i < needed; i++)
                IncrementCounter(TotalManDamagePercent);
        if (hasWon)
        {
            IncrementCounter(Victory);
            IncrementCounter(WinStreak);
            if (_incomeDamage == 0)
                IncrementCounter(NoIncomeDamageRoundStreak);
            if (_kills == 0)
                IncrementCounter(WinWithoutKills);
        }
        else
        {
            IncrementCounter(Defeat);
            Reset(WinStreak);
            Reset(NoIncomeDamageRoundStreak);
        }
    }

    public void MadeHostileAction() => _madeHostileAction = true;

    public void EmitDamage(int amount)
    {
        _outcomeDamage += amount;
        _madeHostileAction = true;
    }

    public void ReceiveDamage(int amount)
    {
        _incomeDamage += amount;
        Reset(NoIncomeDamageRoundStreak);
    }

    public void Die(
        List<BattleManager.Player> players,
        BattleManager.Player? killer,
        DamageType type,
        int time
    )
    {
        _isDead = true;
        _killerId = killer?.id;
        _deathTime = time;
        if (!_handledSelfExplosion && killer?.id == _playerId && type.IsExplosive())
        {
            _handledSelfExplosion = true;
            for (int i = 0; i < _explosiveKillsSameTime; i++)
                IncrementCounter(MultipleExplosionKillsWithSelf);
        }
        Reset(PatchCounterId.KillStreak);
        Reset(VehicleKillStreak);
        Reset(MeleeKillStreak);
        Reset(ControlPointSideChangedStreak);
        Reset(VehicleDestroyedStreak);
    }

    public void Revive() => _isDead = false;

    /// <param name="targetId">Null if the target has left the match.</param>
    public void Kill(List<BattleManager.Player> players, string? targetId, DamageType type, int time)
    {
        _madeHostileAction = true;
        bool scored = false;
        BattleManager.Player? self = players.Find(player => player.id == _playerId),
            target = targetId == null ? null : players.Find(player => player.id == targetId);
        CountWhom(players, target, ref scored);
        CountWhere(self, target, ref scored);
        if (_killerId != null && _killerId == targetId)
            Increment(KillYourLastKiller, ref scored);
        _killerId = null;
        if (time != _lastKillTime)
        {
            _explosiveKillsSameTime = 0;
            _handledSelfExplosion = false;
            Reset(MultipleExplosionKillsWithSelf);
            Reset(MultipleKillsPerShot);
        }
        CountHow(type, time, ref scored);

        CountSeries(KillsInRaw, SeriesTime, ref _rapidKillsFinishTime, time);
        Increment(KillsInRaw, ref scored);
        CountSeries(KillsIn5Seconds, LongSeriesTime, ref _killsInFiveSecondsFinishTime, time);
        Increment(KillsIn5Seconds, ref scored);
        if (_lowHealth)
            Increment(LowHealthMultipleKills, ref scored);
        else
            Reset(LowHealthMultipleKills);
        if (_isDead && time != _deathTime)
            Increment(KillWhenDead, ref scored);
        if (type == DamageType.StationaryMachineGun || type.IsWeapon())
            Increment(MultipleKillsPerShot, ref scored);
        _kills++;
        _lastKillTime = time;
        Increment(PatchCounterId.KillStreak, ref scored);
        if (!scored)
            IncrementCounter(SingleKill);
    }

    private void Increment(PatchCounterId counter, ref bool scored) =>
        IncrementCounter(counter, null, ref scored);

    private void IncrementFiltered(PatchCounterId counter, PatchEventContext context, ref bool scored) =>
        IncrementCounter(counter, PatchesConfig.Instance.SkipKillEventIfScored, ref scored, context);

    private void CountWhom(List<BattleManager.Player> players, BattleManager.Player? target, ref bool scored)
    {
        int enemies = 0;
        foreach (BattleManager.Player player in players)
            if (player.teamId != _team && player.teamId != TeamId.ZOMBIE)
                enemies++;
        if (target != null && _killedEnemyIds.Count < enemies)
        {
            _killedEnemyIds.Add(target.id);
            if (_killedEnemyIds.Count == enemies)
            {
                Increment(KillEveryEnemy, ref scored);
                _killedEnemyIds.Clear();
            }
        }
        if (target?.patchState.GetCounter(PatchCounterId.KillStreak) >= SpecialStreak)
        {
            Increment(KillSpecialKillstreak, ref scored);
            Increment(KillEnemyWithKillStreak5, ref scored);
        }
        if (_firstKillTracked)
            return;
        Increment(FirstKill, ref scored);
        foreach (BattleManager.Player player in players)
            player.patchState._firstKillTracked = true;
    }

    private void CountWhere(BattleManager.Player? self, BattleManager.Player? target, ref bool scored)
    {
        ControlPoint? killerPoint = IsOnCapturePoint(self),
            targetPoint = IsOnCapturePoint(target);
        if ((killerPoint ?? targetPoint) is not { } point)
            return;
        _pointContext.controlPoint = point;
        _pointContext.controlPointState = point.GetStateForPatches(AvatarOf(self));
        _pointContext.isKillerOnPoint = killerPoint != null;
        _pointContext.isTargetOnPoint = targetPoint != null;
        IncrementFiltered(KillEnemyOnCapturePoint, _pointContext, ref scored);
    }

    private void CountHow(DamageType type, int time, ref bool scored)
    {
        if (PatchesConfig.Instance.PossibleVehicleDamageTypes.Contains(type))
        {
            _vehicleContext.VehicleDamageType = type;
            IncrementFiltered(VehicleKillsPerRound, _vehicleContext, ref scored);
            IncrementFiltered(VehicleKillStreak, _vehicleContext, ref scored);
            CountSeries(
                VehicleKillsIn5Seconds,
                LongSeriesTime,
                ref _vehicleKillsInFiveSecondsFinishTime,
                time
            );
            IncrementFiltered(VehicleKillsIn5Seconds, _vehicleContext, ref scored);
            IncrementFiltered(EnemyKilledByVehicle, _vehicleContext, ref scored);
        }
        switch (type)
        {
            case DamageType.StationaryMachineGun:
                Increment(MachineGunKillsPerRound, ref scored);
                break;
            case DamageType.WeaponButt or DamageType.Knife:
                Increment(MeleeKillStreak, ref scored);
                break;
            case DamageType.Carbine:
                Increment(CarbineKill, ref scored);
                break;
        }
        if (!type.IsExplosive())
            return;
        if (_handledSelfExplosion)
            Increment(MultipleExplosionKillsWithSelf, ref scored);
        else
            _explosiveKillsSameTime++;
    }

    /// <summary>Each kill extends the series; a kill after its end starts a new one.</summary>
    private void CountSeries(PatchCounterId counter, int length, ref int finishTime, int time)
    {
        if (time < finishTime)
        {
            finishTime += SeriesExtension;
            return;
        }
        finishTime = time + length;
        Reset(counter);
    }

    private static ControlPoint? IsOnCapturePoint(BattleManager.Player? player)
    {
        if (AvatarOf(player) is not { } avatar || !NetworkEnviroment.World.IsActive)
            return null;
        foreach (ControlPoint point in NetworkEnviroment.World.GetComponents<ControlPoint>() ?? [])
            if (point.Exists() && point.Entrance.IsInside(avatar))
                return point;
        return null;
    }

    /// <summary>Null if the player's characters were not created yet.</summary>
    private static Character? AvatarOf(BattleManager.Player? player) =>
        player?.avatars.ElementAtOrDefault(player.activeAvatar).OrNull();

    public void CTF_FlagReturned() => IncrementCounter(FlagReturned);

    public void CTF_FlagStealerKill() => IncrementCounter(FlagStealerKill);

    public void CTF_ZoneTrespasserKill() => IncrementCounter(FlagZoneTrespasserKill);

    public void CTF_FirstScore(List<BattleManager.Player> players)
    {
        if (_ctfFirstScoreTracked)
            return;
        IncrementCounter(FlagFirstScore);
        foreach (BattleManager.Player player in players)
            player.patchState._ctfFirstScoreTracked = true;
    }

    public void ControlPointSideChanged(TeamId team, CapturePointEventContext context)
    {
        if (team != _team)
            return;
        IncrementCounter(ControlPointSideChangedStreak);
        IncrementCounter(PatchCounterId.ControlPointSideChanged, context);
    }

    public void AddTimeOnZoneControlPoint(int seconds)
    {
        for (int i = 0; i < seconds; i++)
            IncrementCounter(ZoneControlPointStayTimeSec);
    }

    public void VehicleDestroyed(
        Vehicle vehicle,
        List<BattleManager.Player> enemies,
        List<BattleManager.Player> allies,
        DamageType type,
        int time
    )
    {
        _madeHostileAction = true;
        if (enemies.Count > 0)
            IncrementCounter(VehicleDestroyedStreak);
    }

    public void Assist(Character victim, BattleManager.Player? victimPlayer, int time)
    {
        _madeHostileAction = true;
        IncrementCounter(PatchCounterId.Assist);
    }

    /// <summary>An ally killed an enemy that this player had damaged.</summary>
    public void AllyKillAssist(
        Character victim,
        BattleManager.Player? victimPlayer,
        int sinceDamage,
        int time
    )
    {
        if (sinceDamage < RecentDamageTime)
            IncrementCounter(AllyKilledEnemyWhoDamagedPlayerIn3Sec);
    }

    public void ChangeLowHealthStatus(bool isLow)
    {
        _lowHealth = isLow;
        if (!isLow)
            Reset(LowHealthMultipleKills);
    }
}
