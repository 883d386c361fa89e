namespace Game;

/// <summary>Moves its points on, step by step.</summary>
public sealed class DominationPointsGroup : Component
{
    [Authored]
    private DominationPoint[] _dominationPoints = [];

    protected override void OnStep()
    {
        if (KNet.NetworkEnviroment.IsClient)
            return;
        foreach (DominationPoint point in _dominationPoints)
            if (point.Exists())
                point.UpdateState();
    }
}
