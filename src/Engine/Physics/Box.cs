using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine;

public sealed class Box : CentredCollider
{
    private BoxShape? _form;

    [Authored]
    public Vector3 Size
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = Vector3.One;

    private protected override RigidBodyShape Fit(Vector3 scale)
    {
        Vector3 size = Vector3.Max(Vector3.Abs(Size * scale), new Vector3(Thinnest));
        _form ??= new BoxShape(size);
        _form.Size = size;
        return _form;
    }
}
