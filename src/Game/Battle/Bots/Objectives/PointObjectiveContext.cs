/*
 * Moves one bot according to the hints of its coordinator. The first update joins the mode's
 * coordinator, or installs one. An update then either acts on the hint for the current point or,
 * without a usable point, asks SelectControlPoint for one and walks to its centre, so acting
 * begins on the update after the choice. A new character or a changed death count starts a new
 * life, which drops the point and forces a fresh choice. The time getters read two separate start
 * times, which the reset methods set.
 */
using AiHint = Game.AI.PointAiManager.AiHint;
using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>Translates the task from a point coordinator into a bot's objective.</summary>
public abstract class PointObjectiveContext<T>
    where T : PointAiManager, new()
{
    // Fractions of the point's half width.
    private const float Inside = 0.8f;
    private const float NearestOutside = 1.1f;
    private const float FarthestOutside = 2.75f;

    private readonly AiTimer _nextStateUpdateTimestamp = new();
    private T? _aiManager;
    private ControlPoint? _selectedPoint;
    /// <summary>
    /// None after a new life, so that Act does not wait for the old interval.
    /// </summary>
    private AiHint _previousHint;

    // The character and life for which the point was chosen.
    private Character? _lastCharacterUsed;
    private int _numDeaths;

    // Real time from which the two durations at the point are counted.
    private float _timeWhenCapturePointSelected;
    private float _timeWhenCapturePointThinkTimeSet;

    /// <summary>Whether a bot leaves a point that is no longer useful.</summary>
    protected abstract bool LeavesUselessPoints { get; }

    /// <summary>Filter for points worth going to; null for the mode's default.</summary>
    protected virtual AbstractGameLogic.IsUsablePointDelegate? UsablePoints => null;

    protected void UpdateAIObjective(AIContext context, AbstractGameLogic mode)
    {
        if (_aiManager == null)
        {
            // A manager of another type is replaced, and the bots that follow find the new one and
            // share it.
            if (mode.AIManager is not T manager)
                mode.SetAIManager(manager = new());
            _aiManager = manager;
            _aiManager.RegisterContext(context);
            context.ignoreScanRadiusWhenMovingToObjective = true;
        }
        bool isNewLife = !HasSameDeathCount(context);
        if (isNewLife)
        {
            (_lastCharacterUsed, _numDeaths) = (context.owner, context.owner.NumDeaths);
            _selectedPoint = null;
            _previousHint = AiHint.None;
            context.useDirectPathToObjective = false;
        }
        AbstractGameLogic.ControlPointsData data = mode.GetDataForControlPoints(
            NavigationManager.Instance.GetControlPoints(),
            context,
            UsablePoints
        );
        // Where useless points are not left, the bot keeps its point until it dies or the point is
        // gone, even if the list no longer has it.
        bool hasPoint =
            _selectedPoint.Exists()
            && (!LeavesUselessPoints || data.allUsablePoints.Contains(_selectedPoint));
        if (hasPoint)
        {
            Act(context, _selectedPoint!);
            return;
        }
        // Outside a new life, the coordinator may return the point that it already holds for the
        // bot.
        _selectedPoint = _aiManager.SelectControlPoint(context, data, isNewLife);
        if (_selectedPoint == null)
            BotBehaviour.ClearObjective(context);
        else
            BotBehaviour.GoToPoint(context, _selectedPoint.Object.Position);
    }

    /// <summary>Seconds on the selected point; they begin anew while the bot is outside.</summary>
    public float GetTimeSpentOnSelectedPoint() => GetTimeInside(ref _timeWhenCapturePointSelected);

    public float GetThinkTimeOnSelectedPoint() => GetTimeInside(ref _timeWhenCapturePointThinkTimeSet);

    /// <summary>Also counts while the bot is outside.</summary>
    public float GetThinkTimeOnSelectedPointUnchecked() =>
        _selectedPoint.Exists() ? (float)Clock.Real - _timeWhenCapturePointThinkTimeSet : 0;

    public void ResetPointThinkTime() => _timeWhenCapturePointThinkTimeSet = (float)Clock.Real;

    public void ResetTimeSpentOnPoint() => _timeWhenCapturePointSelected = (float)Clock.Real;

    private float GetTimeInside(ref float since)
    {
        if (!_selectedPoint.Exists())
            return 0;
        // Reading the time has a side effect: outside the point, the start moves to now. With a
        // start at 100 and a call at 104, a bot inside gets 4; a bot outside gets 0 and counts
        // from 104. A stay outside between two calls goes unnoticed.
        if (_lastCharacterUsed.Exists() && !_selectedPoint.Entrance.IsInside(_lastCharacterUsed))
            since = (float)Clock.Real;
        return (float)Clock.Real - since;
    }

    /// <summary>
    /// The character is compared as well, since another one may have the same number of deaths.
    /// </summary>
    private bool HasSameDeathCount(AIContext context) =>
        _lastCharacterUsed == context.owner && _numDeaths == context.owner.NumDeaths;

    /// <summary>Acts on the hint. The same hint is only repeated after an interval.</summary>
    private void Act(AIContext context, ControlPoint point)
    {
        AiHint hint = _aiManager!.GetHintForCharacterNearPoint(context);
        // A changed hint acts at once; a repeated one waits for the interval and then draws a new
        // spot.
        if (hint == _previousHint && !_nextStateUpdateTimestamp.IsFinished)
            return;
        _nextStateUpdateTimestamp.Start(_aiManager.GetRandomStateUpdateInterval(context));
        _previousHint = hint;
        context.useDirectPathToObjective = hint == AiHint.CapturePoint;
        // The point stays selected, so a later hint can send the bot back to it.
        if (hint == AiHint.IgnorePointsAndKillEnemies)
            context.objectiveIsActive = context.objectiveIsReachable = false;
        else
            BotBehaviour.GoToPoint(
                context,
                hint == AiHint.GuardPointRegion
                    ? GetReachablePointOutsideControlPoint(point)
                    : GetPointInsideControlPoint(point)
            );
    }

    private static Vector3 GetPointInsideControlPoint(ControlPoint point)
    {
        float radius = Inside * point.GetRadius();
        Vector3 spot = default;
        for (int tries = 3; tries > 0 && !PickFreeSpot(point, radius, out spot); tries--) { }
        // If three draws fail, the last spot is returned although it failed the test, so the bot
        // still heads for the point.
        return spot;
    }

    private static Vector3 GetReachablePointOutsideControlPoint(ControlPoint point)
    {
        float half = point.GetRadius();
        for (int tries = 5; tries > 0; tries--)
            if (
                PickFreeSpot(
                    point,
                    half * RandomUtils.Next(NearestOutside, FarthestOutside),
                    out Vector3 spot
                )
            )
                return spot;
        return GetPointInsideControlPoint(point);
    }

    private static bool PickFreeSpot(ControlPoint point, float radius, out Vector3 spot)
    {
        Vector2 offset = Rng.Free.InDisc() * radius;
        spot = point.Object.Position + new Vector3(offset.X, 0, offset.Y);
        Node? node = Grid.Instance.FindNode(spot, Grid.SearchMode.Default);
        // The node found may lie elsewhere, so a spot counts as free only if its node is less than
        // one grid size away.
        return node != null && NavigationManager.GroundDistance(node.position, spot) < Grid.Instance.GridSize;
    }
}
