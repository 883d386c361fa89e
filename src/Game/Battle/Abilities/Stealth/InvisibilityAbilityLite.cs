/*
 * Use starts a timed coroutine that raises fire rate and aim speed, hides the owner and cleans up
 * when the level's Duration is over. Meanwhile attacks and input, heard through events hooked up
 * in OnSpawn, show him and set a time in _hideAgainAt, at which UpdateLogic hides him again. Death
 * or entering a controllable ends the ability early through the same cleanup. Clients skip these
 * state changes. The code relies on syncData.isActive being true whenever Invisible is called.
 */
using KNet;

namespace Game;

/// <summary>
/// Makes its owner invisible for some seconds. Attacks and other actions make him visible for a moment.
/// </summary>
public sealed class InvisibilityAbilityLite : AbstractAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Duration = 1;
        public float Cooldown = 1;
        public float Timeout = 1;
        public float FireRateMult = 1;
    }

    [Authored]
    private FxId _invisibleEnableEffect;

    [Authored]
    private float _invisibleEnableEffectTime = 1;

    [Authored]
    private FxId _invisibleDisableEffect;

    [Authored]
    private float _invisibleDisableEffectTime = 1;

    /// <summary>How long the primary weapon takes to aim while the ability is active, in seconds.</summary>
    [Authored]
    private float _aimEnableTime = 0.1f;

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    /// <summary>
    /// Aim times as they were at spawn, before the ability changed them, so cleanup can put them
    /// back. Stances that share one settings object add equal entries, which restore the same
    /// value.
    /// </summary>
    private readonly List<(AimWeaponSettings Settings, float Time)> _usualAimTimes = [];
    private bool _invisible;
    /// <summary>
    /// Infinity means that no hiding is pending, as the time check in UpdateLogic then fails.
    /// </summary>
    private double _hideAgainAt = double.PositiveInfinity;

    public override float Duration => GetCurrentAbilityUpgrade(AbilityUpgrades)?.Duration ?? 0;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    /// <summary>
    /// Collects the aim times to restore and subscribes to the events that interrupt hiding. The
    /// handlers stay subscribed between uses, so they rely on the isActive check in ShowForAMoment.
    /// </summary>
    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        if (owner.weapon.PrimaryWeapon is { } primary)
            foreach (
                AbstractWeaponSettings settings in new[]
                {
                    primary.RunSettings,
                    primary.StaySettings,
                    primary.CrouchSettings,
                }
            )
                if (settings.aimSettings is { } aim)
                    _usualAimTimes.Add((aim, aim.aimEnableTime));
        foreach (
            AbstractWeapon? weapon in new[]
            {
                owner.weapon.PrimaryWeapon,
                owner.weapon.PrimaryWeapon?.MeleeWeapon,
                owner.weapon.SecondaryWeapon,
                owner.weapon.SecondaryWeapon?.MeleeWeapon,
            }
        )
            if (weapon.Exists())
                weapon.makeAttackAction += () => ShowForAMoment(owner);
        owner.input.makeInputAction += () => ShowForAMoment(owner);
        owner.Health.onDeath += _ => DisableInvisibleAbility(owner);
    }

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (!NetworkEnviroment.IsClient && GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
            Run(StayHidden(owner, level));
    }

    private IEnumerator<Wait> StayHidden(Character owner, UpgradeData level)
    {
        owner.modificators.fireRateMultMod.Multiply(this, level.FireRateMult);
        foreach ((AimWeaponSettings settings, _) in _usualAimTimes)
            settings.aimEnableTime = _aimEnableTime;
        // Must precede the call below, since Invisible does nothing while the ability is inactive.
        syncData.isActive = true;
        Invisible(owner, true);
        yield return Wait.Seconds(level.Duration);
        DisableInvisibleAbility(owner);
    }

    /// <summary>
    /// Switches only on a real change, so repeated calls neither replay the effect nor turn
    /// invisibility on or off twice.
    /// </summary>
    private void Invisible(Character owner, bool enable)
    {
        if (!syncData.isActive || _invisible == enable)
            return;
        _invisible = enable;
        if (enable)
        {
            PlayOn(owner, _invisibleEnableEffect, _invisibleEnableEffectTime);
            owner.battleLogic.sync.TurnOnInvisibility(this);
        }
        else
        {
            PlayOn(owner, _invisibleDisableEffect, _invisibleDisableEffectTime);
            owner.battleLogic.sync.TurnOffInvisibility(this);
        }
    }

    private void ShowForAMoment(Character owner)
    {
        if (!syncData.isActive || NetworkEnviroment.IsClient)
            return;
        Invisible(owner, false);
        // Each further action pushes the time back. With a Timeout of 1, actions at 10.0 and 10.6
        // hide the owner again at 11.6, not at 11.0. Without upgrade data, 1 second is used.
        _hideAgainAt = Clock.Now + (GetCurrentAbilityUpgrade(AbilityUpgrades)?.Timeout ?? 1);
    }

    /// <summary>
    /// Undoes what StayHidden set up, and is called when the duration ends, on death and on
    /// entering a controllable.
    /// </summary>
    private void DisableInvisibleAbility(Character owner)
    {
        if (NetworkEnviroment.IsClient)
            return;
        owner.modificators.fireRateMultMod.DropMultiply(this);
        foreach ((AimWeaponSettings settings, float time) in _usualAimTimes)
            settings.aimEnableTime = time;
        // Must come before isActive is cleared, or Invisible would return early and leave the
        // owner hidden.
        Invisible(owner, false);
        _hideAgainAt = double.PositiveInfinity;
        syncData.isActive = false;
    }

    public override void UpdateLogic(Character owner)
    {
        base.UpdateLogic(owner);
        if (NetworkEnviroment.IsClient || !syncData.isActive)
            return;
        if (owner.CurrentControllable != null)
            DisableInvisibleAbility(owner);
        else if (Clock.Now >= _hideAgainAt)
        {
            // Disarms the timer, so the owner is hidden once per interruption.
            _hideAgainAt = double.PositiveInfinity;
            Invisible(owner, true);
        }
    }
}
