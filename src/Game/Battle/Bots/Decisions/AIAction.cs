namespace Game.AI;

/// <summary>An action that a bot can perform, with the considerations that score it.</summary>
[Folder("bots")]
public sealed class AIAction : Asset
{
    /// <summary>What the bot does. Multiples of 100 are group headings.</summary>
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

    /// <summary>How the scores of the considerations are combined.</summary>
    public enum CalculationMethod
    {
        Average,
        Maximum,
        Minimum,
    }

    [Authored]
    private bool _enable = true;

    /// <summary>Bonus for continuing the current action.</summary>
    [Authored]
    private float _actionInertia;

    /// <summary>Disables the action while the bot has an objective.</summary>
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
    /// Weighted considerations contribute to the score; boolean ones only allow or forbid the action. The mean is
    /// taken over their number, so weights above 1 raise the whole action. The result object is shared by all bots and
    /// valid until the next call.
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
                // Boolean considerations alone don't give a score.
                _ => count == 0 ? 0 : sum / count,
            };
        return data;
    }

    /// <summary>A score with the considerations behind it.</summary>
    public sealed class EvaluationData(int considerationsCount)
    {
        public readonly ConsiderationData[] considerations = new ConsiderationData[considerationsCount];
        public float actionScore;
    }

    /// <summary>One consideration's contribution to a score.</summary>
    /// <param name="veto">This consideration or an earlier one forbids the action.</param>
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
