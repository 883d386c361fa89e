namespace Game;

/// <summary>Plays one effect of the table at this position and destroys itself afterwards.</summary>
public sealed class FxPlayer : Component
{
    private const float DefaultSeconds = 5;

    /// <summary>Seconds for remaining particles to fade out.</summary>
    internal const float FadeSeconds = 4;

    public void Play(FxId id)
    {
        if (FXConfig.Instance.GetItem(id) is not { } row)
        {
            Object.Destroy();
            return;
        }
        float seconds = row.duration > 0 ? row.duration : DefaultSeconds;
        if (row.effect != null)
            CreateAndPlay(row, row.effect, seconds);
        Run(PlaySounds(row, seconds));
    }

    private void CreateAndPlay(FxData row, SceneObject template, float seconds)
    {
        SceneObject effect = template.Clone(Object);
        effect.Name = row.name;
        effect.LocalScale = Vector3.One;
        effect.LocalPosition = Vector3.Zero;
        effect.Rotation = Object.Rotation;
        effect.IsActive = true;
        Emitter? particles = effect.GetBelow<Emitter>();
        particles?.Play();
        Run(StopAndDestroy(particles, seconds));
    }

    private IEnumerator<Wait> StopAndDestroy(Emitter? particles, float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (particles.Exists())
        {
            particles.Stop();
            double deadline = Clock.Real + FadeSeconds;
            while (particles.Exists() && particles.IsAlive && Clock.Real < deadline)
                yield return Wait.Frame;
        }
        Object.Destroy();
    }

    /// <summary>Plays the sounds in sequence.</summary>
    private IEnumerator<Wait> PlaySounds(FxData row, float effectSeconds)
    {
        foreach (FxSound sound in row.fxSound)
        {
            SceneObject at = new("audioFx", sound.notParent ? null : Object) { Position = Object.Position };
            float length = sound.CreatePlayer(at).Play()?.clip.Sound?.Length ?? 0;
            float seconds = sound.lifeTime > 0 ? sound.lifeTime : length;
            if (sound.useLifeTimeAbility && effectSeconds > 0)
                seconds = effectSeconds;
            // Destroyed even if this object is destroyed earlier.
            at.Destroy(seconds);
            yield return Wait.Seconds(seconds);
        }
        if (!row.hasEffect)
            Object.Destroy();
    }
}
