namespace Engine;

/// <summary>A state of an animator: one clip, or a blend of several by two parameters.</summary>
public sealed class GraphState
{
    public string Clip { get; set; } = "";

    /// <summary>Clips that replace <see cref="Clip"/> at certain values of the parameter <see cref="By"/>.</summary>
    public Dictionary<int, string> Variants { get; set; } = [];

    public string By { get; set; } = "";

    public ClipBlend? Mix { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>Name of the parameter that multiplies the speed.</summary>
    public string SpeedBy { get; set; } = "";

    /// <summary>Name of the parameter with the duration in seconds that the clip is stretched to.</summary>
    public string EndsIn { get; set; } = "";

    /// <summary>Bones rotated in proportion to a parameter.</summary>
    public List<Bend> Bends { get; set; } = [];

    public List<StateHook> Hooks { get; set; } = [];

    internal string Name { get; private set; } = "";
    internal int BySlot { get; private set; } = -1;
    internal int SpeedSlot { get; private set; } = -1;
    internal int EndsInSlot { get; private set; } = -1;

    private readonly Dictionary<int, BoundClip?> _variants = [];
    private BoundClip? _clip;

    internal void Prepare(AnimatorGraph graph, string name)
    {
        Name = name;
        BySlot = By.Length > 0 ? graph.Slot(By) : -1;
        SpeedSlot = SpeedBy.Length > 0 ? graph.Slot(SpeedBy) : -1;
        EndsInSlot = EndsIn.Length > 0 ? graph.Slot(EndsIn) : -1;
        _clip = graph.Clip(Clip);
        foreach ((int value, string clip) in Variants)
            _variants[value] = graph.Clip(clip);
        Mix?.Prepare(graph);
        foreach (Bend bend in Bends)
            bend.Prepare(graph);
    }

    internal BoundClip? Choose(int value) => _variants.TryGetValue(value, out BoundClip? clip) ? clip : _clip;
}
