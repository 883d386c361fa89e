/*
 * Adds to the base button the icon for changing weapons and the rule that it is hidden from
 * spectators and while the target is controlling something else.
 */
namespace Game.UI;

public sealed class SwitchWeaponButton : ActionButton
{
    public override void UpdateState(Character target, bool immediately)
    {
        base.UpdateState(target, immediately);
        _icon.Sprite = UIConfig.Instance.switchWeapons;
        SetActive(!_shouldHide && !target.CurrentControllable.Exists() && !IsSpectator && IsLevelReached);
        // The colour is left alone while the button is disabled.
        if (Enabled)
            UpdateColor(BattleManager.IsTutorial || !target.weapon.PrimaryWeapon.Exists(), false);
    }

    /// <summary>Of the player, for a second weapon.</summary>
    [Pending("asks the account's level when a server is there")]
    internal static bool IsLevelReached => true;
}
