namespace Game.AI;

/// <summary>Where one bot of the mode is heading.</summary>
public sealed class ScavengingObjectiveContext
{
    [Pending("sets the bot's objective")]
    public void UpdateAIObjective(AIContext context, ScavengingGameLogic mode) { }
}
