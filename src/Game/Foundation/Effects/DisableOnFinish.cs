/*
 * Adds up frame time while enabled and switches its object off once the sum exceeds the lifetime.
 */
namespace Utils;

/// <summary>Deactivates its object after a delay.</summary>
public sealed class DisableOnFinish : FastBehaviour
{
    [Authored]
    private float _lifeTime;
    private float _timer;

    public float LifeTime
    {
        get => _lifeTime;
        set => _lifeTime = value;
    }

    protected override void OnWake()
    {
        base.OnWake();
        AddEvent(EventType.OnUpdate);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Every activation starts a full countdown, so the object can be switched on again and
        // reused.
        _timer = 0;
    }

    protected internal override void OnUpdateEvent()
    {
        _timer += deltaTime;
        if (_timer <= _lifeTime)
            return;
        _timer = 0;
        Object.IsActive = false;
    }
}
