/*
 * Runs one bot: each UpdateLogic gathers what the bot perceives into _context, has the property
 * container and then the agents evaluate it, and turns their scores into a target, movement and
 * buttons. _context carries the state between the steps, so perception has to precede evaluation,
 * and evaluation has to precede the decisions that read the scores. Set-up happens on the first
 * update. The stuck detection takes part twice: it samples the position before the evaluation, and
 * it has the last word on the point to walk to when the input is applied.
 */
namespace Game.AI;

/// <summary>
/// The utility AI of a bot. Four agents score the possible actions. The output has the same form as a player's input:
/// a movement record and buttons.
/// </summary>
public sealed partial class UtilityAIBehaviour : AbstractBehaviour
{
    /// <summary>Minimum score at which a special action is performed.</summary>
    private const float SpecialActionScore = 0.6f;

    /// <summary>Seconds between two decisions about abilities.</summary>
    private const float AbilityUsageCheckInterval = 1;

    [Authored]
    private AIAgent _movementAiAgent = null!;

    [Authored]
    private AIAgent _aimingAiAgent = null!;

    [Authored]
    private AIAgent _targetingAgent = null!;

    [Authored]
    private AIAgent _specialActionsAgent = null!;

    /// <summary>
    /// Shared by the agents and evaluated once per update before they run, so that they score from
    /// the same property values.
    /// </summary>
    private readonly AIPropertiesContainer _propertiesContainer = new();
    private readonly AiTimer _abilityCheck = new();
    private AIContext _context = null!;
    private bool _inited;
    private AIConfig.AimSettings _aimSettings;
    /// <summary>
    /// Time from which a wanted reload is pressed. It is set to -1 when the score drops or the
    /// reload is pressed, which means that no reload is pending.
    /// </summary>
    private float _reloadTime;

    public AIContext AiContext => _context;
    public AIAgent MovementAgent => _movementAiAgent;
    public AIAgent AimingAgent => _aimingAiAgent;
    /// <summary>
    /// _context is null until Init has run in the first update, hence the check.
    /// </summary>
    public AITarget? SelectedEnemy => _inited ? _context.selectedEnemy : null;

    private static ref AIConfig.UtilityAISettings Settings => ref AIConfig.Instance.aISettings;

    /// <summary>
    /// While AI is disabled, one chosen behaviour may go on. A frozen bot still runs its whole
    /// update, but it loses its selected enemy and presses no ability.
    /// </summary>
    private bool IsFrozen =>
        DefaultBehaviour.IsAiDisabled && DefaultBehaviour.BehaviourToAllowWhileDisabled != this;

    private void Init()
    {
        _inited = true;
        _movementAiAgent.Init(_propertiesContainer);
        _aimingAiAgent.Init(_propertiesContainer);
        _targetingAgent.Init(_propertiesContainer);
        _specialActionsAgent.Init(_propertiesContainer);
        // Goal and look point start at the bot itself and just ahead of it, so both are usable
        // before the first decision.
        _goalPosition = Character.Object.Position;
        _lookPosition = _goalPosition + Character.Object.Forward;
        // A character without a player counts as rating 0.
        _aimSettings = Settings.GetAimSettings(Character.Player?.rating ?? 0);
        _context = new()
        {
            owner = Character,
            scanRadius = Settings.scanRadius,
            respawnPosition = PickRespawnPosition(),
            aggression = RandomUtils.Next(Settings.minAggression, Settings.maxAggression),
            checkRandomTime = Settings.minPointsUpdateTime * 1000,
        };
    }

    /// <summary>
    /// Picks a random respawn point of the bot's team, or the zero vector if the team has none.
    /// Init calls it once, so the context starts with one fixed point.
    /// </summary>
    private Vector3 PickRespawnPosition()
    {
        BattleManager battle = BattleManager.Instance;
        SceneObject[] points = Character.GetTeamId() switch
        {
            TeamId.GANG => battle.GangRespawnsPoints,
            TeamId.SWAT => battle.SwatRespawnsPoints,
            _ => [],
        };
        return points.Length > 0 ? RandomUtils.PickRandom(points).Position : default;
    }

