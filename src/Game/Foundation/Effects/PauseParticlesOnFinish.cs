/*
 * Plays the emitters collected by DelayedParticles when enabled, and pauses them once the summed
 * frame time exceeds the lifetime.
 */
namespace Utils;

/// <summary>Pauses its particle system after a delay.</summary>
public sealed class PauseParticlesOnFinish : DelayedParticles
{
    /// <summary>
    /// True from enabling until the pause, so that emitters are paused once per activation and may
    /// be played by hand afterwards.
    /// </summary>
    private bool _needUpdate;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PlayParticleSystems();
        _needUpdate = true;
    }

    protected internal override void OnUpdateEvent()
    {
        if (!_needUpdate)
            return;
        _timer += deltaTime;
        if (_timer <= _lifeTime)
            return;
        PauseParticleSystems();
        _needUpdate = false;
    }

    public void PlayParticleSystems()
    {
        foreach (Emitter emitter in _particleSystems)
            emitter.Play();
    }

    public void PauseParticleSystems()
    {
        foreach (Emitter emitter in _particleSystems)
            emitter.Pause(true);
    }
}
