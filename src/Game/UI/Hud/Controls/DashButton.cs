namespace Game.UI;

public sealed class DashButton : ActionButton
{
    public override void UpdateState(Character target, bool immediately)
    {
        base.UpdateState(target, immediately);
        _icon.Sprite = UIConfig.Instance.dash;
        SetActive(!_shouldHide && !target.CurrentControllable.Exists());
        AbstractAbility? dash = target.dash.OrNull()?.Ability.OrNull();
        bool isWaiting = dash != null && (BattleManager.IsTutorial || dash.syncData.hasCooldown);
        ShowProgress(isWaiting ? dash!.CurrentCooldown : 1);
        if (Enabled)
            UpdateColor(isWaiting, isWaiting);
    }
}
