namespace Game.UI2;

/// <summary>Shows that there is new equipment.</summary>
public sealed class EquipmentNotification : AlertAction
{
    private static bool _newEquipment;

    static EquipmentNotification() => App.Resetting += () => _newEquipment = false;

    [Authored]
    private ButtonComponent _buttonComponent = null!;

    public static void NewEquipmentNotify(bool isNew) => _newEquipment = isNew;

    public override void UpdateNotification() =>
        _buttonComponent.SetType(
            _newEquipment && TutorialConfig.IsMetaTutorialFinished
                ? ButtonComponent.ButtonType.Alerted
                : ButtonComponent.ButtonType.Enabled
        );
}
