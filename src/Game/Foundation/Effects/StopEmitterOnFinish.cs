namespace Utils;

/// <summary>Stops emitting particles after a delay; existing ones live on until they expire.</summary>
public sealed class StopEmitterOnFinish : FastBehaviour
{
    [Authored]
    private float _lifeTime;
    private float _timer;
    private readonly List<Emitter> _particleSystems = [];
    private bool _isStoped;

    public float LifeTime
    {
        get => _lifeTime;
        set => _lifeTime = value;
    }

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
        foreach (var emitter in _particleSystems)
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
        foreach (var emitter in _particleSystems)
            emitter.Emits = false;
        _isStoped = true;
    }
}
