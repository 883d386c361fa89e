using KNet;

namespace Game;

// What the character did to others, and what goes on hurting it.
public sealed partial class Character
{
    private readonly List<(object source, DpsDamageDealer dealer)> _dpsDamageDealers = [];

    /// <summary>Battle time of the last damage to a kind and team.</summary>
    private readonly Dictionary<int, int> _lastInflictedDamageTime = [];

    /// <summary>The last one this character killed.</summary>
    public Character? LastKilledCharacter;

    /// <summary>The victim, the damage and who dealt it.</summary>
    public event Action<Character, int, ImpactDealer>? OnDamagedOtherPlayer;

    public int LastDamageInflictedToOtherPlayer { get; private set; }

    public int GetDamageStatKey(HealthDamageDealerStat stat, TeamId team) =>
        (int)stat + (int)team * 100 + 100;

    /// <summary>Notes when this character last hurt something of a kind and team.</summary>
    public void LogInflictedDamage(HealthDamageDealerStat stat, TeamId team)
    {
        if (NetworkEnviroment.IsActive && !NetworkEnviroment.IsClient && stat != HealthDamageDealerStat.None)
            _lastInflictedDamageTime[GetDamageStatKey(stat, team)] = NetworkEnviroment
                .TimeManager
                .CurrentTime;
    }

    public bool HasInflictedDamageTo(HealthDamageDealerStat stat, TeamId team) =>
        _lastInflictedDamageTime.ContainsKey(GetDamageStatKey(stat, team));

    /// <summary>-1 for never.</summary>
    public float GetTimeSinceLastInflictedDamageSec(HealthDamageDealerStat stat, TeamId team) =>
        NetworkEnviroment.IsActive
        && _lastInflictedDamageTime.TryGetValue(GetDamageStatKey(stat, team), out int time)
            ? (NetworkEnviroment.TimeManager.CurrentTime - time) / 1000f
            : -1;

    /// <summary>Damage over time, one a source: who hits again begins anew.</summary>
    public void AddDpsDamageDealer(object source, DpsDamageDealerInfo info)
    {
        if (Health.IsDead)
            return;
        foreach ((object known, DpsDamageDealer dealer) in _dpsDamageDealers)
            if (known == source)
            {
                dealer.Restart();
                return;
            }
        _dpsDamageDealers.Add((source, new(Health, info)));
    }

    // A tick can kill, and death empties the list.
    private void UpdateDpsDamageDealers()
    {
        for (int i = 0; i < _dpsDamageDealers.Count; i++)
            _dpsDamageDealers[i].dealer.Tick(fixedDeltaTime);
    }

    /// <summary>This character's damage has lowered somebody's health.</summary>
    public void HandleDamagedOtherPlayer(Character victim, int damage, ImpactDealer dealer)
    {
        LastDamageInflictedToOtherPlayer = damage;
        OnDamagedOtherPlayer?.Invoke(victim, damage, dealer);
        GetHeroData()?.perk.OrNull()?.ApplyPerk(this, PerkActivationType.DamagedOtherCharacter);
    }

    /// <summary>Factor of aiming time, buffs included.</summary>
    public float GetAimTimeMultiplier() =>
        modificators.AimTimeMult
        * (buffLogic.Exists() ? buffLogic.GetAbilityBuffedMultiplier(BuffData.Type.AimTimeMultiplier) : 1);
}
