namespace Game;

/// <summary>A weapon that an ability puts into the hand: no fire cone, no buffs of its own to replace.</summary>
public abstract class SpecialWeapon : AbstractWeapon
{
    public override bool CheckCanAttack(Character owner) => true;

    public override void Aim(Vector3 point) { }

    public override void SetBuff(BuffId[] buffs) => throw new NotSupportedException();

    public override BuffId[] GetUseBuff() => throw new NotSupportedException();
}
