namespace Game;

public sealed class MissileWeaponSettings : AbstractWeaponSettings
{
    // In the thrower's frame.
    [Authored]
    public Vector3 throwStartPoint,
        throwStartRotation,
        throwForce,
        throwTorque;

    [Authored]
    public float delay;
}
