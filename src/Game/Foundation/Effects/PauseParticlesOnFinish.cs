namespace Utils;

/// <summary>Pauses its particle system after a delay.</summary>
public sealed class PauseParticlesOnFinish : FastBehaviour
{
    [Authored]
    private float _lifeTime;
    private float _timer;
    private readonly List<Emitter> _particleSystems = [];
    private bool _needUpdate;

    protected override void OnWake()
    {
        base.OnWake();
        Object.GetAll(_particleSystems, Search.Below);
        AddEvent(EventType.OnUpdate);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _timer = 0;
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
        foreach (var emitter in _particleSystems)
            emitter.Play();
    }

    public void PauseParticleSystems()
    {
        foreach (var emitter in _particleSystems)
            emitter.Pause(true);
    }
}
