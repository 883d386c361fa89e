namespace Game.AI;

/// <summary>Tactics shared by several modes. Each one sets a bot's objective.</summary>
public static class BotBehaviour
{
    /// <summary>Metres around a point that several bots share.</summary>
    private const float SharedPlaceRadius = 2;

    public static void GoToPoint(AIContext context, Vector3 position)
    {
        context.objectivePosition = position;
        context.objectiveIsActive = true;
        context.AutoSetObjectiveReachable();
    }

    /// <summary>
    /// A free position near a point that several bots choose. Without this they would stand inside each other.
    /// </summary>
    public static Vector3 FindPlaceNear(Vector3 point) =>
        NavigationManager.Instance.GetReachablePointInRange(point, 0, SharedPlaceRadius, out Vector3 place)
            ? place
            : point;

    /// <summary>Without an objective, the bot fights freely.</summary>
    public static void ClearObjective(AIContext context)
    {
        context.bagCarier = null;
        context.objectiveIsActive = false;
        context.objectiveIsReachable = false;
    }

    public static void UpdateBagTracking(AIContext context) => NavigationManager.Instance.TrackBag(context);

    public static void FollowItemCarrierOrItemLocation(
        AIContext context,
        PickableItemType type = PickableItemType.None
    ) => NavigationManager.Instance.FollowItemCarrierOrItsLocation(context, type);

    public static bool StayInArea(AIContext context, AiStayInsideArea area, Vector3 centre, float areaRadius)
    {
        area.maxRadius = areaRadius;
        return area.Update(context, centre);
    }

    /// <summary>Moves around one of the most contested points, or anywhere in a level that has none.</summary>
    public static bool GotoHighTensionPoints(AIContext context, AiStayInsideArea area) =>
        area.Update(context, area.ShouldUpdatePointByTimeout ? AiPointSet.GetFallbackPoint() : default);

    /// <summary>Number of most contested points from which a bot chooses.</summary>
    public static int GetNumHighTensionPoints() =>
        NavigationManager.Instance.Settings.SharedInfluenceSettings.numberOfHighTensionPointsToSelectFrom;

    /// <summary>True if the point is no longer useful, or enough other bots are there.</summary>
    public static bool ShouldLeaveSelectedPoint(
        AbstractGameLogic.ControlPointsData pointData,
        ControlPoint? selectedPoint,
        int maxBotsOnPoint
    ) =>
        selectedPoint.Exists()
        && pointData.points.TryGetValue(selectedPoint, out AbstractGameLogic.CapturePointAiData data)
        && (!data.isUsablePoint || data.ownerOnPoint && data.numAlliesOnPoint > maxBotsOnPoint);

    /// <summary>The points that the bot needn't leave.</summary>
    public static List<ControlPoint> FilterOutControlPoints(
        AbstractGameLogic.ControlPointsData pointData,
        AIContext context,
        List<ControlPoint> pointsToSelectFrom,
        int maxBotsOnPoint
    ) =>
        pointsToSelectFrom.Count == 0
            ? pointsToSelectFrom
            : pointsToSelectFrom.FindAll(point =>
                !ShouldLeaveSelectedPoint(pointData, point, maxBotsOnPoint)
            );
}
