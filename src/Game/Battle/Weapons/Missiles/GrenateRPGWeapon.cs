using KNet;

namespace Game;

/// <summary>Shoots grenades in an arc that ends at a fixed distance.</summary>
public sealed class GrenateRPGWeapon : MissileWeapon
{
    [Authored]
    private Vector3[] _missilesStartOffsets = [];

    [Authored]
    private float TargetDistance = 10;

    [Authored]
    private float LaunchAngle = 45;

    private int _shotTurn;

    public override void MakeAttack(Character owner, int time)
    {
        if (NetworkEnviroment.IsClient)
            return;
        if (GetSettings(owner) is not MissileWeaponSettings settings)
        {
            Logger.LogError("Before throw missile create settings!");
            return;
        }
        if (GetNextMissile() is not { } missile)
            return;
        missile.SetOwner(owner);
        missile.Object.IsActive = true;
        Prepare(missile, owner);
        Vector3 offset =
            _missilesStartOffsets.Length > 0
                ? _missilesStartOffsets[_shotTurn % _missilesStartOffsets.Length]
                : default;
        _shotTurn = _shotTurn + 1 < Pool.Length ? _shotTurn + 1 : 0;
        missile.Object.Position = GetStart(owner, settings.throwStartPoint + offset);
        missile.Object.Rotation = owner.Object.Rotation;
        missile.Body!.IsKinematic = false;
        missile.Body.Velocity = Ballistics.GetVelocity(Object.Forward * TargetDistance, LaunchAngle);
    }
}
