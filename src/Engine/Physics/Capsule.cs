using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>A capsule along the object's y axis; its height includes the hemispheres.</summary>
public sealed class Capsule : CentredCollider
{
    private CapsuleShape? _form;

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

    [Authored]
    public float Height
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = 2;

    private protected override RigidBodyShape Fit(Vector3 scale) => Fit(ref _form, Radius, Height, scale);

    internal static CapsuleShape Fit(ref CapsuleShape? form, float radius, float height, Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        radius = MathF.Max(radius * MathF.Max(scale.X, scale.Z), Thinnest);
        float length = MathF.Max(height * scale.Y - 2 * radius, Thinnest);
        form ??= new CapsuleShape(radius, length);
        form.Radius = radius;
        form.Length = length;
        return form;
    }
}
