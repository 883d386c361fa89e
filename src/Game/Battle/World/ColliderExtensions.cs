namespace Game;

public static class ColliderExtensions
{
    [Pending("the material that knows the collider")]
    public static ColliderMaterial? GetMaterial(this Collider collider) => null;

    [Pending("who set the collider's body in motion")]
    public static ImpactDealer GetImpactDealer(this Collider collider) => ImpactDealer.Physics;
}
