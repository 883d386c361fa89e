using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>The tightest convex form around some points, four at least and not all in one plane.</summary>
public sealed class Hull : Collider
{
    private PointCloudShape? _form;
    private Vector3 _middle;
    private Vector3 _scale;

    [Authored]
    public Vector3[] Points
    {
        get;
        set
        {
            field = value;
            _form = null;
            // Points can't be changed in place: a new form needs a new shape.
            if (Shape != null)
                Rejoin();
        }
    } = [];

    private protected override Vector3 Middle => _middle;

    private protected override RigidBodyShape Fit(Vector3 scale)
    {
        if (_form != null && scale == _scale)
            return _form;
        _scale = scale;
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        foreach (var p in Points)
        {
            low = Vector3.Min(low, p);
            high = Vector3.Max(high, p);
        }
        _middle = (low + high) / 2;
        var corners = new JVector[Points.Length];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = (Points[i] - _middle) * scale;
        return _form = new PointCloudShape(corners.AsSpan());
    }
}