    public override void UpdateLogic()
    {
        if (!_inited)
            Init();
        NavigationManager navigation = NavigationManager.Instance;
        UpdateEnemies();
        _context.gangScore = BattleManager.Instance.GangScore;
        _context.swatScore = BattleManager.Instance.SwatScore;
        navigation.CheckObjective(_context);
        DetectStuck();
        navigation.UpdateInfluence(_context);
        UpdateDestination();

        _propertiesContainer.EvaluateProperties(_context);
        _movementAiAgent.UpdateAgent(_context);
        _aimingAiAgent.UpdateAgent(_context);
        _targetingAgent.UpdateAgent(_context);
        _specialActionsAgent.UpdateAgent(_context);

        // Reads the scores just computed, so the agents judged the enemy selected before this
        // step; a change made here reaches their scores in the next update.
        SelectEnemy();
        TakeSpecialActions();
        Move();
        Aim();
        PlayerActionInput buttons = DecideAbilities();
        bool stops = DecideStop();
        ApplyInput(AvoidBeingStuck(), stops);
        buttons.contextButton = Character.CurrentControllable != null;
        Character.input.ApplyActionInput(buttons);
    }

    /// <summary>
    /// Finds the nearest enemy other than the selected one, and the enemy that the weapon is aimed at.
    /// </summary>
    private void UpdateEnemies()
    {
        // Rebuilt from nothing in each update, so it stays null when nobody qualifies.
        _context.potentialEnemy = null;
        float nearest = float.MaxValue;
        foreach (Character other in BattleManager.Instance.Characters)
        {
            // The selected enemy is skipped so that the targeting agent compares two different
            // characters. Team mates and zombies never become the potential enemy.
            if (
                !other.IsValidTarget()
                || other == _context.selectedEnemy
                || other.GetTeamId() is var team && (team == Character.GetTeamId() || team == TeamId.ZOMBIE)
            )
                continue;
            float distance = Character.DistanceTo(other);
            if (distance < nearest)
                (_context.potentialEnemy, nearest) = (other, distance);
        }
        _context.attackTarget = null;
        // A frozen bot ends up with neither target. Otherwise the character under the aim becomes
        // the attack target, but it fills the selection only if that is empty, so it can't
        // displace an enemy chosen by SelectEnemy.
        if (IsFrozen)
            _context.selectedEnemy = null;
        else if (Character.aim.sync.aimTarget.OrNull()?.GetCharacter().OrNull() is { } locked)
        {
            _context.attackTarget = locked;
            _context.selectedEnemy ??= locked;
        }
    }

    private void SelectEnemy()
    {
        if (_targetingAgent.TopAction == null)
            return;
        // The comparison is strict, so a tie such as 0.5 to 0.5 keeps the current enemy. The
        // potential enemy may be null, and then the selection becomes empty.
        if (IsFrozen)
            _context.selectedEnemy = null;
        else if (
            _context.selectedEnemy == null
            || _targetingAgent.GetActionScore(AIAction.Type.PotentialEnemyBetter)
                > _targetingAgent.GetActionScore(AIAction.Type.SelectedEnemyBetter)
        )
            _context.selectedEnemy = _context.potentialEnemy;
    }

    private void TakeSpecialActions()
    {
        if (_specialActionsAgent.GetActionScore(AIAction.Type.Dash) >= SpecialActionScore)
            Character.input.ApplyActionInput(new() { dashButton = true });
        // A reload has to stay wanted for the whole timeout. With a timeout of 500 and -1 stored,
        // a score that reaches the minimum at 10000 leads to a press from 10500 on; one update
        // below the minimum in between cancels the wait.
        if (_specialActionsAgent.GetActionScore(AIAction.Type.Reload) < SpecialActionScore)
        {
            _reloadTime = -1;
            return;
        }
        if (_reloadTime == -1)
            _reloadTime = Now + Settings.reloadTimeout;
        if (Now < _reloadTime)
            return;
        _reloadTime = -1;
        Character.input.ApplyActionInput(new() { reloadWeapon = true });
    }

    /// <summary>
    /// Presses at most one ability per check: the second is considered only if the first isn't
    /// useful. Updates between two checks return no buttons, so a press lasts for one update.
    /// </summary>
    private PlayerActionInput DecideAbilities()
    {
        PlayerActionInput buttons = default;
        if (IsFrozen)
            _stop = true;
        else if (_abilityCheck.IsIntervalPassed(AbilityUsageCheckInterval))
        {
            buttons.firstAbilityButton = IsUseful(Character.firstAbility, _context.attackTarget);
            buttons.secondAbilityButton =
                !buttons.firstAbilityButton && IsUseful(Character.secondAbility, _context.attackTarget);
        }
        return buttons;
    }

    public override string ToString() =>
        _movementAiAgent.Exists() && _aimingAiAgent.Exists()
            ? $"{NameOf(_movementAiAgent)}\n{NameOf(_aimingAiAgent)}"
            : "";

    private static string NameOf(AIAgent agent) => agent.TopAction?.ActionType.ToString() ?? "NONE";
}
