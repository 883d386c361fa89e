namespace Game;

public static class ColliderExtensions
{
    /// <summary>The material that answers for the collider's hits.</summary>
    public static ColliderMaterial? GetMaterial(this Collider collider) =>
        ColliderMaterial.GetMaterial(collider);

    /// <summary>Who set the collider's body in motion; without anybody at least what it was.</summary>
    public static ImpactDealer GetImpactDealer(this Collider collider) =>
        collider.Body?.GetMaterial()?.ImpactDealer ?? new(null, null, collider.GetDamageType());

    /// <summary>What kind of damage the collider's body does.</summary>
    public static DamageType GetDamageType(this Collider collider) =>
        collider.Body?.GetDamageType() ?? DamageType.Physics;
}
