namespace Engine;

/// <summary>
/// The state machine of an animator. Layers are applied in order: a later one changes only the objects that its clips
/// name.
/// </summary>
[Folder("animations/graphs")]
public sealed class AnimatorGraph : Asset
{
    public ClipSet? Clips { get; set; }

    /// <summary>Initial values of the parameters that don't start at 0.</summary>
    public Dictionary<string, float> Parameters { get; set; } = [];

    /// <summary>Parameters that are reset when a transition uses them.</summary>
    public List<string> Triggers { get; set; } = [];

    public List<GraphLayer> Layers { get; set; } = [];

    private readonly Dictionary<int, int> _slots = [];
    private readonly Dictionary<AnimationClip, BoundClip> _bound = [];
    private readonly HashSet<int> _triggers = [];

    /// <summary>Names of all objects that the clips animate.</summary>
    internal List<string> Bones { get; } = [];

    internal List<double> Defaults { get; } = [];

    internal bool IsReady { get; private set; }

    protected override void OnLoaded() => Prepare();

    /// <summary>Resolves all names once. A graph created in code is prepared when an animator first uses it.</summary>
    internal void Prepare()
    {
        if (IsReady)
            return;
        IsReady = true;
        foreach ((string name, float value) in Parameters)
            Defaults[Slot(name)] = value;
        foreach (string name in Triggers)
            _triggers.Add(Slot(name));
        foreach (GraphLayer layer in Layers)
            layer.Prepare(this);
        foreach ((string upper, string lower, string end) in AnimatorPose.LimbBones)
        {
            Bone(upper);
            Bone(lower);
            Bone(end);
        }
    }

    /// <summary>The index of a parameter in the animators' values; −1 if the graph doesn't have it.</summary>
    internal int Find(int id) => _slots.GetValueOrDefault(id, -1);

    internal int Slot(string name)
    {
        int id = Animator.Id(name);
        if (!_slots.TryGetValue(id, out int slot))
        {
            _slots[id] = slot = Defaults.Count;
            Defaults.Add(0);
        }
        return slot;
    }

    internal bool IsTrigger(int slot) => _triggers.Contains(slot);

    /// <summary>The clip with resampled keyframes; null for an empty name.</summary>
    internal BoundClip? Clip(string name)
    {
        if (name.Length == 0 || Clips?.Find(name) is not { } clip)
            return null;
        if (!_bound.TryGetValue(clip, out BoundClip? bound))
            _bound[clip] = bound = new BoundClip(clip, Bones);
        return bound;
    }

    internal int Bone(string name)
    {
        int i = Bones.IndexOf(name);
        if (i >= 0)
            return i;
        Bones.Add(name);
        return Bones.Count - 1;
    }
}
