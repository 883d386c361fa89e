namespace Game.AI;

/// <summary>The plain bot. It also keeps the switch that freezes all bots.</summary>
public sealed class DefaultBehaviour : AbstractBehaviour
{
    /// <summary>Developers can freeze all bots but one.</summary>
    public static bool IsAiDisabled { get; private set; }
    public static UtilityAIBehaviour? BehaviourToAllowWhileDisabled { get; set; }

    public static void ToggleDisableAI() => IsAiDisabled = !IsAiDisabled;

    [Pending("moves between the objectives of the mode, attacking who comes near")]
    public override void UpdateLogic() { }
}
