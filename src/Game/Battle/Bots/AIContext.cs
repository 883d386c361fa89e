namespace Game.AI;

/// <summary>What a bot knows.</summary>
public sealed class AIContext
{
    public Character owner = null!;

    /// <summary>Who carries the mode's item.</summary>
    public AITarget? bagCarier;

    /// <summary>The mode's own state of this bot.</summary>
    public object? objectiveContext;
    public AbstractGameLogic.ControlPointsData? controlPointData;
    public bool objectiveIsActive;
    public Vector3 objectivePosition;
    public bool objectiveIsReachable;
}
