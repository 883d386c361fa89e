/*
 * Gives a bot one destination per call, by priority: each branch that applies returns, so a later
 * one runs only when those before it don't. The two area objects outlive the call and are handed
 * to BotBehaviour again each time.
 */
namespace Game.AI;

/// <summary>Sends a bot to deliver its supply, to fetch one, or to wait where the next one will fall.</summary>
public sealed class ScavengingObjectiveContext
{
    private readonly AiStayInsideArea _stayInDropZone = new();
    private readonly AiStayInsideArea _gotoHighTensionPoints = new();

    public void UpdateAIObjective(AIContext context, ScavengingGameLogic mode)
    {
        context.ignoreScanRadiusWhenMovingToObjective = true;
        // A carrier for whom no drop-off zone exists falls through to the checks below.
        if (context.owner.IsHoldingPickableObject() && mode.DropOffZone.Exists())
        {
            BotBehaviour.GoToPoint(context, mode.DropOffZone.Object.Position);
            return;
        }
        if (mode.LastDroppedSupply.Exists())
        {
            BotBehaviour.FollowItemCarrierOrItemLocation(context);
            return;
        }
        BotBehaviour.UpdateBagTracking(context);
        if (mode.CurrentDropOffZone.OrNull() is { } area)
        {
            AIConfig.ScavengingNavSettings settings = NavigationManager.Instance.Settings.ScavengingSettings;
            _stayInDropZone.minRadius = settings.minDropOffZoneRadius;
            _stayInDropZone.minPointStayTime = settings.minDropOffZoneStayTime;
            _stayInDropZone.maxPointStayTime = settings.maxDropOffZoneStayTime;
            // When this returns false, the bot goes to the high tension points, just as it does
            // without a current zone.
            if (BotBehaviour.StayInArea(context, _stayInDropZone, area.Object.Position, area.GetRadius()))
                return;
        }
        BotBehaviour.GotoHighTensionPoints(context, _gotoHighTensionPoints);
    }
}
