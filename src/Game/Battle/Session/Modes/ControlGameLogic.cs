using Game.AI;

namespace Game;

/// <summary>The attackers win by capturing any one point.</summary>
public sealed class ControlGameLogic : AttackGameLogic
{
    private static readonly Comparison<NavigationPoint> MostContested = static (a, b) =>
        b.Tension.CompareTo(a.Tension);

    /// <summary>The point where attackers without a task gather.</summary>
    private NavigationManager.ObjectivePoint? _objectivePoint;

    /// <summary>Battle time at which the gathering point changes.</summary>
    private int _nextControlPointsUpdateTime;

    protected override ControlPoint[] DecidingPoints => controlPoints;

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Control;

    /// <summary>Kills don't give score in this mode.</summary>
    public override void OnPlayerDeath(
        BattleManager.Player player,
        Character? killer,
        BattleManager.Player? killerPlayer
    ) { }

    /// <summary>
    /// Sends a bot to the point under attack, otherwise to where the teams meet. Attackers without a fight gather at a
    /// point.
    /// </summary>
    public override void UpdateAIObjective(AIContext context)
    {
        NavigationManager navigation = NavigationManager.Instance;
        NavigationManager.ObjectivePoint[] points = navigation.GetControlPoints();
        int busy = navigation.Settings.ControlSettings.maxNumberOfBotsOnPoints;
        NavigationManager.ObjectivePoint? attacked = null;
        bool isOnPoint = false;
        int attackers = 0;
        foreach (NavigationManager.ObjectivePoint point in points)
        {
            if (!point.objectivePoint.ControlPoint.Exists())
                continue;
            if (point.ControlPoint.syncData.state == ControlPoint.State.CapturedByAttackers)
            {
                attacked = point;
                break;
            }
            isOnPoint |= point.ControlPoint.Entrance.IsInside(context.owner);
            attackers += point.ControlPoint.Entrance.AttackersInside;
        }

        bool isAttacker = context.owner.GetTeamId() == TeamId.GANG;
        NavigationManager.ObjectivePoint? inside = null;
        if (attacked != null && !isAttacker && attacked.ControlPoint.Entrance.DefendersInside <= busy)
            inside = attacked;
        else if (attacked == null && isAttacker && points.Length > 0 && (isOnPoint || attackers < busy))
            inside = ChooseGathering(points, navigation);

        context.objectiveIsActive = true;
        if (
            GetObjective<ControlObjectiveContext>(context)
                .ShouldSelectOtherPlace(context, inside ?? attacked, inside != null)
        )
            context.objectivePosition =
                inside != null
                    ? SomewhereIn(inside)
                    : BotBehaviour.FindPlaceNear(SomewhereContested(attacked));
        context.AutoSetObjectiveReachable();
    }

    /// <summary>A contested position near one point, or anywhere in the level.</summary>
    private static Vector3 SomewhereContested(NavigationManager.ObjectivePoint? near)
    {
        if (near == null)
            return AiPointSet.GetFallbackPoint();
        ArraySegment<NavigationPoint> contested = NavigationManager.GetSortedPoints(
            near.closePoints,
            BotBehaviour.GetNumHighTensionPoints(),
            MostContested
        );
        return contested.Count > 0 ? contested[RandomUtils.Next(contested.Count)].Position : near.Position;
    }

    private NavigationManager.ObjectivePoint ChooseGathering(
        NavigationManager.ObjectivePoint[] points,
        NavigationManager navigation
    )
    {
        if (_objectivePoint != null && Now <= _nextControlPointsUpdateTime)
            return _objectivePoint;
        AIConfig.ControlNavSettings settings = navigation.Settings.ControlSettings;
        _nextControlPointsUpdateTime =
            Now + (int)RandomUtils.Next(settings.minUpdateMs, settings.maxUpdateMs) * 1000;
        return _objectivePoint = RandomUtils.PickRandom(points);
    }

    private static Vector3 SomewhereIn(NavigationManager.ObjectivePoint point)
    {
        float radius = point.objectivePoint.ControlPoint.Exists() ? point.ControlPoint.GetRadius() : 0;
        Vector2 offset = Rng.Free.InDisc() * radius;
        return point.Position + new Vector3(offset.X, 0, offset.Y);
    }
}
