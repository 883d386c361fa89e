namespace Game;

/// <summary>Gives buffs to those who stand in a cloud.</summary>
public sealed class GasGrenadePoison : FastBehaviour
{
    [Authored]
    private BuffId _buffId;

    [Authored]
    private BuffId[] _buffs = [];

    [Authored]
    private DamageType _damageType;

    public Character? Owner;

    [Pending("takes an ability's own buffs")]
    public void OverrideBuffData(BuffData[] data, AbilityId owner) { }
}
