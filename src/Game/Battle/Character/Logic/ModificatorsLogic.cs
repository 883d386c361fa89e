/*
 * Keeps one ModifiedValue for each changeable trait of a character and offers its current result
 * through a read-only property. A property calls Get on each read, so a change to the public
 * ModifiedValue shows at the next read and nothing has to be refreshed. The starting value is
 * passed in by the property: 1 for speeds and multipliers, 0 for the chance to avoid melee damage.
 * Only the basic speed has a starting value that can be replaced, through SetBasicSpeedBaseValue.
 */
namespace Game.CharacterLogic;

/// <summary>
/// The character's values that perks, abilities and equipment can change. Each has a base value, factors and summands.
/// </summary>
public sealed class ModificatorsLogic : AbstractLogic
{
    public readonly ModifiedValue basicSpeedMod = new(),
        basicCrouchSpeedMod = new(),
        basicStrafeMod = new(),
        basicCrouchStrafeMod = new(),
        basicTurnSpeedMod = new(),
        accuracyMultMod = new(),
        clipCapacityMultMod = new(),
        fireRateMultMod = new(),
        fireRangeMultMod = new(),
        meleeWeaponDamageMultMod = new(),
        meleeIncomeDamageMultMod = new(),
        meleeAngleMultMod = new(),
        meleeRangeMultMod = new(),
        cameraHeightMultMod = new(),
        aimTimeMultMod = new(),
        avoidMeleeDamageChanceMod = new(),
        runSettingsEnableTimeMultMod = new(),
        staySettingsEnableTimeMultMod = new(),
        crouchSettingsEnableTimeMultMod = new(),
        reloadTimeMultMod = new(),
        bulletDamageMultMod = new(),
        dashCooldownMultMod = new(),
        healthRegenerationMultMod = new(),
        primaryWeaponDamageMultMod = new();

    /// <summary>The effect that replaces the falling body when the character dies.</summary>
    public SceneObject? ragdollSubstituteEffect;

    /// <summary>Additional factors on the spread of weapons, by weapon class.</summary>
    public readonly Dictionary<int, ModifiedValue> accuracyMultsByHeroClass = [];
    public readonly Dictionary<BuffData.Family, bool> permanentBuffImmunity = [];

    /// <summary>
    /// Starts at 1 like the constants below, so BasicSpeed has a starting value even before
    /// SetBasicSpeedBaseValue is called.
    /// </summary>
    private float _basicSpeed = 1;

    public float BasicSpeed => basicSpeedMod.Get(_basicSpeed);
    public float BasicCrouchSpeed => basicCrouchSpeedMod.Get(1);
    public float BasicStrafe => basicStrafeMod.Get(1);
    public float BasicCrouchStrafe => basicCrouchStrafeMod.Get(1);
    public float BasicTurnSpeed => basicTurnSpeedMod.Get(1);
    public float AccuracyMult => accuracyMultMod.Get(1);
    public float ClipCapacityMult => clipCapacityMultMod.Get(1);
    public float FireRateMult => fireRateMultMod.Get(1);
    public float FireRangeMult => fireRangeMultMod.Get(1);
    public float MeleeWeaponDamageMult => meleeWeaponDamageMultMod.Get(1);
    public float MeleeIncomeDamageMult => meleeIncomeDamageMultMod.Get(1);
    public float MeleeAngleMult => meleeAngleMultMod.Get(1);
    public float MeleeRangeMult => meleeRangeMultMod.Get(1);
    public float CameraHeightMult => cameraHeightMultMod.Get(1);
    public float AimTimeMult => aimTimeMultMod.Get(1);
    /// <summary>
    /// Starts from 0 because this is a chance and not a multiplier. Factors alone leave 0
    /// unchanged, so it takes a summand to raise it.
    /// </summary>
    public float AvoidMeleeDamageChance => avoidMeleeDamageChanceMod.Get(0);
    public float RunSettingsEnableTimeMult => runSettingsEnableTimeMultMod.Get(1);
    public float StaySettingsEnableTimeMult => staySettingsEnableTimeMultMod.Get(1);
    public float CrouchSettingsEnableTimeMult => crouchSettingsEnableTimeMultMod.Get(1);
    /// <summary>
    /// ReloadLogic multiplies the reload duration by this, so 0.8 turns 3 seconds into 2.4.
    /// </summary>
    public float ReloadTimeMult => reloadTimeMultMod.Get(1);
    public float BulletDamageMult => bulletDamageMultMod.Get(1);
    public float DashCooldownMult => dashCooldownMultMod.Get(1);
    public float HealthRegenerationMult => healthRegenerationMultMod.Get(1);
    public float PrimaryWeaponDamageMult => primaryWeaponDamageMultMod.Get(1);

    /// <summary>Changes the base speed. Factors that are already applied stay.</summary>
    public void SetBasicSpeedBaseValue(float value)
    {
        // The field and the ModifiedValue are set together, because BasicSpeed passes the field to
        // Get. Setting only one would leave two different bases.
        _basicSpeed = value;
        basicSpeedMod.SetBaseValue(value);
    }
}
