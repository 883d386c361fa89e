using KNet;

namespace Game.CharacterLogic;

/// <summary>
/// Selects the target: the closest visible enemy in the weapon's cone. Also stores how far aiming has progressed.
/// </summary>
public sealed class AimLogic : AbstractLogic
{
    private const float EyeRadius = 0.1f;

    /// <summary>All points of a character are closer to its position than this, in metres.</summary>
    private const float BodyRadius = 3;

    public SyncData sync;

    [Authored]
    private SceneObject _aimOrigin = null!;

    [Authored]
    private SceneObject _enemyAimTarget = null!;

    [Authored]
    private SceneObject _pointOfView = null!;

    /// <summary>The layers of obstacles that block aiming.</summary>
    [Authored]
    private LayerMask _aimLayer;

    [Authored]
    private LayerMask _controllableLayer;

    /// <summary>The position at which the weapon aims.</summary>
    public Vector3 AimTarget { get; set; }
    public LayerMask AimLayer => _aimLayer;
    public SceneObject EnemyAimTarget => _enemyAimTarget;

    public override void OnBegin(ref int freeNetworkId)
    {
        if (NetworkEnviroment.IsClient)
            _aimOrigin.Destroy();
    }

    public override void OnRevive()
    {
        if (!NetworkEnviroment.IsClient)
            sync = default;
    }

    public override void ClientUpdate()
    {
        if (TargetPoint is { } target)
            AimTarget = target.Position;
    }

    /// <summary>Selects the closest enemy who is inside the cone and visible.</summary>
    public void UpdateAimTarget(EllipticCone viewCone)
    {
        ref BattleLogic.SyncDataBasic state = ref _c.battleLogic.sync;
        if (state.disableAbilitiesAndWeapons && !state.enableAimWhenWeaponsAreDisabled)
            return;
        Vector3 eye = viewCone.Object.Position;
        bool isEyeChecked = false;
        float best = 0;
        float reach = _c.modificators.FireRangeMult;
        float farthest = viewCone.Height * reach + BodyRadius;
        foreach (BattleEntity entity in BattleManager.Instance.GetBEnemies(_c.GetTeamId()))
        {
            // The list may contain destroyed objects.
            if (!entity.Exists() || !entity.IsEnabled || !entity.Object.IsActiveInTree)
                continue;
            Character? character = entity.GetCharacter().OrNull();
            // A quick check first, because calculating the position of a bone is slow.
            if (
                character != null
                && Vector3.DistanceSquared(eye, character.Object.Position) > farthest * farthest
            )
                continue;
            int count = FilterOutAimTargetCount(_c, entity, entity.GetAimTargetsCount(false));
            for (int i = 0; i < Math.Min(count, SyncData.MAX_AIM_TARGET_INDEX + 1); i++)
            {
                Vector3 point = entity.GetAimTarget(i).Position;
                if (!viewCone.IsInside(point, 1, 1, reach))
                    break;
                if (!isEyeChecked && Physics.Touches(Probe.Sphere(eye, EyeRadius), _aimLayer, false))
                    return;
                isEyeChecked = true;
                float distance = Vector3.Distance(eye, point);
                // The visibility check is slow, so it's only made for enemies who are closer than the best so far.
                if (sync.aimTarget != null && distance >= best || !IsInSight(eye, point, entity))
                    continue;
                (sync.aimTarget, sync.aimTargetIndex, best) = (entity, i, distance);
                break;
            }
        }
    }

    /// <summary>
    /// Whether a point of an enemy is visible from <paramref name="eye"/>. Vehicles hide the characters behind them, but
    /// not those inside.
    /// </summary>
    public bool IsInSight(Vector3 eye, Vector3 point, BattleEntity? enemy) =>
        (!Physics.Line(eye, point, _aimLayer, false, out Hit hit) || enemy?.HasWall(hit.Collider) == true)
        && (
            enemy?.GetCharacter().OrNull() is not { } character
            || character.IsInsideVehicle()
            || !Physics.Line(eye, point, _controllableLayer, false, out _)
        );

