using Jitter2.Collision;

namespace Engine;

/// <summary>Decides which pairs of shapes can collide.</summary>
internal sealed class PairFilter : IBroadPhaseFilter
{
    /// <summary>Permanent conditions. They exclude most pairs early.</summary>
    public static bool CanMeet(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        (Collider one, Collider two) = (((PlacedShape)a).Owner, ((PlacedShape)b).Owner);
        return one.Home != two.Home && one.IsSolid && two.IsSolid;
    }

    /// <summary>Conditions that can change at any time.</summary>
    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        (Collider one, Collider two) = (((PlacedShape)a).Owner, ((PlacedShape)b).Owner);
        return Detects(one.Home)
            && Detects(two.Home)
            && Physics.CanMeet(one, two)
            && !(
                one.Home is { Jointed.Count: > 0 } body && two.Home != null && body.Jointed.Contains(two.Home)
            );
    }

    private static bool Detects(Body? body) => body == null || body.DetectsContacts;
}
