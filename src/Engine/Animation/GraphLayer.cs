namespace Engine;

/// <summary>A layer of an animator's state machine, with one current state.</summary>
public sealed class GraphLayer
{
    public string Name { get; set; } = "";

    /// <summary>Name of the initial state; the first one if empty.</summary>
    public string Start { get; set; } = "";

    /// <summary>Initial weight, 0 to 1.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>Additive: its clips are added to the layers below instead of replacing them.</summary>
    public bool Adds { get; set; }

    /// <summary>The only objects that it may animate; all if empty.</summary>
    public List<string> Bones { get; set; } = [];

    public Dictionary<string, GraphState> States { get; set; } = [];

    /// <summary>Tested in this order.</summary>
    public List<GraphTransition> Transitions { get; set; } = [];

    internal GraphState? First { get; private set; }
    internal HashSet<string>? Mask { get; private set; }

    internal void Prepare(AnimatorGraph graph)
    {
        Mask = Bones.Count > 0 ? [.. Bones] : null;
        foreach ((string name, GraphState state) in States)
            state.Prepare(graph, name);
        foreach (GraphTransition transition in Transitions)
            transition.Prepare(graph, this);
        First = Start.Length > 0 ? Find(Start) : States.Values.FirstOrDefault();
    }

    internal GraphState? Find(string name)
    {
        if (States.TryGetValue(name, out GraphState? state))
            return state;
        Log.Error($"Layer '{Name}' has no state '{name}'");
        return null;
    }
}
