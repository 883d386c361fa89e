/*
 * Prepares a set of neutral points and then steps them. OnWake makes sure that their letters
 * differ, OnStart clears their state and OnStep updates them, except on clients.
 */
namespace Game;

/// <summary>Updates its points in each physics step.</summary>
public sealed class NeutralPointsGroup : Component
{
    [Authored]
    private NeutralPoint[] _neutralPoints = [];

    protected override void OnWake()
    {
        NeutralPoint[] points = Array.FindAll(_neutralPoints, p => p.Exists());
        // Missing entries count towards the length, so one of them is enough to have the letters
        // reassigned in array order.
        if (points.DistinctBy(p => p.PointType).Count() == _neutralPoints.Length)
            return;
        Logger.LogError(
            "NeuralPointsGroup: Neutral point types aren't configured (or some points in list are null), auto-setting point types"
        );
        for (int i = 0; i < points.Length; i++)
            points[i].OverridePointType((ControlPointType)i);
    }

    protected override void OnStart()
    {
        // The default record means captured by no one, with both progress values at 0.
        foreach (NeutralPoint point in _neutralPoints)
            if (point.Exists())
                point.syncNeutralData = default;
    }

    protected override void OnStep()
    {
        if (KNet.NetworkEnviroment.IsClient)
            return;
        foreach (NeutralPoint point in _neutralPoints)
            if (point.Exists())
                point.UpdateState();
    }
}
