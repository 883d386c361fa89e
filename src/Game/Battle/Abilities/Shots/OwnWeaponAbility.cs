using KNet;

namespace Game;

/// <summary>
/// An ability that uses one of the owner's own weapons: switches to it, lets the subclass shoot, and restores
/// everything, even if the owner dies meanwhile. It waits in physics steps and not in frames, so that the result
/// doesn't depend on the frame rate.
/// </summary>
public abstract class OwnWeaponAbility : AbstractAbility
{
    [Authored]
    protected bool _useSecondaryWeapon;

    private AbstractWeapon? _weapon;
    private bool _switchesAfterwards;
    private bool _wasEmpty;

    protected virtual float MinRaiseTime => 0;

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        owner.Health.onDeath += _ => Finish(owner);
        owner.OnPlayerSpawn += Finish;
    }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        AbstractWeapon? weapon = GetWeapon(owner);
        if (NetworkEnviroment.IsClient || !weapon.Exists())
            return;
        _weapon = weapon;
        Run(UseWeapon(owner, weapon));
    }

    protected AbstractWeapon? GetWeapon(Character owner) =>
        (_useSecondaryWeapon ? owner.weapon.SecondaryWeapon : owner.weapon.PrimaryWeapon).OrNull();

    /// <summary>Implements the ability. Called when the owner holds the weapon.</summary>
    protected abstract IEnumerator<Wait> Shoot(Character owner, AbstractWeapon weapon);

    /// <summary>Reverts what <see cref="Shoot"/> has changed. Also called if the owner dies before it ends.</summary>
    protected virtual void Undo(Character owner, AbstractWeapon weapon) { }

    private IEnumerator<Wait> UseWeapon(Character owner, AbstractWeapon weapon)
    {
        syncData.isActive = true;
        yield return Wait.For(TakeWeapon(owner, weapon));
        AllowFiringWhenEmpty(weapon);
        yield return Wait.For(Shoot(owner, weapon));
        // The last shot is sent with the weapon's state in the next step, and clients show it accordingly.
        yield return Wait.Step;
        Finish(owner);
        if (_switchesAfterwards && owner.weapon.ActiveWeapon == weapon)
            owner.weapon.ShouldChangeWeapon = true;
    }

    /// <summary>Switches to the weapon, and waits until that is done or three seconds have passed.</summary>
    private IEnumerator<Wait> TakeWeapon(Character owner, AbstractWeapon weapon)
    {
        bool isOther = owner.weapon.ActiveWeapon != weapon;
        // If the owner has just requested a switch himself, it follows after the ability.
        _switchesAfterwards = owner.weapon.NextWeapon != weapon;
        owner.weapon.ShouldChangeWeapon = false;
        int isChanging = owner.animatorLogic.isChangingWeaponParam.Id;
        for (float left = 3; left > 0 && IsSwitching(); left -= Clock.Delta)
        {
            owner.weapon.ShouldChangeWeapon = owner.weapon.ActiveWeapon != weapon;
            yield return Wait.Step;
        }

        bool IsSwitching() =>
            owner.weapon.ActiveWeapon != weapon || isOther && owner.Animator.GetBool(isChanging);
    }

    protected IEnumerator<Wait> Raise(Character owner, AbstractWeapon weapon)
    {
        const float usual = 0.3f;
        float full = MathF.Max(
            MinRaiseTime,
            weapon.GetSettings(owner)?.aimSettings.OrNull()?.aimEnableTime ?? usual
        );
        for (float time = 0; time < full; time += Clock.Delta)
        {
            owner.weapon.SetAimFactorOverride(time / full, true);
            yield return Wait.Step;
        }
        owner.weapon.SetAimFactorOverride(1, true);
    }

    /// <summary>Gives an empty weapon unlimited ammunition (-1) until the ability ends.</summary>
    private void AllowFiringWhenEmpty(AbstractWeapon weapon)
    {
        _wasEmpty = weapon.syncData.clipCapacity == 0;
        if (_wasEmpty)
            weapon.syncData.clipCapacity = -1;
    }

    protected void MultiplyDamage(Character owner, float factor) =>
        owner.modificators.bulletDamageMultMod.Multiply(this, factor);

    private void Finish(Character owner)
    {
        if (NetworkEnviroment.IsClient || !_weapon.Exists())
            return;
        AbstractWeapon weapon = _weapon;
        _weapon = null;
        syncData.isActive = false;
        owner.weapon.SetAimFactorOverride(0, false);
        owner.modificators.bulletDamageMultMod.DropAllMods(this);
        weapon.syncData.superShotActive = false;
        if (_wasEmpty && weapon.syncData.clipCapacity == -1)
            weapon.syncData.clipCapacity = 0;
        _wasEmpty = false;
        Undo(owner, weapon);
    }
}
