/*
 * An attack starts a coroutine that waits out the delay and then explodes whatever missile
 * DetonationTarget holds at that moment.
 */
namespace Game;

/// <summary>Detonates a planted missile after a short delay.</summary>
public sealed class DetonatorWeapon : SpecialWeapon
{
    [Authored]
    private float _detonationDelay = 0.2f;

    public AbstractMissile? DetonationTarget;

    public override void MakeAttack(Character owner, int time) => BattleManager.Instance.Run(Detonate());

    public override void ResetAmmo(Character owner)
    {
        base.ResetAmmo(owner);
        DetonationTarget = null;
    }

    private IEnumerator<Wait> Detonate()
    {
        yield return Wait.Seconds(_detonationDelay);
        // Read only after the wait, so a reset in the meantime cancels the detonation.
        DetonationTarget.OrNull()?.Explode();
    }
}
