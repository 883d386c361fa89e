namespace Game;

public static class RigidbodyExtensions
{
    public static RigidbodyMaterial? GetMaterial(this Body body) => RigidbodyMaterial.GetMaterial(body);

    public static DamageType GetDamageType(this Body body) =>
        body.GetMaterial()?.DamageType ?? DamageType.Physics;
}
