namespace Game.AI;

/// <summary>Tactics that modes share: each gives a bot its objective.</summary>
public static class BotBehaviour
{
    public static void GoToPoint(AIContext context, Vector3 position)
    {
        context.objectivePosition = position;
        context.objectiveIsActive = true;
        context.AutoSetObjectiveReachable();
    }

    /// <summary>The bot fights as it likes.</summary>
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

    /// <summary>Around one of the most contested points; elsewhere in a level that has none.</summary>
    public static bool GotoHighTensionPoints(AIContext context, AiStayInsideArea area) =>
        area.Update(context, area.ShouldUpdatePointByTimeout ? AiPointSet.GetFallbackPoint() : default);

    /// <summary>From how many of the most contested points a bot chooses.</summary>
    public static int GetNumHighTensionPoints() =>
        NavigationManager.Instance.Settings.SharedInfluenceSettings.numberOfHighTensionPointsToSelectFrom;

    /// <summary>The point is of no use any more, or enough others stand there.</summary>
    public static bool ShouldLeaveSelectedPoint(
        AbstractGameLogic.ControlPointsData pointData,
        ControlPoint? selectedPoint,
        int maxBotsOnPoint
    ) =>
        selectedPoint.Exists()
        && pointData.points.TryGetValue(selectedPoint, out AbstractGameLogic.CapturePointAiData data)
        && (!data.isUsablePoint || data.ownerOnPoint && data.numAlliesOnPoint > maxBotsOnPoint);
}
