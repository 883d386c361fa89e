using KNet;

namespace Game;

/// <summary>Drops bombs in a straight line in front of the owner.</summary>
public sealed class AirStrikeWeapon : StrikeWeapon
{
    [Authored]
    private float _distanceBetweenStrikes = 3;

    [Authored]
    private LayerMask _castMask;

    [Authored]
    private float _castDistance = 100;

    public override void MakeAttack(Character owner, int time)
    {
        if (NetworkEnviroment.IsClient || GetSettings(owner) is not MissileWeaponSettings settings)
            return;
        for (int i = 0; i < Pool.Length; i++)
        {
            Vector3 origin = owner.Object.ToWorld(
                settings.throwStartPoint + new Vector3(0, 0, i * _distanceBetweenStrikes)
            );
            Pool[i].missile.Object.Position = origin;
            float ground = Physics.Ray(origin, -Vector3.UnitY, _castDistance, _castMask, false, out Hit hit)
                ? hit.Point.Y
                : 0;
            _targetsEffects[i].Position = origin with { Y = ground };
        }
        BattleManager battle = BattleManager.Instance;
        battle.Run(PlaceTargetEffect(Pool.Length, settings.delay));
        battle.Run(LaunchAirStrike(owner, Pool.Length, settings.fireLockTime, settings.delay));
    }
}
