using KNet;

namespace Game;

/// <summary>Drops bombs at random positions around the <see cref="AirMarker"/> that the owner has thrown.</summary>
public sealed class AirStrikeMarkerWeapon : StrikeWeapon
{
    public float RadiusStrike = 5;

    public override void MakeAttack(Character owner, int time)
    {
        if (
            NetworkEnviroment.IsClient
            || GetSettings(owner) is not MissileWeaponSettings settings
            || AirMarker.TargetMarker(owner) is not { } target
        )
            return;
        int strikes = Math.Min(GetDamageSettings().ShotCount, Pool.Length);
        for (int i = 0; i < strikes; i++)
        {
            Vector2 offset = Rng.Shared.InDisc() * RadiusStrike;
            Vector3 point = target.Object.Position + new Vector3(offset.X, 0, offset.Y);
            // The marker may lie on top of an object, so the ground is searched for each bomb.
            if (
                Physics.Ray(
                    point + Vector3.UnitY,
                    -Vector3.UnitY,
                    20,
                    GameplayConfig.Instance.characterControllerCastLayer,
                    false,
                    out Hit hit
                )
            )
                point = hit.Point;
            Pool[i].missile.Object.Position = _targetsEffects[i].Position = point;
        }
        BattleManager battle = BattleManager.Instance;
        battle.Run(PlaceTargetEffect(strikes, settings.delay));
        battle.Run(LaunchAirStrike(owner, strikes, settings.fireLockTime, settings.delay));
    }
}
