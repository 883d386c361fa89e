/*
 * Turns the hint that the shared DeathmatchBagAiManager holds for a bot into movement, look target
 * and arrival distance on its AIContext. The first UpdateAIObjective joins the manager; each
 * update then reads the hint, resets the state of the previous task if the hint changed, and runs
 * the matching branch. The carrier's branch, RunHome, relies on StartCarrying having run on that
 * change. WaitAroundCase picks one position per life.
 */
using AiHint = Game.AI.DeathmatchBagAiManager.AiHint;

namespace Game.AI;

/// <summary>Translates the coordinator's task in the money case mode into a bot's objective.</summary>
public sealed partial class DeathmatchBagObjectiveContext
{
    private const float ExtendedObjectiveDistance = 1.2f;

    /// <summary>Distance in metres at which bots open fire on the object that protects the case.</summary>
    private const float GuardRange = 12;

    private DeathmatchBagAiManager? _aiManager;
    private float _normalObjectiveDistance;
    /// <summary>
    /// Starts as DefaultDeathmatch, the enum's zero value, so a first hint of that kind resets
    /// nothing.
    /// </summary>
    private AiHint _prevHint;

    /// <summary>The bot's number of deaths when it last chose a waiting position.</summary>
    private int _waitSpotDeaths = -1;

    public void UpdateAIObjective(AIContext context, DeathmatchGameLogic mode)
    {
        if (_aiManager == null)
            Join(context, mode);
        AiHint hint = _aiManager!.GetHint(context);
        if (hint != _prevHint)
        {
            _prevHint = hint;
            // The arrival belonged to the old target, and a carrier that lost the case in
            // mid-attack would otherwise stay stopped.
            context.objectivePointReached = false;
            SetAttacking(context, false);
            if (hint == AiHint.RunToBaseAndStayThere)
                StartCarrying(context);
        }
        context.distanceToTargetToConsiderItReached = hint
            is AiHint.RunToBaseAndStayThere
                or AiHint.RunToZoneAroundCrystalProtection
            ? ExtendedObjectiveDistance
            : _normalObjectiveDistance;
        context.lookAt = null;
        switch (hint)
        {
            case AiHint.RunToBaseAndStayThere:
                RunHome(context);
                break;
            case AiHint.RunToZoneAroundCrystalProtection:
                WaitAroundCase(context, mode);
                break;
            case AiHint.DefaultDeathmatch:
                BotBehaviour.ClearObjective(context);
                break;
            default:
                BotBehaviour.FollowItemCarrierOrItemLocation(context);
                break;
        }
    }

    private void Join(AIContext context, DeathmatchGameLogic mode)
    {
        // Saved before UpdateAIObjective first overwrites it, as the other hints need it back.
        _normalObjectiveDistance = context.distanceToTargetToConsiderItReached;
        // The first bot installs the manager and later bots find it, so they share one set of
        // hints.
        if (mode.AIManager is not DeathmatchBagAiManager manager)
            mode.SetAIManager(manager = new());
        _aiManager = manager;
        _aiManager.RegisterContext(context);
        context.ignoreScanRadiusWhenMovingToObjective = true;
    }

    /// <summary>
    /// Once per life, the bot chooses a position near the case. On the way it shoots at the object that protects the
    /// case; once there, it fights freely.
    /// </summary>
    private void WaitAroundCase(AIContext context, DeathmatchGameLogic mode)
    {
        Vector3 position = context.owner.Object.Position;
        if (
            mode.ObjectProtectingCrystal.OrNull()?.Object.Position is { } guard
            && Vector3.Distance(guard, position) < GuardRange
        )
            context.lookAt = guard;
        // The count starts at -1 and so differs from 0 deaths at first; afterwards a choice holds
        // until the next death. A failed search counts as this life's choice and is not repeated.
        if (_waitSpotDeaths != context.owner.NumDeaths)
        {
            _waitSpotDeaths = context.owner.NumDeaths;
            if (FindWaitSpot(position, mode) is { } spot)
                BotBehaviour.GoToPoint(context, spot);
            else
                BotBehaviour.ClearObjective(context);
            // An old arrival would make the next update clear the new objective.
            context.objectivePointReached = false;
        }
        else if (context.objectivePointReached)
            BotBehaviour.ClearObjective(context);
    }

    private static Vector3? FindWaitSpot(Vector3 from, DeathmatchGameLogic mode)
    {
        // Null, here or when three tries around the zone's centre find nothing, makes the caller
        // clear the objective.
        if (mode.WaitZoneColliders.Count == 0)
            return null;
        Sphere zone = RandomUtils.PickRandom(mode.WaitZoneColliders);
        return NavigationManager.Instance.GetReachablePointInRange(
            from,
            zone.Object.Position,
            3,
            1,
            zone.Bounds.Size.X,
            out Vector3 spot,
            out _
        )
            ? spot
            : null;
    }
}
