namespace Game.UI;

/// <summary>Activates the ability of the vehicle or gun.</summary>
public sealed class ControllableAbilityButton : ActionButton
{
    private const float Ready = 0.99f;

    public override void UpdateState(Character target, bool immediately)
    {
        base.UpdateState(target, immediately);
        Controllable? seat = target.CurrentControllable.OrNull();
        if (seat != null)
            _icon.Sprite = seat.ActionButtonIcon;
        SetActive(seat != null && !_shouldHide && _icon.Sprite.Exists());
        float progress = seat?.GetActionButtonProgress() ?? 1;
        bool isWaiting = progress < Ready;
        ShowProgress(isWaiting ? progress : 1);
        if (Enabled)
            UpdateColor(isWaiting, isWaiting);
    }
}
