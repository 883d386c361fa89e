using System.Numerics;

namespace Engine;

/// <summary>A primitive collider, which can be offset from its object.</summary>
public abstract class CentredCollider : Collider
{
    [Authored]
    public Vector3 Centre
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    private protected override Vector3 Middle => Centre;
}
