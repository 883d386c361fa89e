using KNet;

namespace Game;

// Particle and sound effects of hits. Each effect has one shared instance per level, which emits at every hit
// position.
public partial class ColliderMaterial
{
    private static readonly Dictionary<Emitter, Emitter> s_effectInstances = [];
    private static SceneObject? s_effectsRoot;
    private static SceneObject s_effectsHelper = null!;

    /// <summary>Called when the level is unloaded, which destroys the instances.</summary>
    internal static void ForgetEffects()
    {
        s_effectInstances.Clear();
        s_effectsRoot = null;
        s_effectsHelper = null!;
    }

    private void MakeEffects()
    {
        if (!s_effectsRoot.Exists())
        {
            s_effectsRoot = new("ColliderMaterialEffects");
            s_effectsHelper = new("Helper", s_effectsRoot);
            s_effectInstances.Clear();
        }
        foreach (ColliderMaterialPreset.BulletHitEffect effect in _preset!.bulletHitEffects)
        {
            if (!effect.effectTemplate.Exists())
                continue;
            if (!s_effectInstances.TryGetValue(effect.effectTemplate, out Emitter? instance))
            {
                instance = effect.effectTemplate.Clone(s_effectsRoot);
                (instance.Object.Position, instance.Object.Rotation) = (default, Quaternion.Identity);
                instance.Stop(clear: true);
                s_effectInstances[effect.effectTemplate] = instance;
            }
            effect.effectInstance = instance;
        }
    }

    /// <summary>Plays the additional effect of a hit on a shield.</summary>
    public void HandlePlayEffectHit(
        in Hit hit,
        AbstractWeapon? weapon,
        Vector3 force,
        Character? impactDealerCharacter,
        bool playSound
    )
    {
        if (_preset.Exists() && hit.Collider.Object.Get<ProtectiveShieldHit>() != null)
            PlayHitEffects(hit, playSound);
    }

    private void PlayHitEffects(in Hit hit, bool playSound)
    {
        if (NetworkEnviroment.IsServer || !_preset.Exists())
            return;
        foreach (ColliderMaterialPreset.BulletHitEffect effect in _preset.bulletHitEffects)
        {
            if (!effect.effectInstance.Exists())
                continue;
            EmitterSettings settings = effect.effectInstance.Settings;
            s_effectsHelper.Rotation = Ease.Look(hit.Normal, Vector3.UnitY);
            for (int i = 0; i < effect.particlesCount; i++)
            {
                Vector3 velocity = new(
                    Rng.Effects.Range(settings.SpeedMin.X, settings.SpeedMax.X),
                    Rng.Effects.Range(settings.SpeedMin.Y, settings.SpeedMax.Y),
                    Rng.Effects.Range(settings.SpeedMin.Z, settings.SpeedMax.Z)
                );
                effect.effectInstance.Emit(1, hit.Point, s_effectsHelper.DirectionToWorld(velocity));
                if (playSound && effect.audioPlayer.Exists())
                    effect.audioPlayer.Play(position: hit.Point);
            }
        }
    }
}
