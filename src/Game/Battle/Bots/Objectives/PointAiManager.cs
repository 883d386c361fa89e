/*
 * Holds two things per bot: its assigned point, chosen when a PointObjectiveContext calls
 * SelectControlPoint, and its hint, which UpdateLogic works out again every few seconds for the
 * registered bots. A hint comes from a settings array, one for held points and one for others,
 * indexed by the bot's rank among its team-mates at the point. The contexts read it through
 * GetHintForCharacterNearPoint and take the delay before repeating it from
 * GetRandomStateUpdateInterval. Assignments are stored both by bot and by point, and both must
 * change together.
 */
namespace Game.AI;

/// <summary>
/// Distributes the bots of both sides over the level's points. By its rank at its point, each bot captures the point,
/// guards the surroundings or hunts.
/// </summary>
public abstract class PointAiManager : AiManager
{
    /// <summary>Squared distance assigned to dead bots.</summary>
    private const float DeadDistance = 5000;

    public enum AiHint
    {
        /// <summary>
        /// In the settings it leaves a rank without a task, which SelectHintByIndex turns into
        /// CapturePoint. No bot is given it, so a context can use it for "no previous hint".
        /// </summary>
        None,
        CapturePoint,
        GuardPointRegion,
        IgnorePointsAndKillEnemies,
    }

    // Tasks for the first, second, … bot of a side at a point.
    private AiHint[] _aiHintsForCapturedPoint = [];
    private AiHint[] _aiHintsForNonCapturedPoint = [];

    private readonly Dictionary<AiHint, Vector2> _stateUpdateIntervals = [];
    /// <summary>
    /// The order in a list is the order of assignment, which GetRank uses. An emptied list stays,
    /// so a point found in _assignedPoints has an entry here.
    /// </summary>
    private readonly Dictionary<ControlPoint, List<AIContext>> _botsAssignedToPoints = [];
    private readonly Dictionary<AIContext, ControlPoint> _assignedPoints = [];
    private readonly Dictionary<AIContext, AiHint> _pointHints = [];
    private readonly AiTimer _nextGuardSetUpdateTime = new();

    protected abstract AIConfig.PointHintSettings Settings { get; }

    public AiHint GetHintForCharacterNearPoint(AIContext context) =>
        _pointHints.GetValueOrDefault(context, AiHint.CapturePoint);

    /// <summary>Seconds until the bot acts on the same hint again.</summary>
    public float GetRandomStateUpdateInterval(AIContext context) =>
        _stateUpdateIntervals.TryGetValue(GetHintForCharacterNearPoint(context), out Vector2 range)
            ? RandomUtils.Next(range.X, range.Y)
            : 1;

    public override void DrawDebugUI(MetaDebug.LinePrinter printer)
    {
        Color old = Overlay.TextColor;
        foreach (AIContext context in RegisteredContexts)
        {
            if (!context.owner.Exists() || context.owner.IsDead)
                continue;
            Overlay.TextColor = context.owner.GetTeamId() == TeamId.GANG ? new(1, 0, 0) : Color.White;
            string name = $"[{context.owner.GetDebugPlayerName()}]";
            if (!_assignedPoints.TryGetValue(context, out ControlPoint? point))
            {
                printer.Print($"{name} has no selected point");
                continue;
            }
            AiHint hint = GetHintForCharacterNearPoint(context);
            bool isOnWay = hint == AiHint.IgnorePointsAndKillEnemies || context.objectiveIsReachable;
            if (!isOnWay)
                Overlay.TextColor = new(1, 1, 0);
            printer.Print($"{name} {hint}: {point.PointType}{(isOnWay ? "" : ", cannot reach")}");
        }
        Overlay.TextColor = old;
    }

    private void InitSettings()
    {
        if (_aiHintsForCapturedPoint.Length > 0)
            return;
        _aiHintsForCapturedPoint = Settings.HintsForCapturedPoint.ToArray();
        _aiHintsForNonCapturedPoint = Settings.HintsForNonCapturedPoint.ToArray();
        foreach (AIConfig.PointUpdateInterval interval in Settings.StateUpdateIntervals)
            _stateUpdateIntervals[interval.Hint] = new(interval.MinTimeSeconds, interval.MaxTimeSeconds);
    }

    protected override void UpdateLogic()
    {
        InitSettings();
        // Hints hold for the whole interval, so bots do not swap tasks each time their distances
        // change.
        if (!_nextGuardSetUpdateTime.IsFinished)
            return;
        _nextGuardSetUpdateTime.Start(RandomUtils.Next(3, 5));
        foreach (AIContext context in RegisteredContexts)
            _pointHints[context] = SelectPointHint(context);
    }

