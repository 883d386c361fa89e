namespace Game;

public static class ColliderExtensions
{
    /// <summary>The material that handles the collider's hits.</summary>
    public static ColliderMaterial? GetMaterial(this Collider collider) =>
        ColliderMaterial.GetMaterial(collider);

    /// <summary>
    /// The character that set the collider's body in motion; without one, only the damage type is set.
    /// </summary>
    public static ImpactDealer GetImpactDealer(this Collider collider) =>
        collider.Body?.GetMaterial()?.ImpactDealer ?? new(null, null, collider.GetDamageType());

    /// <summary>The damage type that the collider's body causes.</summary>
    public static DamageType GetDamageType(this Collider collider) =>
        collider.Body?.GetDamageType() ?? DamageType.Physics;
}
