namespace Game.UI.GameScreenComponents;

/// <summary>All action buttons of the battle's screen.</summary>
[Pending("holds, places and updates them")]
public sealed partial class ActionButtonsComponent : Component
{
    public ActionButton? SingleAbilityButton => null;
    public ActionButton? FirstAbilityButton => null;
    public ActionButton? SecondAbilityButton => null;
    public ActionButton? ContextButton => null;
    public ActionButton? ExtraContextButton => null;
    public ActionButton? AbilitySuperShotButton => null;
    public WeaponAbilityButton? WeaponAbilityButton => null;
    public ActionButton? CrouchButton => null;
    public ActionButton? DashButton => null;
    public ActionButton? SwitchWeaponButton => null;
    public ActionButton? ReloadButton => null;
    public ActionButton? ControllableAbilityButton => null;
    public ActionButton? ControllableSteerButtonLeft => null;
    public ActionButton? ControllableSteerButtonRight => null;
    public ActionButton? ControllableExitButton => null;
    public ActionButton? SwitchSeatsButton => null;
}
