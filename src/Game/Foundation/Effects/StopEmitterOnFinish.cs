/*
 * Turns emission on when enabled and off once the summed frame time exceeds the lifetime, using
 * the emitters that DelayedParticles collects.
 */
namespace Utils;

/// <summary>Stops emitting particles after a delay; existing ones live on until they expire.</summary>
public sealed class StopEmitterOnFinish : DelayedParticles
{
    /// <summary>
    /// Ends the countdown until the next enabling; calling StopEmmiters early sets it too, so the
    /// timer then stops counting.
    /// </summary>
    private bool _isStoped;

    public float LifeTime
    {
        get => _lifeTime;
        set => _lifeTime = value;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        foreach (Emitter emitter in _particleSystems)
            emitter.Emits = true;
        _isStoped = false;
    }

    protected internal override void OnUpdateEvent()
    {
        if (_isStoped)
            return;
        _timer += deltaTime;
        if (_timer > _lifeTime)
            StopEmmiters();
    }

    public void StopEmmiters()
    {
        foreach (Emitter emitter in _particleSystems)
            emitter.Emits = false;
        _isStoped = true;
    }
}
