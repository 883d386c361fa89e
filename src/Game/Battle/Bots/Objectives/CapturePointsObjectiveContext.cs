namespace Game.AI;

/// <summary>The objective of one bot in the capture-points mode.</summary>
public sealed class CapturePointsObjectiveContext : PointObjectiveContext<CapturePointsAiManager>
{
    protected override bool LeavesUselessPoints => true;
    protected override AbstractGameLogic.IsUsablePointDelegate? UsablePoints => IsUsablePoint;

    public void UpdateAIObjective(AIContext context, CapturePointsGameLogic mode) =>
        base.UpdateAIObjective(context, mode);

    /// <summary>The first main point that is unlocked, otherwise any point that can still change hands.</summary>
    private static bool IsUsablePoint(
        IReadOnlyList<NavigationManager.ObjectivePoint> allPoints,
        AIContext context,
        ControlPoint point
    )
    {
        for (int i = 0; i < allPoints.Count; i++)
            if (allPoints[i].ControlPoint is { IsSecondaryPoint: false, IsCapturingLocked: false } open)
                return open == point;
        return !point.IsCapturingLocked
            && (point.syncData.state != ControlPoint.State.Activated || point.CanBeUnCaptured);
    }
}
