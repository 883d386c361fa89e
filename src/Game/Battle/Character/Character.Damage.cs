using KNet;

namespace Game;

// Damage dealt to others, and damage over time taken.
public sealed partial class Character
{
    private readonly List<(object source, DpsDamageDealer dealer)> _dpsDamageDealers = [];

    /// <summary>Battle time of the last damage dealt, by target type and team.</summary>
    private readonly Dictionary<int, int> _lastInflictedDamageTime = [];

    public Character? LastKilledCharacter;

    /// <summary>Arguments: the victim, the damage and its source.</summary>
    public event Action<Character, int, ImpactDealer>? OnDamagedOtherPlayer;

    public int LastDamageInflictedToOtherPlayer { get; private set; }

    public int GetDamageStatKey(HealthDamageDealerStat stat, TeamId team) =>
        (int)stat + (int)team * 100 + 100;

    /// <summary>Records when this character last damaged a target of this type and team.</summary>
    public void LogInflictedDamage(HealthDamageDealerStat stat, TeamId team)
    {
        if (NetworkEnviroment.IsActive && !NetworkEnviroment.IsClient && stat != HealthDamageDealerStat.None)
            _lastInflictedDamageTime[GetDamageStatKey(stat, team)] = NetworkEnviroment
                .TimeManager
                .CurrentTime;
    }

    public bool HasInflictedDamageTo(HealthDamageDealerStat stat, TeamId team) =>
        _lastInflictedDamageTime.ContainsKey(GetDamageStatKey(stat, team));

    /// <summary>Seconds since that damage, -1 for never.</summary>
    public float GetTimeSinceLastInflictedDamageSec(HealthDamageDealerStat stat, TeamId team) =>
        NetworkEnviroment.IsActive
        && _lastInflictedDamageTime.TryGetValue(GetDamageStatKey(stat, team), out int time)
            ? (NetworkEnviroment.TimeManager.CurrentTime - time) / 1000f
            : -1;

    /// <summary>Starts damage over time. Each source has one entry, which a repeated hit restarts.</summary>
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

    // A tick can kill the character, which clears the list, so this can't be a foreach loop.
    private void UpdateDpsDamageDealers()
    {
        for (int i = 0; i < _dpsDamageDealers.Count; i++)
            _dpsDamageDealers[i].dealer.Tick(fixedDeltaTime);
    }

    /// <summary>Called when damage by this character has reduced another character's health.</summary>
    public void HandleDamagedOtherPlayer(Character victim, int damage, ImpactDealer dealer)
    {
        LastDamageInflictedToOtherPlayer = damage;
        OnDamagedOtherPlayer?.Invoke(victim, damage, dealer);
        GetHeroData()?.perk.OrNull()?.ApplyPerk(this, PerkActivationType.DamagedOtherCharacter);
    }

    /// <summary>Multiplier of the aiming time, including buffs.</summary>
    public float GetAimTimeMultiplier() =>
        modificators.AimTimeMult
        * (buffLogic.Exists() ? buffLogic.GetAbilityBuffedMultiplier(BuffData.Type.AimTimeMultiplier) : 1);
}
