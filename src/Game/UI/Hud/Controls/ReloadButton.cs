namespace Game.UI;

public sealed class ReloadButton : ActionButton
{
    public override void UpdateState(Character target, bool immediately)
    {
        base.UpdateState(target, immediately);
        _icon.Sprite = UIConfig.Instance.reload;
        AbstractWeapon? weapon = target.weapon.ActiveWeapon.OrNull();
        ReloadLogic? reload = target.reload.OrNull();
        bool isReloading = reload is { sync.isReloading: true };
        ShowProgress(isReloading ? reload!.Progress : 1);
        SetActive(!IsSpectator && CanReload(target, weapon));
        if (Enabled)
            UpdateColor(isReloading || weapon!.syncData.clipCapacity == weapon.ClipCapacity, isReloading);
    }

    private bool CanReload(Character target, AbstractWeapon? weapon)
    {
        if (_shouldHide || weapon == null || weapon.syncData.clipCapacity == -1 || weapon.ClipCapacity == -1)
            return false;
        Controllable? seat = target.CurrentControllable.OrNull();
        return seat == null || !seat.HideReloadButton && seat.CanUseWeapon(target.weapon.CurrentFireWeapon);
    }
}
