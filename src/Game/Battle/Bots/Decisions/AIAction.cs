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

    private EvaluationData? _evaluationData;

    public bool Enable => _enable;
    public float ActionInertia => _actionInertia;
    public bool DisableIfAiHasActiveObjective => _disableIfAiHasActiveObjective;
    public Type ActionType => _type;
    public IReadOnlyList<AIConsideration> Considerations => _considerations;

    public float Evaluate(AIPropertiesContainer properties) =>
        _enable ? GetEvaluationData(properties).actionScore : 0;

    /// <summary>
    /// Weighted considerations count, those that are true or false only allow or forbid. The mean is over their number,
    /// so weights above 1 lift the whole action. All bots share the answer: it holds until the next one asks.
    /// </summary>
    public EvaluationData GetEvaluationData(AIPropertiesContainer properties)
    {
        EvaluationData data = _evaluationData ??= new(_considerations.Length);
        bool veto = false;
        float sum = 0,
            max = 0,
            min = float.MaxValue;
        int count = 0;
        for (int i = 0; i < _considerations.Length; i++)
        {
            AIConsideration reason = _considerations[i];
            float score = reason.Enabled ? reason.EvaluateScore(properties) : 0;
            bool isGate = reason.ConsiderationType == AIConsideration.Type.Boolean;
            veto |= reason.Enabled && score == 0 && (isGate || reason.CanVeto);
            ConsiderationData share = new(reason.PropertyType, score, reason.Weight, reason.Enabled, veto);
            data.considerations[i] = share;
            if (reason.Enabled && !isGate)
            {
                sum += share.WeightedScore;
                count++;
            }
            max = MathF.Max(max, share.WeightedScore);
            min = MathF.Min(min, share.WeightedScore);
        }
        data.actionScore = veto
            ? 0
            : _calculationMethod switch
            {
                CalculationMethod.Maximum => max,
                CalculationMethod.Minimum => min,
                // Gates alone are no reason to do anything.
                _ => count == 0 ? 0 : sum / count,
            };
        return data;
    }

    /// <summary>A score and how it came about.</summary>
    public sealed class EvaluationData(int considerationsCount)
    {
        public readonly ConsiderationData[] considerations = new ConsiderationData[considerationsCount];
        public float actionScore;
    }

    /// <summary>One consideration's share of a score.</summary>
    /// <param name="veto">This one or one before it forbids the action.</param>
    public readonly record struct ConsiderationData(
        AIPropertyType propertyType,
        float score,
        float weight,
        bool enabled,
        bool veto
    )
    {
        public float WeightedScore => score * weight;
    }
}
