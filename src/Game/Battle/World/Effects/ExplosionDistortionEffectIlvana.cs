namespace Game;

/// <summary>One shock wave, then the object is gone.</summary>
public sealed class ExplosionDistortionEffectIlvana : FastBehaviour
{
    /// <summary>Seconds.</summary>
    [Authored]
    public float delay;

    private float _timer;
    private bool _effectCreated;

    protected override void OnWake()
    {
        base.OnWake();
        AddEvent(EventType.OnUpdate);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (_timer, _effectCreated) = (0, false);
    }

    protected internal override void OnUpdateEvent()
    {
        if (_effectCreated || (_timer += deltaTime) <= delay)
            return;
        _timer = 0;
        ExplosionDistortion.AddExplostion(Object.Position);
        _effectCreated = true;
        Object.Destroy();
    }
}
