namespace Game;

/// <summary>Sets a missile off at once, to its owner's credit.</summary>
public sealed class MissileDetonatorWeapon : SpecialWeapon
{
    public AbstractMissile? DetonationTarget;

    public override void MakeAttack(Character owner, int time) =>
        DetonationTarget.OrNull()?.Explode(owner: owner);
}
