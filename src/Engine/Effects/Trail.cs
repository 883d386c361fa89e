using System.Numerics;

namespace Engine;

/// <summary>A trail behind a moving object.</summary>
public sealed class Trail : Component
{
    private const float Spacing = 0.08f;

    // A ring buffer, oldest first.
    private readonly (Vector3 At, double Time)[] _points = new (Vector3, double)[96];
    private int _first;
    private int _count;

    /// <summary>How long each point stays visible.</summary>
    [Authored]
    public float Seconds { get; set; } = 0.5f;

    [Authored]
    public float Width { get; set; } = 0.1f;

    /// <summary>Whether new points are added.</summary>
    [Authored]
    public bool Emits { get; set; } = true;

    /// <summary>Colour from the object to the end of the trail.</summary>
    [Authored]
    public Gradient? Fade { get; set; }

    [Authored]
    public Material? Material { get; set; }

    internal int Count => _count;

    public void Clear() => _count = 0;

    /// <summary>A point of the trail and the elapsed fraction of its lifetime; index 0 is the oldest.</summary>
    internal (Vector3 At, float Age) this[int i]
    {
        get
        {
            (Vector3 at, double time) = _points[(_first + i) % _points.Length];
            return (at, Seconds > 0 ? Math.Clamp((float)(Clock.Now - time) / Seconds, 0, 1) : 1);
        }
    }

    internal void Advance()
    {
        while (_count > 0 && Clock.Now - _points[_first].Time > Seconds)
        {
            _first = (_first + 1) % _points.Length;
            _count--;
        }
        if (!Emits || App.Desktop == null)
            return;
        Vector3 at = Object.Position;
        // The newest point follows the object until it is far enough from the previous one.
        bool isDue = _count < 2 || Vector3.DistanceSquared(this[_count - 2].At, at) > Spacing * Spacing;
        if (!isDue)
            _count--;
        else if (_count == _points.Length)
        {
            _first = (_first + 1) % _points.Length;
            _count--;
        }
        _points[(_first + _count++) % _points.Length] = (at, Clock.Now);
    }

    protected override void OnEnabled()
    {
        Clear();
        Particles.Add(this);
    }

    protected override void OnDisabled() => Particles.Remove(this);
}
