namespace Game;

// Bullet trails. All weapons with the same type of trail share one instance of BulletTrailsSystem.
public sealed partial class ProjectileWeapon
{
    private static SceneObject? _effectsRoot;
    private static readonly Dictionary<BulletTrailsSystem, BulletTrailsSystem> EffectInstances = [];

    /// <summary>Called when the level ends, which destroys the instances.</summary>
    internal static void ForgetTrails()
    {
        EffectInstances.Clear();
        _effectsRoot = null;
    }

    private void PrepareTrails()
    {
        Prepare(_superShotBulletTrails);
        Prepare(_superShotLocalCharacterBulletTrails);
        Prepare(_bulletTrails);
        Prepare(_localCharacterBulletTrails);

        static void Prepare(TrailTemplateSettings[] trails)
        {
            foreach (TrailTemplateSettings trail in trails)
                if (trail.trailTemplate.Exists())
                    trail.instance = GetInstance(trail.trailTemplate);
        }
    }

    private static BulletTrailsSystem GetInstance(BulletTrailsSystem template)
    {
        // The root object is destroyed with the scene of its battle, and the instances with it.
        if (!_effectsRoot.Exists())
        {
            _effectsRoot = new("BulletTrails");
            EffectInstances.Clear();
        }
        if (!EffectInstances.TryGetValue(template, out BulletTrailsSystem? instance))
            EffectInstances[template] = instance = SceneObjectUtils.Instantiate(template, _effectsRoot);
        return instance;
    }

    private void ShowTrails(Character? owner, Vector3 end)
    {
        if (!LocalSettings.Instance.ShowBulletTrace || KNet.NetworkEnviroment.IsServer)
            return;
        if (
            !syncData.superShotActive
            || !Show(_superShotBulletTrails, _superShotLocalCharacterBulletTrails, owner, end)
        )
            Show(_bulletTrails, _localCharacterBulletTrails, owner, end);
    }

    private bool Show(
        TrailTemplateSettings[] general,
        TrailTemplateSettings[] local,
        Character? owner,
        Vector3 end
    )
    {
        TrailTemplateSettings[] trails =
            local.Length > 0 && owner.Exists() && owner.battleLogic.isLocal ? local : general;
        foreach (TrailTemplateSettings trail in trails)
            if (trail.instance.Exists() && Rng.Effects.Value <= trail.propability)
                trail.instance.Emit(_bulletStart.Position, end);
        return trails.Length > 0;
    }
}
