/*
 * Drives the capture logic of a set of points and, in the control mode, keeps the others closed
 * while GANG holds one. OnWake settles the mode and the letters, and subscribes to physics steps
 * except on clients. Each step then runs UpdateState on the points and lets SwitchOthers close or
 * reopen the rest.
 */
using KNet;

namespace Game;

/// <summary>
/// Updates its points in each physics step. In the control mode only one point can be captured at a time.
/// </summary>
public sealed class ControlPointsGroup : FastBehaviour
{
    [Authored]
    private ControlPoint[] _controlPoints = [];

    private bool _useNonDefaultControlPointUpdate;

    public ControlPoint[] GetControlPoints() => _controlPoints;

    protected override void OnWake()
    {
        base.OnWake();
        if (!NetworkEnviroment.IsClient)
            AddEvent(EventType.OnFixedUpdate);
        // Without a ControlGameLogic in the scene the left side is null, which also differs from
        // Control, so the points run independently.
        _useNonDefaultControlPointUpdate =
            Scenes.Find<ControlGameLogic>()?.GetExpectedMissionType() != LevelData.MissionType.Control;
        CheckLetters();
    }

    private void CheckLetters()
    {
        ControlPoint[] points = Array.FindAll(_controlPoints, p => p.Exists());
        // Compared with the full array length, so a missing entry fails as a repeated letter does:
        // A, A, B gives 2 against 3, and the points become A, B, C.
        if (points.DistinctBy(p => p.PointType).Count() == _controlPoints.Length)
            return;
        Logger.LogError(
            "ControlPointsGroup: Control point types aren't configured (or some points in list are null), auto-setting point types"
        );
        for (int i = 0; i < points.Length; i++)
            points[i].OverridePointType((ControlPointType)i);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        ControlPoint? taken = null;
        foreach (ControlPoint point in _controlPoints)
        {
            if (!point.Exists())
                continue;
            point.UpdateState();
            if (_useNonDefaultControlPointUpdate)
                continue;
            if (
                point.syncData.state is ControlPoint.State.CapturedByAttackers or ControlPoint.State.Activated
            )
            {
                taken = point;
                // Points later in the array get no update in this step; SwitchOthers then makes
                // them inactive.
                break;
            }
        }
        if (!_useNonDefaultControlPointUpdate)
            SwitchOthers(taken);
    }

    /// <summary>
    /// When no point is held by GANG, inactive ones get a default record: held by SWAT with an
    /// empty bar, even if they started neutral.
    /// </summary>
    private void SwitchOthers(ControlPoint? taken)
    {
        foreach (ControlPoint point in _controlPoints)
            if (!point.Exists() || point == taken)
                continue;
            else if (taken != null)
                point.syncData.state = ControlPoint.State.Inactive;
            else if (point.syncData.state == ControlPoint.State.Inactive)
                point.syncData = default;
    }
}
