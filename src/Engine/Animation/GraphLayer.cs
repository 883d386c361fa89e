namespace Engine;

/// <summary>One set of states, of which one is current.</summary>
public sealed class GraphLayer
{
    public string Name { get; set; } = "";

    /// <summary>State in which it begins; the first one if empty.</summary>
    public string Start { get; set; } = "";

    /// <summary>How much of it shows at the start, 0 to 1.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>Its clips are added to what lies below instead of replacing it.</summary>
    public bool Adds { get; set; }

    /// <summary>The only objects it may move; all if empty.</summary>
    public List<string> Bones { get; set; } = [];

    public Dictionary<string, GraphState> States { get; set; } = [];

    /// <summary>Tried in their order.</summary>
    public List<GraphTransition> Transitions { get; set; } = [];

    internal GraphState? First { get; private set; }
    internal HashSet<string>? Mask { get; private set; }

    internal void Prepare(AnimatorGraph graph)
    {
        Mask = Bones.Count > 0 ? [.. Bones] : null;
        foreach (var (name, state) in States)
            state.Prepare(graph, name);
        foreach (var transition in Transitions)
            transition.Prepare(graph, this);
        First = Start.Length > 0 ? Find(Start) : States.Values.FirstOrDefault();
    }

    internal GraphState? Find(string name)
    {
        if (States.TryGetValue(name, out var state))
            return state;
        Log.Error($"Layer '{Name}' has no state '{name}'");
        return null;
    }
}
