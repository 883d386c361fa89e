using Jitter2.Dynamics;

namespace Engine;

/// <summary>Two solid colliders that touch in this step, that of the older body first.</summary>
internal readonly record struct Touch(Collider A, Collider B, Arbiter Arbiter)
{
    public static readonly Comparison<Touch> ByAge = (x, y) =>
    {
        var order = ByBodies(x, y);
        if (order == 0)
            order = x.A.Age.CompareTo(y.A.Age);
        return order != 0 ? order : x.B.Age.CompareTo(y.B.Age);
    };

    /// <summary>The same for all touches of one pair of bodies.</summary>
    public static int ByBodies(Touch x, Touch y)
    {
        var order = Age(x.A).CompareTo(Age(y.A));
        return order != 0 ? order : Age(x.B).CompareTo(Age(y.B));
    }

    /// <summary>A collider without a body counts as one.</summary>
    public static long Age(Collider c) => c.Home?.Age ?? c.Age;
}
