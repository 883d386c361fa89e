using System.Numerics;

namespace Engine;

/// <summary>
/// A contact of two bodies, from the perspective of the component that receives it. Valid only during the call.
/// </summary>
public sealed class Contact
{
    private ContactPoint[] _points = new ContactPoint[16];
    private int _count;

    internal Contact() { }

    public Collider Own => _points[0].Own;
    public Collider Other => _points[0].Other;

    /// <summary>
    /// The impulse on the own body in this step, in newton seconds; divided by the duration of the step it is the
    /// force.
    /// </summary>
    public Vector3 Impulse { get; private set; }

    public ReadOnlySpan<ContactPoint> Points => _points.AsSpan(0, _count);

    internal void Begin(Vector3 impulse)
    {
        Impulse = impulse;
        _count = 0;
    }

    internal void Add(in ContactPoint point)
    {
        if (_count == _points.Length)
            Array.Resize(ref _points, _count * 2);
        _points[_count++] = point;
    }

    internal void End()
    {
        Array.Clear(_points, 0, _count);
        _count = 0;
    }
}
