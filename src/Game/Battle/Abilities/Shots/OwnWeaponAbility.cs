using KNet;

namespace Game;

/// <summary>
/// Does something special with a gun that its owner carries anyway: takes it into the hand, raises it, lets the kind go
/// on, and puts everything back, also when the owner falls midway. It waits in physics steps, never in frames, so that it
/// does the same at every frame rate.
/// </summary>
public abstract class OwnWeaponAbility : AbstractAbility
{
    [Authored]
    protected bool _useSecondaryWeapon;

    private AbstractWeapon? _weapon;
    private bool _isChanged;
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
        Run(Act(owner, weapon));
    }

    protected AbstractWeapon? GetWeapon(Character owner) =>
        (_useSecondaryWeapon ? owner.weapon.SecondaryWeapon : owner.weapon.PrimaryWeapon).OrNull();

    /// <summary>What the kind does with the weapon in hand.</summary>
    protected abstract IEnumerator<Wait> Shoot(Character owner, AbstractWeapon weapon);

    /// <summary>Takes back all that <see cref="Shoot"/> changed.</summary>
    protected virtual void Undo(Character owner, AbstractWeapon weapon) { }

    private IEnumerator<Wait> Act(Character owner, AbstractWeapon weapon)
    {
        syncData.isActive = true;
        yield return Wait.For(TakeWeapon(owner, weapon));
        LendBullets(weapon);
        yield return Wait.For(Shoot(owner, weapon));
        Finish(owner);
        if (_isChanged && owner.weapon.ActiveWeapon == weapon)
            owner.weapon.ShouldChangeWeapon = true;
    }

    /// <summary>Asks for the swap until it has happened; a swap that never comes doesn't hold the ability up.</summary>
    private IEnumerator<Wait> TakeWeapon(Character owner, AbstractWeapon weapon)
    {
        _isChanged = owner.weapon.ActiveWeapon != weapon;
        int isChanging = owner.animatorLogic.isChangingWeaponParam.Id;
        for (float left = 3; left > 0 && IsOnTheWay(); left -= Clock.Delta)
        {
            owner.weapon.ShouldChangeWeapon = owner.weapon.ActiveWeapon != weapon;
            yield return Wait.Step;
        }

        bool IsOnTheWay() =>
            owner.weapon.ActiveWeapon != weapon || _isChanged && owner.Animator.GetBool(isChanging);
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

    /// <summary>An empty gun fires until the ability is over.</summary>
    private void LendBullets(AbstractWeapon weapon)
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
