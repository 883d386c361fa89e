namespace Game.AI;

/// <summary>What the money case means for one bot.</summary>
public sealed class DeathmatchBagObjectiveContext
{
    [Pending("sets the bot's objective")]
    public void UpdateAIObjective(AIContext context, DeathmatchGameLogic mode) { }
}
