namespace Game;

/// <summary>Type of button input, for the battle's event log.</summary>
public enum PlayerActionInputType
{
    Action,
    Context,
    Crouch,
    Dash,
    Reload,
    Switch,
    ControllableAbility,
}
