using System.Numerics;

namespace Engine;

/// <summary>
/// Animates an object and its bones by a state machine. State hooks and clip events trigger game rules, so each is
/// called exactly once and in order, even if nothing is rendered. Poses are evaluated only when something reads them.
/// </summary>
public sealed class Animator : Animated
{
    private readonly Dictionary<int, double> _loose = [];
    private double[] _values = [];
    private LayerPlayback[] _layers = [];
    private AnimatorGraph? _running;
    private AnimatorPose? _pose;
    private bool _isHeld;

    [Authored]
    public AnimatorGraph? Graph
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (IsRunning)
                Restart();
        }
    }

    /// <summary>
    /// Root motion moves the object, or is passed to its components if one of them implements the hook.
    /// </summary>
    [Authored]
    public bool AppliesRootMotion { get; set; } = true;

    /// <summary>The root motion of the last update, in world space.</summary>
    public Vector3 DeltaPosition { get; private set; }

    /// <summary>The world position after the last root motion.</summary>
    public Vector3 RootPosition { get; private set; }

    public Quaternion RootRotation { get; private set; } = Quaternion.Identity;

    internal LayerPlayback[] Layers
    {
        get
        {
            if (_running != Graph)
                Restart();
            return _layers;
        }
    }

    /// <summary>The id of a parameter or trigger, for faster access than by name.</summary>
    public static int Id(string name)
    {
        uint hash = 2166136261u;
        foreach (char c in name)
            hash = (hash ^ c) * 16777619;
        return (int)hash;
    }

    public float GetFloat(int id) => (float)Read(id);

    public int GetInt(int id) => (int)Read(id);

    public bool GetBool(int id) => Read(id) != 0;

    public void Set(int id, float value) => Write(id, value);

    public void Set(int id, int value) => Write(id, value);

    public void Set(int id, bool value) => Write(id, value ? 1 : 0);

    /// <summary>Sets a trigger. It stays set until a transition consumes it.</summary>
    public void Trigger(int id) => Write(id, 1);

    public void SetWeight(int layer, float weight)
    {
        if (layer >= 0 && layer < Layers.Length)
            Layers[layer].Weight = weight;
    }

    /// <summary>Switches to a state at once and calls the exit and enter hooks before returning.</summary>
    public void Play(string state, int layer = 0)
    {
        if (layer < 0 || layer >= Layers.Length)
            return;
        LayerPlayback run = _layers[layer];
        if (run.Layer.Find(state) is { } found)
            run.Change(found, 0, _values);
    }

    public override void Advance(float seconds)
    {
        LayerPlayback[] layers = Layers;
        double[] values = _values;
        Vector3 way = default;
        for (int i = 0; i < layers.Length && Holds(values); i++)
        {
            Vector3 layerWay = layers[i].Advance(seconds, values);
            if (i == 0)
                way = layerWay;
        }
        if (!Holds(values) || !Object.Exists())
            return;
        MoveRoot(way);
        if (!Holds(values))
            return;
        _pose ??= new AnimatorPose(this, _running!);
        AskForHands();
        _pose.Expect();
    }

    /// <summary>Moves a hand to a point by inverse kinematics, until the animator's next update.</summary>
    public void PlaceHand(Limb hand, Vector3 at, float weight) => _pose?.PlaceHand(hand, at, weight);

    /// <summary>False if the animator was restarted or disabled since these values were read.</summary>
    internal bool Holds(double[] values) => values == _values && IsRunning;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!_isHeld)
            Restart();
        _isHeld = false;
    }

    /// <summary>Disabling only the component pauses the animation; deactivating its object resets it.</summary>
    protected override void OnDisabled() => _isHeld = Object.IsActiveInTree;

    private void Restart()
    {
        _running = Graph.OrNull();
        _loose.Clear();
        _pose?.Release();
        _pose = null;
        if (_running == null)
        {
            _values = [];
            _layers = [];
            return;
        }
        _running.Prepare();
        _values = [.. _running.Defaults];
        _layers = [.. _running.Layers.Select(layer => new LayerPlayback(this, layer))];
    }

    private void MoveRoot(Vector3 way)
    {
        Quaternion rotation = Object.Rotation;
        DeltaPosition = AppliesRootMotion && way != default ? Vector3.Transform(way, rotation) : default;
        RootPosition = Object.Position + DeltaPosition;
        RootRotation = rotation;
        if (Listens(Hook.RootMotion))
            Object.CallHook(Hook.RootMotion);
        else if (DeltaPosition != default)
            Object.Position = RootPosition;
    }

    private void AskForHands()
    {
        _pose!.ForgetHands();
        if (!Listens(Hook.Hands))
            return;
        for (int i = 0; i < _layers.Length; i++)
            Object.CallHook(Hook.Hands, null, i);
    }

    private bool Listens(Hook hook)
    {
        IReadOnlyList<Component> components = Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i].IsRunning && components[i].Hears(hook))
                return true;
        }
        return false;
    }

    private double Read(int id)
    {
        if (_running != Graph)
            Restart();
        int slot = _running?.Find(id) ?? -1;
        return slot >= 0 ? _values[slot] : _loose.GetValueOrDefault(id);
    }

    private void Write(int id, double value)
    {
        if (_running != Graph)
            Restart();
        int slot = _running?.Find(id) ?? -1;
        if (slot >= 0)
            _values[slot] = value;
        else
            _loose[id] = value;
    }
}
