namespace Game.AI;

/// <summary>Where one bot is heading while points pay whoever holds them.</summary>
public sealed class DominationObjectiveContext : PointObjectiveContext<DominationAiManager>
{
    protected override bool LeavesUselessPoints => false;

    public void UpdateAIObjective(AIContext context, DominationGameLogic mode) =>
        base.UpdateAIObjective(context, mode);
}
