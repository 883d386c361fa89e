/*
 * Advances to the next root at each attack on the server and throws one missile from there. The
 * index moves before the throw, so three roots fire in the order 1, 2, 0.
 */
using KNet;

namespace Game;

/// <summary>A weapon with several launchers that fire in turn.</summary>
public sealed class TwoMissilesWeapon : MissileWeapon
{
    [Authored]
    private SceneObject[] _roots = [];

    private int _current;

    public override void MakeAttack(Character owner, int time)
    {
        if (NetworkEnviroment.IsClient || _roots.Length == 0)
            return;
        _current = (_current + 1) % _roots.Length;
        if (GetSettings(owner) is MissileWeaponSettings settings)
            owner.Run(Throw(owner, settings, _roots[_current], 0));
        makeAttackAction?.Invoke();
    }
}
