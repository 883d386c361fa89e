using KNet;

namespace Game;

// Particle and sound effects of hits. Each effect has one shared instance per level, which emits at every hit
// position.
public partial class ColliderMaterial
{
    private static readonly Dictionary<Emitter, Emitter> EffectInstances = [];
    private static SceneObject? _effectsRoot;
    private static SceneObject _effectsHelper = null!;

    /// <summary>Called when the level is unloaded, which destroys the instances.</summary>
    internal static void ForgetEffects()
    {
        EffectInstances.Clear();
        _effectsRoot = null;
        _effectsHelper = null!;
    }

    private void MakeEffects()
    {
        if (!_effectsRoot.Exists())
        {
            _effectsRoot = new("ColliderMaterialEffects");
            _effectsHelper = new("Helper", _effectsRoot);
            EffectInstances.Clear();
        }
        foreach (ColliderMaterialPreset.BulletHitEffect effect in _preset!.bulletHitEffects)
        {
            if (!effect.effectTemplate.Exists())
                continue;
            if (!EffectInstances.TryGetValue(effect.effectTemplate, out Emitter? instance))
            {
                instance = effect.effectTemplate.Clone(_effectsRoot);
                (instance.Object.Position, instance.Object.Rotation) = (default, Quaternion.Identity);
                instance.Stop(clear: true);
                EffectInstances[effect.effectTemplate] = instance;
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
            _effectsHelper.Rotation = Ease.Look(hit.Normal, Vector3.UnitY);
            for (int i = 0; i < effect.particlesCount; i++)
            {
                Vector3 velocity = new(
                    Rng.Effects.Range(settings.SpeedMin.X, settings.SpeedMax.X),
                    Rng.Effects.Range(settings.SpeedMin.Y, settings.SpeedMax.Y),
                    Rng.Effects.Range(settings.SpeedMin.Z, settings.SpeedMax.Z)
                );
                effect.effectInstance.Emit(1, hit.Point, _effectsHelper.DirectionToWorld(velocity));
                if (playSound && effect.audioPlayer.Exists())
                    effect.audioPlayer.Play(position: hit.Point);
            }
        }
    }
}
