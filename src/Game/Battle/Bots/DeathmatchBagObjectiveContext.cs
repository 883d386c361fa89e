using AiHint = Game.AI.DeathmatchBagAiManager.AiHint;

namespace Game.AI;

/// <summary>Turns what the coordinator of the money case wants into one bot's objective.</summary>
public sealed class DeathmatchBagObjectiveContext
{
    private const float ExtendedObjectiveDistance = 1.2f;

    /// <summary>Seconds until a bot that found no place to wait looks again.</summary>
    private const float WaitSpotRetry = 3;

    private readonly AiTimer _waitSpotSearch = new();
    private DeathmatchBagAiManager? _aiManager;
    private float _normalObjectiveDistance;
    private NavigationPoint? _pointOnBase;
    private AiHint _prevHint;

    /// <summary>The bot's life for which a place to wait was found.</summary>
    private int _waitSpotLife = -1;

    public void UpdateAIObjective(AIContext context, DeathmatchGameLogic mode)
    {
        if (_aiManager == null)
            Join(context, mode);
        AiHint hint = _aiManager!.GetHint(context);
        if (hint != _prevHint)
        {
            _prevHint = hint;
            context.objectivePointReached = false;
            context.forceStopWhileObjectiveIsActive = false;
            if (hint == AiHint.RunToBaseAndStayThere)
                SelectPointOnBase(context);
        }
        context.distanceToTargetToConsiderItReached = hint
            is AiHint.RunToBaseAndStayThere
                or AiHint.RunToZoneAroundCrystalProtection
            ? ExtendedObjectiveDistance
            : _normalObjectiveDistance;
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
        _normalObjectiveDistance = context.distanceToTargetToConsiderItReached;
        if (mode.AIManager is not DeathmatchBagAiManager manager)
            mode.SetAIManager(manager = new());
        _aiManager = manager;
        _aiManager.RegisterContext(context);
        context.objectiveContext = this;
        context.ignoreScanRadiusWhenMovingToObjective = true;
    }

    /// <summary>From one point of the own base to the next, for as long as the bot has the case.</summary>
    private void RunHome(AIContext context)
    {
        if (_pointOnBase == null || context.objectivePointReached)
        {
            context.objectivePointReached = false;
            SelectPointOnBase(context);
        }
        BotBehaviour.GoToPoint(context, _pointOnBase?.Position ?? context.respawnPosition);
    }

    /// <summary>Never the same twice, if the base has more than one.</summary>
    private void SelectPointOnBase(AIContext context) =>
        _pointOnBase = NavigationManager.Instance.GetRandomPointOnBase(
            context.owner.GetTeamId(),
            _pointOnBase
        ) ?? _pointOnBase;

    /// <summary>Each life another place near the case; once there the bot fights as it likes.</summary>
    private void WaitAroundCase(AIContext context, DeathmatchGameLogic mode)
    {
        if (_waitSpotLife == context.owner.NumDeaths)
        {
            if (context.objectivePointReached)
                BotBehaviour.ClearObjective(context);
            return;
        }
        if (!_waitSpotSearch.IsIntervalPassed(WaitSpotRetry))
            return;
        BotBehaviour.ClearObjective(context);
        if (mode.WaitZoneColliders.Count == 0)
            return;
        Sphere zone = RandomUtils.PickRandom(mode.WaitZoneColliders);
        if (
            !NavigationManager.Instance.GetReachablePointInRange(
                context.owner.Object.Position,
                zone.Object.Position,
                3,
                1,
                zone.Bounds.Size.X,
                out Vector3 spot,
                out _
            )
        )
            return;
        context.objectivePointReached = false;
        context.objectiveIsActive = true;
        context.objectiveIsReachable = true;
        context.objectivePosition = spot;
        _waitSpotLife = context.owner.NumDeaths;
    }
}
