namespace Game.AI;

/// <summary>The objective of one bot in the domination mode.</summary>
public sealed class DominationObjectiveContext : PointObjectiveContext<DominationAiManager>
{
    protected override bool LeavesUselessPoints => false;

    public void UpdateAIObjective(AIContext context, DominationGameLogic mode) =>
        base.UpdateAIObjective(context, mode);
}
