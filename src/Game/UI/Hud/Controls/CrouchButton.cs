namespace Game.UI;

public sealed class CrouchButton : ActionButton
{
    [Authored]
    private Sprite? _crouchSprite;

    [Authored]
    private Sprite? _unCrouchSprite;

    public override void UpdateState(Character target, bool immediately)
    {
        base.UpdateState(target, immediately);
        _icon.Sprite = target.movement.sync.isCrouching ? _unCrouchSprite : _crouchSprite;
        SetActive(!_shouldHide && !target.CurrentControllable.Exists() && !IsSpectator);
    }
}
