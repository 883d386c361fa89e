namespace Game;

public sealed class MeleeWeaponSettings : AbstractWeaponSettings
{
    /// <summary>The cone in which the attack hits.</summary>
    [Authored]
    public EllipticCone viewCone = null!;

    public override void Lerp(AbstractWeaponSettings a, AbstractWeaponSettings b, float t)
    {
        base.Lerp(a, b, t);
        if (a is not MeleeWeaponSettings from || b is not MeleeWeaponSettings to)
            return;
        viewCone.Lerp(from.viewCone, to.viewCone, t);
    }

    public override void Mult(AbstractWeaponSettings other, float t)
    {
        base.Mult(other, t);
        if (other is not MeleeWeaponSettings factors)
            return;
        viewCone.Mult(factors.viewCone, t);
    }
}
