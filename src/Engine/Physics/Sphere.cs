using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine;

public sealed class Sphere : CentredCollider
{
    private SphereShape? _form;

    [Authored]
    public float Radius
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = 0.5f;

    private protected override RigidBodyShape Fit(Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        float radius = MathF.Max(Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), Thinnest);
        _form ??= new SphereShape(radius);
        _form.Radius = radius;
        return _form;
    }
}
