namespace Game.UI;

/// <summary>Switches to the other seat while it is free.</summary>
public sealed class ControllableSwitchSeatsButton : ActionButton
{
    public override void UpdateState(Character target, bool immediately)
    {
        base.UpdateState(target, immediately);
        Controllable? seat = target.CurrentControllable.OrNull();
        SetActive(
            target.IsInsideVehicle()
                && !_shouldHide
                && seat is { HasSwitchableEntrance: true }
                && !seat.SwitchableEntrance!.Controllable.IsTaken
                && seat.Health.OrNull() is not { IsDead: true }
        );
        if (!Enabled)
            return;
        UIConfig config = UIConfig.Instance;
        _icon.Sprite = GameplayConfig.Instance.IsControllableDriverSeat(seat!.Type)
            ? config.switchToPassenger
            : config.switchToDriver;
        UpdateColor(seat.SwitchableEntrance!.Controllable.IsTooFast, false);
    }
}
