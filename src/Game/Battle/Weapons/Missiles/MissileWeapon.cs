namespace Game;

/// <summary>Throws bodies from a pool of its own: grenades, rockets, mines.</summary>
public class MissileWeapon : AbstractWeapon
{
    public sealed class GasCloudOverrideData
    {
        public AbilityId GasCloudOverrideAbility;
        public BuffData[] BuffData = [];
        public float GasCloudOverrideDuration;
        public float GasCloudOverrideRadius;
    }

    public sealed class MissileDamageSettings
    {
        public float CastRadius,
            Force,
            Damage,
            ActivationRadius,
            ExplodableLogicRadius,
            ExplodableLogicDuration,
            GasCloudDuration,
            GasCloudRadius,
            VehiclesDamage;
        public int ShotCount;
    }

    [Authored]
    protected AbstractMissile _missileTemplate = null!;

    [Authored]
    protected bool _blockRelativeForce = true;

    [Authored]
    protected bool _overrideDamageByMaxOwnerHealth;

    [Authored]
    protected bool _overrideDamageByMissileWeapon;

    [Authored]
    protected float _baseDamageOverrideRatio = 1;

    [Authored]
    protected float _vehicleDamageOverrideRatio = 1;

    /// <summary>Directions in the fan of throws.</summary>
    [Authored]
    public int maxShotCount;
    public int missileShotCounter;

    public event Action<AbstractMissile>? OnThrow;

    [Pending("missiles in flight or planted")]
    public int ActiveMissilesLength => 0;

    [Pending("throws")]
    public override void MakeAttack(Character owner, int time) { }

    public override bool CheckCanAttack(Character owner) => true;

    public override void Aim(Vector3 point) { }

    public override void SetBuff(BuffId[] buffs) => throw new NotSupportedException();

    public override BuffId[] GetUseBuff() => throw new NotSupportedException();

    [Pending("fills the pool")]
    public void SetupMissileWeapon(Character owner, AbstractAbility? abilityOwner) { }

    [Pending("takes the next missile of the pool")]
    public AbstractMissile? GetNextMissile() => null;

    [Pending("the first missile that is out")]
    public AbstractMissile? GetActiveMissile() => null;

    [Pending("plants the next missile where a ray hit")]
    public void SetupMissilePlantPoint(Character owner, in Hit hit) { }

    [Pending("sets the fuse")]
    public void SetOverrideGrenadeActivationTime(float delay) { }

    [Pending("sets what the clouds do")]
    public void SetOverrideGasCloud(AbilityId ability, BuffData[] buffData, float duration, float radius) { }

    [Pending("the template's figures")]
    public MissileDamageSettings GetDefaultDamageSettings() => new();

    [Pending("the figures in force")]
    public MissileDamageSettings GetDamageSettings() => new();

    [Pending("replaces the figures")]
    public void OverrideDamageSettings(MissileDamageSettings settings) { }
}
