namespace Game.UI;

/// <summary>Turns a car to one side while it is held, for those who steer by buttons.</summary>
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
