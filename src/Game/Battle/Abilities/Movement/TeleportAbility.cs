using KNet;

namespace Game;

/// <summary>Moves its owner forward to the farthest free place, over any obstacles.</summary>
public class TeleportAbility : AbstractAbility
{
    public class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 10;
        public float Distance = 3;
        public float Height = 1.5f;
    }

    private const float SearchStep = 0.5f;

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private FxId _effectBeforeUse,
        _effectAfterUse;

    [Authored]
    private float _immuneTime = 0.5f;

    /// <summary>The layers of obstacles that must not overlap with the owner after the jump.</summary>
    [Authored]
    private LayerMask _layerMask;

    private Capsule? _capsule;
    private int _lastUseShown;

    protected virtual UpgradeData? Level => GetCurrentAbilityUpgrade(AbilityUpgrades);

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins) =>
        _capsule = owner.controllerLogic.OuterCapsule.Object.Get<Capsule>();

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (NetworkEnviroment.IsClient || Level is not { } level || !_capsule.Exists())
            return;
        Vector3? landing = FindLanding(_capsule, level);
        PlayAt(_effectBeforeUse, owner);
        if (landing is { } spot)
        {
            owner.Controller.IsEnabled = false;
            owner.Teleport(spot);
            owner.Controller.IsEnabled = true;
        }
        PlayAt(_effectAfterUse, owner);
        owner.Health.SetImmune(_immuneTime);
        OnLanded(owner);
    }

    public override void UpdateVisual(Character owner)
    {
        base.UpdateVisual(owner);
        // Immunity isn't replicated. Clients calculate it from the cooldown, to show that the owner can't be hurt.
        if (
            !NetworkEnviroment.IsClient
            || !syncData.hasCooldown
            || _lastUseShown == syncData.cooldownStartTime
        )
            return;
        _lastUseShown = syncData.cooldownStartTime;
        float passed = (NetworkEnviroment.TimeManager.CurrentTime - _lastUseShown) / 1000f;
        owner.Health.SetImmune(_immuneTime - passed);
    }

    protected virtual void OnLanded(Character owner) { }

    /// <summary>
    /// Finds a place to land. Starting at the greatest distance, it tries closer and closer positions, lifted by the
    /// level's height, until the body fits there and stands beside walkable ground, at most that height above it. From
    /// the top of a wall, the next jump could lead out of the level.
    /// </summary>
    private Vector3? FindLanding(Capsule capsule, UpgradeData level)
    {
        SceneObject at = capsule.Object;
        Vector3 forward = at.Forward;
        float radius = capsule.Radius;
        // The distance from the capsule's middle to the centres of its two half spheres.
        Vector3 half = Vector3.UnitY * MathF.Max(0, capsule.Height / 2 - radius);
        Vector3 middle = at.Position + capsule.Centre + Vector3.UnitY * level.Height;
        float feet = capsule.Centre.Y - capsule.Height / 2;
        AI.Grid grid = AI.Grid.Instance;
        for (float distance = level.Distance; distance > -SearchStep; distance -= SearchStep)
        {
            Vector3 way = forward * distance;
            Probe body = Probe.Capsule(middle - half + way, middle + half + way, radius);
            if (
                Physics.Touches(body, _layerMask, false)
                || !Physics.Sweep(body, -Vector3.UnitY, 2 * level.Height, _layerMask, false, out Hit ground)
            )
                continue;
            Vector3 spot = at.Position + way + Vector3.UnitY * (level.Height - ground.Distance - feet);
            if (!grid.Exists() || grid.IsBesideWay(spot, level.Height))
                return spot;
        }
        return null;
    }

    private static void PlayAt(FxId effect, Character owner)
    {
        if (effect.value != 0)
            BattleManager.Instance.GlobalPlayNetworkFx(
                effect,
                owner.Object.Position,
                owner.Object.Rotation,
                1
            );
    }
}
