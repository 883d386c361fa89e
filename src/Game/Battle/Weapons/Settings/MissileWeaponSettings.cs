namespace Game;

/// <summary>How a missile leaves the thrower, in his own frame.</summary>
public sealed class MissileWeaponSettings : AbstractWeaponSettings
{
    /// <summary>The force acts for one physics step; the turn is that of planted missiles, in degrees.</summary>
    [Authored]
    public Vector3 throwStartPoint,
        throwStartRotation,
        throwForce,
        throwTorque;

    /// <summary>Seconds from the attack to the throw.</summary>
    [Authored]
    public float delay;

    public override void Lerp(AbstractWeaponSettings a, AbstractWeaponSettings b, float t)
    {
        base.Lerp(a, b, t);
        if (a is not MissileWeaponSettings from || b is not MissileWeaponSettings to)
            return;
        t = Math.Clamp(t, 0, 1);
        throwStartPoint = Vector3.Lerp(from.throwStartPoint, to.throwStartPoint, t);
        throwStartRotation = Vector3.Lerp(from.throwStartRotation, to.throwStartRotation, t);
        throwForce = Vector3.Lerp(from.throwForce, to.throwForce, t);
        throwTorque = Vector3.Lerp(from.throwTorque, to.throwTorque, t);
        delay = Ease.Lerp(from.delay, to.delay, t);
    }

    public override void Mult(AbstractWeaponSettings other, float t)
    {
        base.Mult(other, t);
        Logger.LogError("MissileWeaponSettings not implemented!");
    }
}
