namespace Game;

/// <summary>One shock wave, then the object is gone.</summary>
public sealed class ExplosionDistortionEffectIlvana : ExplosionDistortionEffect
{
    protected internal override void OnUpdateEvent()
    {
        base.OnUpdateEvent();
        if (_effectCreated)
            Object.Destroy();
    }
}
