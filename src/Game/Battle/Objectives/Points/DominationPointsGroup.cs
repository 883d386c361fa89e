/*
 * Steps the domination points in array order, skipping missing ones; clients leave the state
 * alone.
 */
namespace Game;

/// <summary>Updates its points in each physics step.</summary>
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
