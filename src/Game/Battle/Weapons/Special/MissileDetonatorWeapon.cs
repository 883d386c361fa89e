/*
 * Explodes the missile in DetonationTarget at once, with the attacker as the explosion's owner;
 * without a target nothing happens.
 */
namespace Game;

/// <summary>Detonates a missile immediately.</summary>
public sealed class MissileDetonatorWeapon : SpecialWeapon
{
    public AbstractMissile? DetonationTarget;

    public override void MakeAttack(Character owner, int time) =>
        DetonationTarget.OrNull()?.Explode(owner: owner);
}
