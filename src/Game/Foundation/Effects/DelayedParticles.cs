namespace Utils;

/// <summary>Base of components that change the particle systems of their object after a delay.</summary>
public abstract class DelayedParticles : FastBehaviour
{
    [Authored]
    private protected float _lifeTime;
    private protected float _timer;
    private protected readonly List<Emitter> _particleSystems = [];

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
    }
}
