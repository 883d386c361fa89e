namespace Game.AI;

/// <summary>Spreads the bots of both sides over the points of a level.</summary>
public abstract class PointAiManager : AiManager
{
    public enum AiHint
    {
        None,
        CapturePoint,
        GuardPointRegion,
        IgnorePointsAndKillEnemies,
    }

    [Pending("gives each bot a hint by its rank at its point")]
    protected override void UpdateLogic() { }
}