    /// <summary>Points a weapon at the target, or at the target's last position.</summary>
    public void Aim(AbstractWeapon? weapon)
    {
        if (_c.IsDead || !weapon.Exists())
            return;
        if (TargetPoint is { } target)
            AimTarget = target.Position;
        weapon.Aim(AimTarget);
    }

    /// <summary>The object from which aiming angles are measured.</summary>
    public SceneObject GetAimOrigin() => _c.CurrentControllable?.AimOrigin.OrNull() ?? _aimOrigin;

    /// <summary>The start of the cone in which targets are searched, and of the bullets of a gun in his hands.</summary>
    public Vector3 GetPointOfViewPosition() => (GunnerSeat?.PointOfView ?? _pointOfView).Position;

    /// <summary>
    /// The direction of the cone in which targets are searched, as angles. At a mounted gun, it's limited to the gun's
    /// range.
    /// </summary>
    public Vector3 GetPointOfViewRotation(AimWeaponSettings? settings)
    {
        if (settings == null || GunnerSeat is not { } seat)
            return _pointOfView.Angles;
        float yaw = seat.Object.Angles.Y;
        float half = settings.viewCone.HorizontalAngle;
        float from = seat.WeaponAimRangeStart + half;
        float to = MathF.Max(from, seat.WeaponAimRangeFinish - half);
        float offset = Math.Clamp(AngleUtils.Normalize360(_c.input.Direction - yaw), from, to);
        Vector3 view = seat.PointOfView!.Angles;
        return view with { Y = yaw + offset };
    }

    /// <summary>Whether the weapon is raised.</summary>
    public bool IsAiminig() =>
        _c.weapon.CurrentFireWeaponSettings?.aimSettings != null
        && _c.Animator.GetFloat(_c.animatorLogic.aimingParam.Id) > 0;

    /// <summary>
    /// The number of points of a target that may be aimed at. It's 0 for bots and monsters, unless the game mode wants
    /// bots to shoot monsters.
    /// </summary>
    public static int FilterOutAimTargetCount(Character? owner, BattleEntity? potentialTarget, int count) =>
        owner.Exists()
        && owner.Player is { isBot: true }
        && potentialTarget is { teamId: TeamId.ZOMBIE }
        && BattleManager.Instance.OrNull()?.GameLogic is { ShouldBotsShootZombies: false }
            ? 0
            : count;

    /// <summary>The point of the target at which the character aims; null without a target.</summary>
    public SceneObject? TargetPoint =>
        sync.aimTarget.Exists() && sync.aimTargetIndex < sync.aimTarget.aimTargets.Length
            ? sync.aimTarget.GetAimTarget(sync.aimTargetIndex).OrNull()
            : null;

    /// <summary>The character's seat, if the current weapon is fired from there.</summary>
    private Controllable? GunnerSeat =>
        _c.CurrentControllable is { } seat
        && seat.PointOfView.Exists()
        && seat.CanUseWeapon(_c.weapon.CurrentFireWeapon)
            ? seat
            : null;

    public struct SyncData : IRecord
    {
        public const int MAX_AIM_TARGET_INDEX = 7;

        public float aimProgress;
        public float aimedTime;
        public BattleEntity? aimTarget;
        public int aimTargetIndex;

        /// <summary>How much the weapon's additional settings for aimed fire apply, from 0 to 1.</summary>
        public float fireSettingsPower;

        public void List(Fields f)
        {
            const float precision = 0.01f;
            if (f.Part(0))
                f.Float(ref aimProgress, 6, 0, 1, precision);
            if (f.Part(1))
                f.Float(ref aimedTime, 6, 0, 7, precision);
            if (f.Part(2))
            {
                if (f.OptionalObject(ref aimTarget))
                    f.Int(ref aimTargetIndex, 0, MAX_AIM_TARGET_INDEX);
                else if (f.Fills)
                    aimTargetIndex = 0;
            }
            if (f.Part(3))
                f.Float(ref fireSettingsPower, 6, 0, 1, precision);
        }
    }
}
