using KNet;

namespace Game;

// The barrel automatically aims at the height of the nearest visible enemy.
public partial class MachineGun
{
    private const float MuzzleRadius = 0.1f;

    /// <summary>Layers that block the line of sight.</summary>
    [Authored]
    private LayerMask _aimLayer;

    /// <summary>Reference object for vertical angles.</summary>
    [Authored]
    private SceneObject? _verticalAimRoot;

    /// <summary>Degrees per physics step.</summary>
    [Authored]
    private float _verticalAimAngularSpeed = 0.1f;

    [Authored]
    private EllipticCone? _verticalAimCone;

    /// <summary>Angle in degrees without a target.</summary>
    [Authored]
    private float _defaultVerticalRotation;

    /// <summary>Without an enemy, aims at destructible objects.</summary>
    [Authored]
    private bool _attackDestructibleObjects;

    private float _verticalRotation;

    private void Aim()
    {
        if (!_verticalJoint.Exists())
            return;
        _verticalRotation = Ease.Toward(
            _verticalRotation,
            FindTargetAngle() ?? _defaultVerticalRotation,
            _verticalAimAngularSpeed
        );
        _verticalJoint.Drive = MotorMode.Angle;
        _verticalJoint.Target = _verticalRotation;
    }

    private float? FindTargetAngle()
    {
        if (
            !Character.Exists()
            || !_verticalAimRoot.Exists()
            || !_verticalAimCone.Exists()
            || Physics.Touches(Probe.Sphere(_verticalAimCone.Object.Position, MuzzleRadius), _aimLayer, false)
        )
            return null;
        _verticalAimRoot.LocalAngles = new(0, _verticalJoint!.Object.LocalAngles.Y, 0);
        float best = float.MaxValue;
        float? angle = null;
        foreach (BattleEntity entity in NetworkEnviroment.World.GetComponents<BattleEntity>() ?? [])
        {
            if (!entity.Exists() || !entity.Object.IsActiveInTree || entity.teamId == Character.GetTeamId())
                continue;
            int count = CharacterLogic.AimLogic.FilterOutAimTargetCount(
                Character,
                entity,
                entity.GetAimTargetsCount(false)
            );
            for (int i = 0; i < count; i++)
                TryTarget(entity.GetAimTarget(i).Position, entity, ref best, ref angle);
        }
        if (angle == null && _attackDestructibleObjects)
            foreach (
                DestructibleObjectBase thing in NetworkEnviroment.World.GetComponents<DestructibleObjectBase>()
                    ?? []
            )
                if (thing.Exists() && thing.Object.IsActiveInTree)
                    TryTarget(thing.Object.Position, null, ref best, ref angle);
        return angle;
    }

    private void TryTarget(Vector3 point, BattleEntity? enemy, ref float best, ref float? angle)
    {
        float distance = Vector3.DistanceSquared(Object.Position, point);
        if (
            distance >= best
            || !_verticalAimCone!.IsInside(point)
            || Physics.Line(_verticalAimCone.Object.Position, point, _aimLayer, false, out Hit hit)
                && enemy?.HasWall(hit.Collider) != true
        )
            return;
        Vector3 local = _verticalAimRoot!.ToLocal(point);
        best = distance;
        angle = -Trig.Atan2(local.Y, local.Z) * Ease.Degrees;
    }
}
