namespace Game;

/// <summary>Adds one shock wave, then destroys its object.</summary>
public sealed class ExplosionDistortionEffectIlvana : ExplosionDistortionEffect
{
    protected internal override void OnUpdateEvent()
    {
        base.OnUpdateEvent();
        if (_effectCreated)
            Object.Destroy();
    }
}