    private AiHint SelectPointHint(AIContext context)
    {
        if (!_assignedPoints.TryGetValue(context, out ControlPoint? point))
            return AiHint.CapturePoint;
        // On a held point the order of assignment decides, so tasks stay stable while bots move;
        // on another point the nearest bots come first. With the hints CapturePoint and
        // GuardPointRegion, rank 0 captures, rank 1 guards, and rank 2 lies beyond the array and
        // captures too.
        bool isHeld = IsControlPointCapturedByAllyTeam(context, point);
        return SelectHintByIndex(
            isHeld ? _aiHintsForCapturedPoint : _aiHintsForNonCapturedPoint,
            GetRank(context, point, !isHeld)
        );
    }

    /// <summary>Bots without a hint of their own enter the point.</summary>
    private static AiHint SelectHintByIndex(AiHint[] hints, int index) =>
        index < hints.Length && hints[index] != AiHint.None ? hints[index] : AiHint.CapturePoint;

    /// <summary>
    /// The number of bots of the same side with precedence at this point: by distance, or by order of assignment.
    /// </summary>
    private int GetRank(AIContext context, ControlPoint point, bool isByDistance)
    {
        int rank = 0;
        bool isBefore = true;
        float own = SqrDistanceToPoint(context, point);
        foreach (AIContext other in _botsAssignedToPoints[point])
        {
            if (other == context)
                isBefore = false;
            else if (other.owner.GetTeamId() == context.owner.GetTeamId())
            {
                // Without distance ranking, each team-mate counts as equally far, so isBefore
                // alone decides. With it, a bot at squared distance 9 and team-mates at 4, 9
                // (listed before it) and 9 (listed after it) gets rank 2. The tie rule keeps two
                // bots from sharing a rank.
                float distance = isByDistance ? SqrDistanceToPoint(other, point) : own;
                if (distance < own || distance == own && isBefore)
                    rank++;
            }
        }
        return rank;
    }

    /// <summary>
    /// The value for dead bots equals a distance of about 70.7, so they rank behind living ones
    /// nearer than that.
    /// </summary>
    private static float SqrDistanceToPoint(AIContext context, ControlPoint point) =>
        context.owner.IsDead
            ? DeadDistance
            : Vector3.DistanceSquared(context.owner.Object.Position, point.Object.Position);

    /// <summary>Assigns the point with the fewest bots of the same side, or lets the bot keep its own.</summary>
    public ControlPoint? SelectControlPoint(
        AIContext context,
        AbstractGameLogic.ControlPointsData pointData,
        bool forcePointSelection
    )
    {
        ControlPoint? previous = _assignedPoints.GetValueOrDefault(context);
        // An unusable point is given up even if no other is left, so that it no longer counts this
        // bot.
        if (previous != null && !pointData.allUsablePoints.Contains(previous))
        {
            ResetPreviouslySelectedPoint(context);
            previous = null;
        }
        if (previous != null && !forcePointSelection)
            return previous;
        ControlPoint? best = null;
        int fewest = int.MaxValue;
        foreach (ControlPoint point in pointData.allUsablePoints)
        {
            int count = GetNumBotsAssignedToPoint(point, context.owner.GetTeamId());
            // Ties go to the earlier point in the list. The bot's old assignment still counts
            // here: alone at A with B empty, a forced choice sees 1 and 0 and moves to B.
            if (count < fewest)
                (best, fewest) = (point, count);
        }
        if (best == null)
            return null;
        // Without this, the bot would stay in the old list and be counted twice.
        ResetPreviouslySelectedPoint(context);
        _assignedPoints[context] = best;
        if (!_botsAssignedToPoints.TryGetValue(best, out List<AIContext>? bots))
            _botsAssignedToPoints[best] = bots = [];
        bots.Add(context);
        return best;
    }

    public void ResetPreviouslySelectedPoint(AIContext context)
    {
        if (_assignedPoints.Remove(context, out ControlPoint? point))
            _botsAssignedToPoints[point].Remove(context);
    }

    public int GetNumBotsAssignedToPoint(ControlPoint point, TeamId team)
    {
        int count = 0;
        // Dead bots count too, and a point that was never assigned gives 0.
        foreach (AIContext context in _botsAssignedToPoints.GetValueOrDefault(point) ?? [])
            if (context.owner.GetTeamId() == team)
                count++;
        return count;
    }
}
