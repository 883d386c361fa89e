namespace Game.AI;

/// <summary>Keeps the best of some actions, and sticks to it a little.</summary>
public sealed class AIAgent : Component
{
    /// <summary>Of equals the first one wins.</summary>
    [Authored]
    private AIAction[] _actions = [];

    /// <summary>Actions are shared between bots, their scores are not.</summary>
    private float[] _scores = [];
    private ListAction[]? _listActions;
    private AIPropertiesContainer _propertiesContainer = null!;

    /// <summary>What it does now.</summary>
    public AIAction? TopAction { get; private set; }

    /// <summary>The last update changed that.</summary>
    public bool ActionIsNew { get; private set; }

    public void Init(AIPropertiesContainer properties)
    {
        _propertiesContainer = properties;
        _scores = new float[_actions.Length];
        foreach (AIAction action in _actions)
        foreach (AIConsideration consideration in action.Considerations)
            properties.AddAIProperty(consideration.PropertyType);
    }

    public void UpdateAgent(AIContext context)
    {
        AIAction? previous = TopAction;
        float best = 0;
        if (previous != null)
            best = EvaluateAction(Array.IndexOf(_actions, previous), context) + previous.ActionInertia;
        for (int i = 0; i < _actions.Length; i++)
        {
            AIAction action = _actions[i];
            if (!action.Enable || action == TopAction)
                continue;
            float score = EvaluateAction(i, context);
            if (score > best)
                (TopAction, best) = (action, score);
        }
        ActionIsNew = TopAction != previous;
    }

    private float EvaluateAction(int index, AIContext context)
    {
        AIAction action = _actions[index];
        bool isHeldBack =
            action.DisableIfAiHasActiveObjective
            && context is { objectiveIsActive: true, objectiveIsReachable: true }
            && !context.forceIgnoreObjectiveFlagsWhileObjectiveIsActive;
        float score = isHeldBack ? 0 : action.Evaluate(_propertiesContainer);
        if (float.IsNaN(score))
            score = 0;
        _scores[index] = score;
        AbstractGameLogic? mode = BattleManager.Instance.OrNull()?.GameLogic.OrNull();
        return isHeldBack || mode == null ? score : mode.ModifyActionScore(context, action.ActionType, score);
    }

    /// <summary>What an action found for itself, before the mode had its say.</summary>
    public float GetActionScore(AIAction.Type type)
    {
        for (int i = 0; i < _actions.Length; i++)
            if (_actions[i].ActionType == type)
                return _scores[i];
        return 0;
    }

    /// <summary>For developers: all actions with their reasons, as the bot last found them.</summary>
    public IReadOnlyList<ListAction> EvaluateListActions()
    {
        _listActions ??= InitializeListActions();
        foreach (ListAction action in _listActions)
            action.Evaluate(_propertiesContainer);
        return _listActions;
    }

    private ListAction[] InitializeListActions() =>
        Array.ConvertAll(_actions, action => new ListAction(action, this));
}
