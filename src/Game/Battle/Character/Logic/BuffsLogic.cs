namespace Game.CharacterLogic;

/// <summary>The buffs a character has, and what they make of its values.</summary>
public sealed class BuffsLogic : AbstractLogic
{
    public enum BuffContext
    {
        None,
        AbilityBuff,
    }

    public sealed class Buff
    {
        public BuffContext buffContext;
        public int contextId;
        public BuffId id;
        public int applyTime;
        public BuffData data = null!;
        public ImpactDealer buffDealer;
        public int lastUpdateTime;
    }

    [Pending("applies a buff of the table")]
    public void ApplyBuff(BuffId id, int applyTime, ImpactDealer dealer) { }

    [Pending("applies an ability's buff now")]
    public void ApplyAbilityGeneratedBuffFromData(AbilityGeneratedBuffInfo info, ImpactDealer dealer) { }

    [Pending("applies an ability's buff")]
    public void ApplyAbilityGeneratedBuff(
        BuffData data,
        int applyTime,
        ImpactDealer dealer,
        AbilityId ability,
        int index
    ) { }

    [Pending("removes every buff of an id")]
    public void RemoveBuff(BuffId id) { }

    [Pending("removes all")]
    public void Clear() { }

    [Pending("whether there is any")]
    public bool HasBuff() => false;

    [Pending("the one that counts in a family")]
    public Buff? GetBuff(BuffData.Family family) => null;

    [Pending("the first active one of an id")]
    public Buff? GetBuff(BuffId id) => null;

    [Pending("the active ones whose dealer carries a damage type")]
    public List<Buff>? GetBuffByDamageType(DamageType type) => null;

    [Pending("a value with all buffs on it")]
    public float GetBuffedValue(float value, float maximum, BuffData.Type type, out ImpactDealer dealer)
    {
        dealer = default;
        return value;
    }

    public float GetBuffedValue(float value, float maximum, BuffData.Type type) =>
        GetBuffedValue(value, maximum, type, out _);

    public float GetAbilityBuffedMultiplier(BuffData.Type type) => GetBuffedValue(1, 10, type);
}
