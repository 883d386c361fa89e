namespace Game.AI;

/// <summary>One thing that a bot can do, and when it is a good idea.</summary>
[Folder("bots")]
public sealed class AIAction : Asset
{
    /// <summary>What the bot does. The hundreds head groups.</summary>
    public enum Type
    {
        AimActions,
        AimAtPath,
        AimAtEnemy,
        ChangeEnemy,
        Reload,

        MoveActions = 100,
        MoveAwayFromEnemy,
        Dash,
        StandIdleOnBase,
        MoveToObjectivePosition,
        MoveToBase,
        MoveToSelectedEnemy,
        MoveToSelectedPosition,
        StandAttacking,
        StandIdleOnPoint,

        Targeting = 200,
        SelectedEnemyBetter,
        PotentialEnemyBetter,
    }

    /// <summary>How the considerations make one score.</summary>
    public enum CalculationMethod
    {
        Average,
        Maximum,
        Minimum,
    }

    [Authored]
    private bool _enable = true;

    /// <summary>Bonus for going on with it.</summary>
    [Authored]
    private float _actionInertia;

    /// <summary>Not while there is an objective to reach.</summary>
    [Authored]
    private bool _disableIfAiHasActiveObjective;

    [Authored]
    private Type _type;

    [Authored]
    private CalculationMethod _calculationMethod;

    [Authored]
    private AIConsideration[] _considerations = [];

    public bool Enable => _enable;
    public float ActionInertia => _actionInertia;
    public bool DisableIfAiHasActiveObjective => _disableIfAiHasActiveObjective;
    public Type ActionType => _type;
    public IReadOnlyList<AIConsideration> Considerations => _considerations;

    /// <summary>
    /// Weighted considerations count, those that are true or false only allow or forbid. The mean is over their number,
    /// so weights above 1 lift the whole action.
    /// </summary>
    public float Evaluate(AIPropertiesContainer properties)
    {
        if (!_enable)
            return 0;
        bool isVetoed = false;
        float sum = 0,
            max = 0,
            min = float.MaxValue;
        int count = 0;
        foreach (AIConsideration consideration in _considerations)
        {
            float score = consideration.enabled ? consideration.EvaluateScore(properties) : 0;
            float weighted = score * consideration.weight;
            bool isGate = consideration.type == AIConsideration.Type.Boolean;
            if (consideration.enabled)
            {
                isVetoed |= score == 0 && (isGate || consideration.canVeto);
                if (!isGate)
                {
                    sum += weighted;
                    count++;
                }
            }
            max = MathF.Max(max, weighted);
            min = MathF.Min(min, weighted);
        }
        return isVetoed
            ? 0
            : _calculationMethod switch
            {
                CalculationMethod.Maximum => max,
                CalculationMethod.Minimum => min,
                // Gates alone are no reason to do anything.
                _ => count == 0 ? 0 : sum / count,
            };
    }
}
