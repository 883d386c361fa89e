namespace Engine;

/// <summary>Two overlapping colliders, the older one first.</summary>
internal readonly record struct TriggerPair(Collider A, Collider B)
{
    public static readonly Comparison<TriggerPair> ByAge = (x, y) =>
        x.A.Age != y.A.Age ? x.A.Age.CompareTo(y.A.Age) : x.B.Age.CompareTo(y.B.Age);

    public bool IsInWorld => A.Shape != null && B.Shape != null;
}
