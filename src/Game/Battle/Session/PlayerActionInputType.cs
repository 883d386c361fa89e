namespace Game;

/// <summary>What a player did with a button, for the battle's history.</summary>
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
