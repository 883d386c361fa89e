using KNet;

namespace Game;

/// <summary>Adds a shock wave at its position each time it is enabled.</summary>
public class ExplosionDistortionEffect : FastBehaviour
{
    /// <summary>In seconds.</summary>
    [Authored]
    public float delay;

    private float _timer;
    protected bool _effectCreated;

    protected override void OnWake()
    {
        base.OnWake();
        if (!NetworkEnviroment.IsServer)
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
    }
}
