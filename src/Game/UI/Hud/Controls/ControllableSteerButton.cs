namespace Game.UI;

/// <summary>Steers a car to one side while held, for the control mode with buttons.</summary>
public sealed class ControllableSteerButton : ActionButton
{
    public override void UpdateState(Character target, bool immediately)
    {
        base.UpdateState(target, immediately);
        SetActive(
            target.IsInsideVehicle()
                && LocalSettings.Instance.AlternativeCarControls
                && GameplayConfig.Instance.IsControllableDriverSeat(target.ControllableType)
        );
    }
}
