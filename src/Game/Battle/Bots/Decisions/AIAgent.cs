namespace Game.AI;

/// <summary>Selects the best of several actions, with a small bonus for the current one.</summary>
public sealed class AIAgent : Component
{
    /// <summary>If scores are equal, the first action wins.</summary>
    [Authored]
    private AIAction[] _actions = [];

    /// <summary>Actions are shared between bots; scores are per bot.</summary>
    private float[] _scores = [];
    private ListAction[]? _listActions;
    private AIPropertiesContainer _propertiesContainer = null!;

    /// <summary>The current action.</summary>
    public AIAction? TopAction { get; private set; }

    /// <summary>The last update changed the current action.</summary>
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

    /// <summary>An action's own score, before the game mode modifies it.</summary>
    public float GetActionScore(AIAction.Type type)
    {
        for (int i = 0; i < _actions.Length; i++)
            if (_actions[i].ActionType == type)
                return _scores[i];
        return 0;
    }

    /// <summary>Debug data: all actions with their considerations, from the bot's latest evaluation.</summary>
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
