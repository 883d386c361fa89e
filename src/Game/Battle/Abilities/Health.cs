namespace Game;

/// <summary>Through which every damage and every heal passes.</summary>
public sealed class Health : FastBehaviour
{
    private int _value = 1;
    private int _maxValue = 1;

    /// <summary>Raised once, when the value reaches 0.</summary>
    public event Action<DeathInfo>? onDeath;
    public event Action<DeathInfo, Health>? onDeathExtended;
    public event Action? onRevive;

    public bool IsDead { get; set; }
    public ImpactDealer ImpactDealer = ImpactDealer.empty;

    /// <param name="assists">By character: the battle time at which it last hurt the owner.</param>
    public readonly record struct DeathInfo(ImpactDealer damageDealer, Dictionary<Character, int> assists);

    public int GetValue() => _value;

    public int GetMaxValue() => _maxValue;

    [Pending("keeps the value within the new maximum")]
    public void SetMaxValue(int max) => _maxValue = max;

    [Pending("the one sink of damage and heals")]
    public void SetValue(int newValue, ImpactDealer dealer, bool force = false) { }

    [Pending("full health, and immunity for a moment")]
    public void Revive() => onRevive?.Invoke();

    [Pending("full health")]
    public void ReviveKilledZombie() => onRevive?.Invoke();

    [Pending("tells the death")]
    private void Die(DeathInfo info)
    {
        onDeath?.Invoke(info);
        onDeathExtended?.Invoke(info, this);
    }
}
