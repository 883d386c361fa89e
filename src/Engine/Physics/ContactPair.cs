using System.Numerics;

namespace Engine;

/// <summary>
/// A contact of two solid colliders in this step; A belongs to the older body. The impulse is the one on A.
/// </summary>
internal readonly record struct ContactPair(
    Collider A,
    Collider B,
    Vector3 Impulse,
    int FirstPoint,
    int PointCount
)
{
    public static readonly Comparison<ContactPair> ByAge = (x, y) =>
    {
        int order = ByBodies(x, y);
        if (order == 0)
            order = x.A.Age.CompareTo(y.A.Age);
        return order != 0 ? order : x.B.Age.CompareTo(y.B.Age);
    };

    public bool IsInWorld => A.Shape != null && B.Shape != null;

    /// <summary>Returns 0 for all contacts of the same pair of bodies.</summary>
    public static int ByBodies(ContactPair x, ContactPair y)
    {
        int order = BodyAge(x.A).CompareTo(BodyAge(y.A));
        return order != 0 ? order : BodyAge(x.B).CompareTo(BodyAge(y.B));
    }

    /// <summary>A collider without a body counts as a body of its own.</summary>
    public static long BodyAge(Collider c) => c.Home?.Age ?? c.Age;
}
