using AiHint = Game.AI.DeathmatchBagAiManager.AiHint;

namespace Game.AI;

/// <summary>Turns what the coordinator of the money case wants into one bot's objective.</summary>
public sealed partial class DeathmatchBagObjectiveContext
{
    private const float ExtendedObjectiveDistance = 1.2f;

    /// <summary>Seconds until a bot that found no place to wait looks again.</summary>
    private const float WaitSpotRetry = 3;

    /// <summary>Seconds for which a bot fights as it likes between two places to wait.</summary>
    private static readonly Vector2 WaitTime = new(2, 4);

    /// <summary>Metres from which shots at what guards the case make sense.</summary>
    private const float GuardRange = 12;

    private readonly AiTimer _waitSpotSearch = new();
    private DeathmatchBagAiManager? _aiManager;
    private float _normalObjectiveDistance;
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
                if (hint == AiHint.AttackBagCarrier)
                    Attack(context);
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
        context.ignoreScanRadiusWhenMovingToObjective = true;
    }

    /// <summary>
    /// Together with others it hurries to the carrier, stops for nobody, but shoots at who is in the way. Alone, and as
    /// soon as it sees the carrier, it fights as it likes.
    /// </summary>
    private void Attack(AIContext context)
    {
        if (context.owner.CanSee(context.bagCarier) || !_aiManager!.HasCompany(context))
            context.objectiveIsActive = context.objectiveIsReachable = false;
        else if (context.owner.CanSee(context.selectedEnemy))
            context.lookAt = context.selectedEnemy!.GetEnemyAimTarget()?.Position;
    }

    /// <summary>
    /// A place near the case, and shots at what guards it. Once there the bot fights as it likes for a moment, then takes
    /// another place.
    /// </summary>
    private void WaitAroundCase(AIContext context, DeathmatchGameLogic mode)
    {
        Vector3 position = context.owner.Object.Position;
        if (
            mode.ObjectProtectingCrystal.OrNull()?.Object.Position is { } guard
            && Vector3.Distance(guard, position) < GuardRange
        )
            context.lookAt = guard;
        if (_waitSpotLife == context.owner.NumDeaths)
        {
            if (!context.objectivePointReached)
                return;
            if (context.objectiveIsActive)
            {
                BotBehaviour.ClearObjective(context);
                _waitSpotSearch.Start(WaitTime);
            }
        }
        if (!_waitSpotSearch.IsIntervalPassed(WaitSpotRetry) || mode.WaitZoneColliders.Count == 0)
            return;
        Sphere zone = RandomUtils.PickRandom(mode.WaitZoneColliders);
        if (
            !NavigationManager.Instance.GetReachablePointInRange(
                position,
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
