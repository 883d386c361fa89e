/*
 * Runs the carrier's cycle at its base as a small state machine. StartCarrying must come first: it
 * clears the arrival flags and picks a point. RunHome then runs at each update, walks to the
 * point, waits there, and picks the next one when the stay timer ends. From the first arrival on,
 * FendOffAttackers may interrupt this with short attacks that set the context's stop flags through
 * SetAttacking.
 */
namespace Game.AI;

// The carrier goes home and moves between the points of its base. It stays at each one for a moment and fights off
// attackers.
public sealed partial class DeathmatchBagObjectiveContext
{
    private readonly AiTimer _stayOnPointTimer = new();
    private readonly AiTimer _checkForAttackersTimer = new();
    private readonly AiTimer _attackDuration = new();
    private readonly AiTimer _attackCooldown = new();
    /// <summary>
    /// Null until the base yields a point; a failed search keeps the last one.
    /// </summary>
    private NavigationPoint? _pointOnBase;
    private bool _stayOnBasePointReached;
    private bool _firstStayOnBasePointReached;
    private bool _isAttackingTargets;

    private static AIConfig.DeathmatchNavSettings Settings =>
        NavigationManager.Instance.Settings.DeathmatchSettings;

    private void StartCarrying(AIContext context)
    {
        _stayOnBasePointReached = _firstStayOnBasePointReached = false;
        SelectPointOnBase(context);
    }

    private void RunHome(AIContext context)
    {
        BotBehaviour.UpdateBagTracking(context);
        // This flag stays set until the next StartCarrying, so the carrier does not stop to fight
        // on its first way home but may do so between later points.
        if (_firstStayOnBasePointReached)
            FendOffAttackers(context);
        if (!_stayOnBasePointReached && context.objectivePointReached)
        {
            _stayOnBasePointReached = _firstStayOnBasePointReached = true;
            _stayOnPointTimer.Start(Settings.timeToStayOnBaseNavPoint);
        }
        else if (_stayOnBasePointReached && _stayOnPointTimer.IsFinished)
        {
            // The arrival flag must go too, or the next update would count the old arrival for the
            // new point.
            _stayOnBasePointReached = context.objectivePointReached = false;
            SelectPointOnBase(context);
        }
        BotBehaviour.GoToPoint(context, _pointOnBase?.Position ?? context.respawnPosition);
    }

    private void FendOffAttackers(AIContext context)
    {
        // An attack ends here, on the first update after its duration.
        if (_isAttackingTargets)
            SetAttacking(context, !_attackDuration.IsFinished);
        else if (
            _attackCooldown.IsFinished
            && _checkForAttackersTimer.IsIntervalPassed(Settings.intervalOfEnemyDetection)
            && ShouldStartAttackingEnemies(context)
        )
        {
            SetAttacking(context, true);
            _attackDuration.Start(Settings.shootingDuration);
            // Both timers start together, so the cooldown includes the attack: with 2 s of
            // shooting and 3 s of cooldown, the next attack can begin 5 s after this one began at
            // the earliest.
            _attackCooldown.Start(Settings.shootingDuration + Settings.shootingCooldown);
        }
    }

    /// <summary>Debug output: what the carrier waits for before it moves on.</summary>
    public string DebugNextPointSelection() =>
        _pointOnBase == null ? "WAIT, no point on base"
        : _isAttackingTargets ? "WAIT, attacking targets"
        : _stayOnBasePointReached ? "WAIT, already reached point"
        : "OK, waiting for point to be reached";

    private static bool ShouldStartAttackingEnemies(AIContext context) =>
        context.owner.CanSee(context.selectedEnemy);

    /// <summary>While it attacks, the carrier stops at its current position.</summary>
    private void SetAttacking(AIContext context, bool isAttacking) =>
        _isAttackingTargets =
            context.forceStopWhileObjectiveIsActive =
            context.forceIgnoreObjectiveFlagsWhileObjectiveIsActive =
                isAttacking;

    /// <summary>Never the same point twice in a row, if the base has more than one.</summary>
    private void SelectPointOnBase(AIContext context) =>
        _pointOnBase = NavigationManager.Instance.GetRandomPointOnBase(
            context.owner.GetTeamId(),
            _pointOnBase
        ) ?? _pointOnBase;
}
