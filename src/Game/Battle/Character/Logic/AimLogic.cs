using KNet;

namespace Game.CharacterLogic;

/// <summary>Chooses the enemy in the weapon's cone and keeps how far aiming has come.</summary>
public sealed class AimLogic : AbstractLogic
{
    public SyncData sync;

    [Authored]
    private SceneObject _aimOrigin = null!;

    [Authored]
    private SceneObject _enemyAimTarget = null!;

    [Authored]
    private SceneObject _pointOfView = null!;

    /// <summary>What blocks aiming.</summary>
    [Authored]
    private LayerMask _aimLayer;

    [Authored]
    private LayerMask _controllableLayer;

    /// <summary>The world point that the weapon aims at.</summary>
    public Vector3 AimTarget { get; set; }
    public LayerMask AimLayer => _aimLayer;
    public SceneObject EnemyAimTarget => _enemyAimTarget;

    [Pending("chooses a target inside the cone")]
    public void UpdateAimTarget(EllipticCone viewCone) { }

    [Pending("turns a weapon to the target")]
    public void Aim(AbstractWeapon weapon) { }

    [Pending("where aiming angles start")]
    public SceneObject GetAimOrigin() => _aimOrigin;

    [Pending("where view cones start")]
    public Vector3 GetPointOfViewPosition() => default;

    [Pending("where view cones look")]
    public Vector3 GetPointOfViewRotation(AimWeaponSettings? settings) => default;

    [Pending("whether the weapon is raised")]
    public bool IsAiminig() => false;

    [Pending("how many of a target's points count")]
    public static int FilterOutAimTargetCount(Character owner, BattleEntity potentialTarget, int count) =>
        count;

    public struct SyncData : IRecord
    {
        public const int MAX_AIM_TARGET_INDEX = 7;

        public float aimProgress;
        public float aimedTime;
        public BattleEntity? aimTarget;
        public int aimTargetIndex;

        /// <summary>Weight of the weapon's settings for aimed fire.</summary>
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
