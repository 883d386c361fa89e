namespace Game;

/// <summary>How a missile is thrown. All vectors are relative to the thrower.</summary>
public sealed class MissileWeaponSettings : AbstractWeaponSettings
{
    /// <summary>The position at which the missile appears, in metres.</summary>
    [Authored]
    public Vector3 throwStartPoint;

    /// <summary>The rotation of planted missiles relative to the wall, in degrees.</summary>
    [Authored]
    public Vector3 throwStartRotation;

    /// <summary>The force that acts on a thrown missile during one physics step, in newtons.</summary>
    [Authored]
    public Vector3 throwForce;

    /// <summary>Mixed like the other settings, but not used by any weapon yet.</summary>
    [Authored]
    public Vector3 throwTorque;

    /// <summary>Time between the attack and the throw, in seconds.</summary>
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
