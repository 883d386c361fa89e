using KNet;

namespace Game;

/// <summary>A cone in front of the owner that grows and hits each enemy inside once.</summary>
public abstract class ConeAbility : AbstractAbility
{
    /// <summary>Time between two steps of growth, in seconds.</summary>
    [Authored]
    private float Delay = 0.01f;

    /// <summary>How much longer the cone gets with each step, in metres.</summary>
    [Authored]
    private float HeightInDelay = 0.5f;

    [Authored]
    private float Height = 5;

    [Authored]
    private float HorizontalFlatness = 0.65f;

    [Authored]
    private float HorizontalAngle = 25;

    [Authored]
    private float VerticalAngle = 25;

    /// <summary>Effect played at the cone's tip when it starts to grow.</summary>
    [Authored]
    private FxId _coneEffect;

    private readonly List<Character> _hit = [];
    private EllipticCone? _cone;

    /// <summary>Whether the cone stays where it started. Otherwise it moves with its owner.</summary>
    protected abstract bool IsFixed { get; }
    protected abstract (float Delay, float Damage) LevelValues { get; }
    protected List<AbilityGeneratedBuffInfo> Buffs { get; set; } = [];

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (!NetworkEnviroment.IsClient)
            Run(CheckElliptickCone(owner));
    }

    private IEnumerator<Wait> CheckElliptickCone(Character owner)
    {
        syncData.isActive = true;
        syncData.currentCount++;
        _hit.Clear();
        SceneObject target = owner.aim.EnemyAimTarget;
        SceneObject place = new("FireWaveCone", IsFixed ? null : target)
        {
            Position = target.Position,
            Rotation = owner.Object.Rotation,
        };
        _cone = place.Add<EllipticCone>();
        _cone.Height = 1;
        _cone.HorizontalFlatness = HorizontalFlatness;
        _cone.HorizontalAngle = HorizontalAngle;
        _cone.VerticalAngle = VerticalAngle;
        double next = Clock.Now + LevelValues.Delay;
        while (Clock.Now < next)
            yield return Wait.Step;
        if (_coneEffect.value != 0)
            BattleManager.Instance.GlobalPlayNetworkFx(_coneEffect, place.Position, place.Rotation, 1);
        while (_cone.Height < Height)
        {
            _cone.Height += HeightInDelay;
            HitNewTargets(owner, _cone);
            next += Delay;
            while (Clock.Now < next)
                yield return Wait.Step;
        }
        RemoveCone();
        syncData.isActive = false;
    }

    private void HitNewTargets(Character owner, EllipticCone cone)
    {
        ImpactDealer dealer = new(owner, null, DamageType);
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        foreach (Character enemy in BattleManager.Instance.Characters)
        {
            if (
                !enemy.Exists()
                || enemy.IsDead
                || !enemy.Object.IsActive
                || enemy.IsFriend(owner)
                || _hit.Contains(enemy)
            )
                continue;
            Vector3 at = enemy.Object.Position;
            // Heights are ignored: an enemy's position is at his feet, while the cone starts at chest height.
            if (
                Vector3.Distance(at, owner.Object.Position) > Height
                || !cone.IsInside(at with { Y = cone.Object.Position.Y })
            )
                continue;
            _hit.Add(enemy);
            enemy.Health.SetValue((int)MathF.Round(enemy.Health.GetValue() - LevelValues.Damage), dealer);
            foreach (AbilityGeneratedBuffInfo buff in Buffs)
                enemy.buffLogic.ApplyAbilityGeneratedBuff(buff.buffData, now, dealer, Id, 0);
        }
    }

    private void RemoveCone()
    {
        if (_cone.Exists())
            _cone.Object.Destroy();
        _cone = null;
    }

    protected override void OnDisabled() => RemoveCone();
}
