using KNet;

namespace Game;

/// <summary>Gives its owner a buff, shortly after it is used.</summary>
public sealed class AdrenalineWeapon : SpecialWeapon
{
    [Authored]
    private float _delay = 0.2f;

    [Authored]
    private BuffId _buffId;

    [Authored]
    private bool _standUpOnUse;

    public override void MakeAttack(Character owner, int time)
    {
        if (NetworkEnviroment.IsClient)
            return;
        BattleManager.Instance.Run(Use(owner));
        makeAttackAction?.Invoke();
    }

    private IEnumerator<Wait> Use(Character owner)
    {
        yield return Wait.Seconds(_delay);
        if (!owner.Exists() || owner.IsDead || !owner.buffLogic.Exists())
            yield break;
        owner.buffLogic.ApplyBuff(
            _buffId,
            NetworkEnviroment.TimeManager.CurrentTime,
            new() { character = owner }
        );
        if (_standUpOnUse)
            owner.movement.sync.isCrouching = false;
    }
}
