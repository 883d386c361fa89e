namespace Game.AI;

/// <summary>Debug data: the score of one action for one agent, with its considerations.</summary>
public sealed class ListAction(AIAction action, AIAgent agent)
{
    private static readonly Color Forbidding = new(1, 0.85f, 0.3f);

    private readonly List<ListProperty> _properties = [];
    private float _score;
    private bool _selected;

    public IReadOnlyList<ListProperty> Properties => _properties;
    public string EditorName => $"{action.ActionType} - {_score:0.00}";

    public Color GetActionColor() => _selected ? new(1, 0.35f, 0.35f) : new(0, 1, 1);

    /// <summary>Scores the action again with the bot's latest properties, without changing the bot's state.</summary>
    public float Evaluate(AIPropertiesContainer properties)
    {
        AIAction.EvaluationData data = action.GetEvaluationData(properties);
        _properties.Clear();
        bool wasVetoed = false;
        foreach (AIAction.ConsiderationData share in data.considerations)
        {
            bool forbids = share.veto && !wasVetoed;
            wasVetoed = share.veto;
            if (share.enabled)
                _properties.Add(
                    new(share.propertyType, share.WeightedScore, forbids ? Forbidding : Color.White)
                );
        }
        // An agent can have several actions of the same type.
        _selected = agent.TopAction == action;
        _score = data.actionScore + (_selected ? action.ActionInertia : 0);
        return data.actionScore;
    }
}
