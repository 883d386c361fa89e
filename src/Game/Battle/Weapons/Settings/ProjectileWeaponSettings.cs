namespace Game;

public sealed class ProjectileWeaponSettings : AbstractWeaponSettings
{
    [Authored]
    public float fireConeHorizontalAngleMult = 1,
        fireConeVerticalAngleMult = 1,
        bulletDamageMult = 1;

    public override void Lerp(AbstractWeaponSettings a, AbstractWeaponSettings b, float t)
    {
        base.Lerp(a, b, t);
        if (a is not ProjectileWeaponSettings from || b is not ProjectileWeaponSettings to)
            return;
        t = Math.Clamp(t, 0, 1);
        fireConeHorizontalAngleMult = Ease.Lerp(
            from.fireConeHorizontalAngleMult,
            to.fireConeHorizontalAngleMult,
            t
        );
        fireConeVerticalAngleMult = Ease.Lerp(
            from.fireConeVerticalAngleMult,
            to.fireConeVerticalAngleMult,
            t
        );
        bulletDamageMult = Ease.Lerp(from.bulletDamageMult, to.bulletDamageMult, t);
    }

    public override void Mult(AbstractWeaponSettings other, float t)
    {
        base.Mult(other, t);
        if (other is not ProjectileWeaponSettings factors)
            return;
        t = Math.Clamp(t, 0, 1);
        fireConeHorizontalAngleMult *= Ease.Lerp(1, factors.fireConeHorizontalAngleMult, t);
        fireConeVerticalAngleMult *= Ease.Lerp(1, factors.fireConeVerticalAngleMult, t);
        bulletDamageMult *= Ease.Lerp(1, factors.bulletDamageMult, t);
    }
}
