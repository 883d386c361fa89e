namespace Game;

/// <summary>What one hit takes, by the kind of target.</summary>
public struct DamageSettings
{
    [Authored]
    public Value defaultDamage;

    [Authored]
    public Value carDamage;

    [Authored]
    public Value zombieDamage;

    public struct Value
    {
        [Authored]
        public int value;

        /// <summary>The value is a percentage of the target's full health.</summary>
        [Authored]
        public bool isAbsolute;
    }

    [Pending("damage to this target")]
    public readonly float GetDamage(Health health) => 0;
}
