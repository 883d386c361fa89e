using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// The convex hull of a mesh or of some points, of which there must be at least four that are not in one plane.
/// </summary>
public sealed class Hull : Collider
{
    private PointCloudShape? _form;
    private Vector3 _middle;
    private Vector3 _scale;

    [Authored]
    public Mesh? Mesh
    {
        get;
        set
        {
            field = value;
            Renew();
        }
    }

    /// <summary>Used if there is no mesh.</summary>
    [Authored]
    public Vector3[] Points
    {
        get;
        set
        {
            field = value;
            Renew();
        }
    } = [];

    private protected override Vector3 Middle => _middle;

    private protected override RigidBodyShape? Fit(Vector3 scale)
    {
        if (_form != null && scale == _scale)
            return _form;
        _scale = scale;
        Vector3[] points = (Mesh?.Vertices ?? Points).Distinct().ToArray();
        if (points.Length < 4)
            return null;
        (Vector3 low, Vector3 high) = (points[0], points[0]);
        foreach (Vector3 p in points)
            (low, high) = (Vector3.Min(low, p), Vector3.Max(high, p));
        _middle = (low + high) / 2;
        JVector[] corners = new JVector[points.Length];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = (points[i] - _middle) * scale;
        return _form = new PointCloudShape(corners.AsSpan());
    }

    private void Renew()
    {
        _form = null;
        Changed();
    }
}
