using KNet;

namespace Game;

// The damage that the character has caused, and the damage over time that he takes.
public sealed partial class Character
{
    private readonly List<(object source, DpsDamageDealer dealer)> _dpsDamageDealers = [];

    /// <summary>The battle time of the last damage that the character caused, by type of target and team.</summary>
    private readonly Dictionary<int, int> _lastInflictedDamageTime = [];

    /// <summary>The last character whom this one has killed.</summary>
    public Character? LastKilledCharacter;

    /// <summary>
    /// Raised when this character has damaged another one. Arguments: the victim, the damage and its source.
    /// </summary>
    public event Action<Character, int, ImpactDealer>? OnDamagedOtherPlayer;

    public int LastDamageInflictedToOtherPlayer { get; private set; }

    public int GetDamageStatKey(HealthDamageDealerStat stat, TeamId team) =>
        (int)stat + (int)team * 100 + 100;

    /// <summary>Stores the time when this character damaged a type of target of a team.</summary>
    public void LogInflictedDamage(HealthDamageDealerStat stat, TeamId team)
    {
        if (NetworkEnviroment.IsActive && !NetworkEnviroment.IsClient && stat != HealthDamageDealerStat.None)
            _lastInflictedDamageTime[GetDamageStatKey(stat, team)] = NetworkEnviroment
                .TimeManager
                .CurrentTime;
    }

    public bool HasInflictedDamageTo(HealthDamageDealerStat stat, TeamId team) =>
        _lastInflictedDamageTime.ContainsKey(GetDamageStatKey(stat, team));

    /// <summary>Seconds since this character last damaged such a target; -1 if he never did.</summary>
    public float GetTimeSinceLastInflictedDamageSec(HealthDamageDealerStat stat, TeamId team) =>
        NetworkEnviroment.IsActive
        && _lastInflictedDamageTime.TryGetValue(GetDamageStatKey(stat, team), out int time)
            ? (NetworkEnviroment.TimeManager.CurrentTime - time) / 1000f
            : -1;

    /// <summary>Starts damage over time. Each source has one: if it hits again, its damage starts again.</summary>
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

    // Damage can kill the character, which clears the list, so its length is checked each time.
    private void UpdateDpsDamageDealers()
    {
        for (int i = 0; i < _dpsDamageDealers.Count; i++)
            _dpsDamageDealers[i].dealer.Tick(fixedDeltaTime);
    }

    /// <summary>Called when this character has damaged another one.</summary>
    public void HandleDamagedOtherPlayer(Character victim, int damage, ImpactDealer dealer)
    {
        LastDamageInflictedToOtherPlayer = damage;
        OnDamagedOtherPlayer?.Invoke(victim, damage, dealer);
        GetHeroData()?.perk.OrNull()?.ApplyPerk(this, PerkActivationType.DamagedOtherCharacter);
    }

    /// <summary>The factor on the time needed to aim, including buffs.</summary>
    public float GetAimTimeMultiplier() =>
        modificators.AimTimeMult
        * (buffLogic.Exists() ? buffLogic.GetAbilityBuffedMultiplier(BuffData.Type.AimTimeMultiplier) : 1);
}
