namespace Game;

/// <summary>Strikes every enemy inside a short cone.</summary>
public sealed class MeleeWeapon : AbstractWeapon
{
    [Authored]
    private DamageSettings _damageSettings;

    [Authored]
    private bool _applyBuffOwnerInCollider;

    [Authored]
    private BuffId[] _weaponBuffs = [];

    [Authored]
    private bool _isArmorPiercier;

    [Authored]
    private int _dpsDamagePerSecond;

    [Authored]
    private float _dpsDamageDurationSeconds;

    [Authored]
    private DamageType _dpsDamageTypeOverride;

    [Authored]
    private bool _dpsDamageArmorPiercer;

    public BuffId[] WeaponBuffs => _weaponBuffs;

    [Pending("strikes")]
    public override void MakeAttack(Character owner, int time) { }

    [Pending("whether somebody stands in reach")]
    public override bool CheckCanAttack(Character owner) => false;

    public override void Aim(Vector3 point) { }

    public override void SetBuff(BuffId[] buffs) => throw new NotSupportedException();

    public override BuffId[] GetUseBuff() => throw new NotSupportedException();
}
