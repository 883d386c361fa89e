namespace Game.UI;

public sealed class SwitchWeaponButton : ActionButton
{
    public override void UpdateState(Character target, bool immediately)
    {
        base.UpdateState(target, immediately);
        _icon.Sprite = UIConfig.Instance.switchWeapons;
        SetActive(!_shouldHide && !target.CurrentControllable.Exists() && !IsSpectator && IsLevelReached);
        if (Enabled)
            UpdateColor(BattleManager.IsTutorial || !target.weapon.PrimaryWeapon.Exists(), false);
    }

    /// <summary>Whether the player has reached the level for a second weapon.</summary>
    internal static bool IsLevelReached =>
        PlayerProgressionConfig.Instance is { } progression
        && progression.GetLevel(Account.Instance.Experience) >= progression.MinLevelForSwitchButton;
}
