using KNet;

namespace Game;

/// <summary>A tank's turret: firing applies recoil to the tank, and the gunner has an additional weapon.</summary>
public sealed class TankGun : MachineGun
{
    [Authored]
    private AbstractWeapon? _supportWeapon;

    [Authored]
    private WeaponId _supportWeaponId;

    [Authored]
    private float _recoilPower = 100000;

    [Authored]
    private PushKind _recoilForceMode;

    /// <summary>Defaults to the vehicle's body.</summary>
    [Authored]
    private Body? _applyRecoilTo;

    public bool hasntRecoilBody => !_applyRecoilTo.Exists();

    protected override void OnWake()
    {
        base.OnWake();
        _supportWeapon.OrNull()?.Mount = this;
        if (!NetworkEnviroment.IsServer && _supportWeapon.Exists())
            _supportWeapon.SetupWeapon(_supportWeaponId);
    }

    protected override void OnStart()
    {
        base.OnStart();
        (_tankGun as MissileWeapon)?.SetupMissileWeapon(null!, null);
    }

    public override bool CanUseWeapon(AbstractWeapon? weapon) =>
        base.CanUseWeapon(weapon) || _supportWeapon.Exists() && weapon == _supportWeapon;

    public override void OnEnterStarted(Character character, ControllableEntrance entrance)
    {
        base.OnEnterStarted(character, entrance);
        Use(_supportWeapon, character);
    }

    public override void OnExitFinished()
    {
        Release(_supportWeapon);
        base.OnExitFinished();
    }

    public override void OnCharacterDeath()
    {
        Release(_supportWeapon);
        base.OnCharacterDeath();
    }

    public override void ApplyActionInput(PlayerActionInput input)
    {
        base.ApplyActionInput(input);
        if (!input.firstAbilityButton || !IsBurstNew)
            return;
        if (hasntRecoilBody)
            _applyRecoilTo = ConnectedVehicle.OrNull()?.Controller.OrNull()?.Rigidbody;
        _applyRecoilTo.OrNull()?.Push(-Object.Forward * _recoilPower, _recoilForceMode);
    }
}
