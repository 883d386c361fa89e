using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>
/// Sends a bot to the first zone that its side hasn't overstaffed, and from position to position inside it.
/// </summary>
public sealed class ZoneControlObjectiveContext
{
    /// <summary>A zone accepts another bot while its side outnumbers the enemies there by at most this many.</summary>
    private const int MaxSurplus = 2;

    /// <summary>Seconds for which a bot without a zone keeps its position.</summary>
    private static readonly Vector2 RoamingTime = new(15, 45);

    private readonly AreaPointSelectorHelper _areaPointSelector = new();
    private readonly AiTimer _nextRandomPointSelectionTime = new();
    private int _selectedPointIndex = -1;

    public void UpdateAIObjective(AIContext context, ZoneControlGameLogic mode)
    {
        context.ignoreScanRadiusWhenMovingToObjective = true;
        mode.InitCacheOfPoints();
        NavigationManager.ObjectivePoint[] points = NavigationManager.Instance.GetControlPoints();
        int index = SelectZoneControlPoint(context, points, out int totalAttackersOnPoints);
        if (index >= 0)
        {
            if (index == _selectedPointIndex && !_areaPointSelector.ShouldSelectOtherPoint)
                return;
            Node? node = mode.GetRandomPointTiedToControlPoint(points[index].ControlPoint);
            _selectedPointIndex = index;
            _areaPointSelector.OnNewPointSelected(node);
            if (node != null)
            {
                BotBehaviour.GoToPoint(context, node.position);
                return;
            }
        }
        else if (_selectedPointIndex >= 0)
        {
            _selectedPointIndex = -1;
            _nextRandomPointSelectionTime.Start(0);
        }
        Roam(context, points, totalAttackersOnPoints);
    }

    private int SelectZoneControlPoint(
        AIContext context,
        NavigationManager.ObjectivePoint[] points,
        out int totalAttackersOnPoints
    )
    {
        totalAttackersOnPoints = 0;
        bool isAttacker = context.owner.GetTeamId() == TeamId.GANG;
        foreach (NavigationManager.ObjectivePoint point in points)
            totalAttackersOnPoints += point.ControlPoint.AttackersInside;
        for (int i = 0; i < points.Length; i++)
        {
            ControlPointEntrance zone = points[i].ControlPoint.Entrance;
            int allies = isAttacker ? zone.AttackersInside : zone.DefendersInside;
            int enemies = isAttacker ? zone.DefendersInside : zone.AttackersInside;
            if (zone.IsInside(context.owner))
                allies--;
            if (allies <= 0 || enemies >= allies - MaxSurplus)
                return i;
        }
        return -1;
    }

    /// <summary>
    /// If all zones are full, the bot stays around a random one for a while, or goes to where the teams meet.
    /// </summary>
    private void Roam(
        AIContext context,
        NavigationManager.ObjectivePoint[] points,
        int totalAttackersOnPoints
    )
    {
        if (!_nextRandomPointSelectionTime.IsFinished)
            return;
        _nextRandomPointSelectionTime.Start(RoamingTime);
        int most = NavigationManager.Instance.Settings.ControlSettings.maxNumberOfBotsOnPoints;
        if (points.Length == 0 || totalAttackersOnPoints >= most)
        {
            BotBehaviour.GoToPoint(context, BotBehaviour.FindPlaceNear(AiPointSet.GetFallbackPoint()));
            return;
        }
        NavigationManager.ObjectivePoint point = RandomUtils.PickRandom(points);
        Vector2 offset = Rng.Free.InDisc() * point.ControlPoint.GetRadius();
        BotBehaviour.GoToPoint(context, point.Position + new Vector3(offset.X, 0, offset.Y));
    }
}
