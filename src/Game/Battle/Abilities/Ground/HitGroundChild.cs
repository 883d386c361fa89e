namespace Game;

/// <summary>Plays the particle effects of charging up when its object appears.</summary>
public sealed class HitGroundChild : Component
{
    [Authored]
    private Emitter[] _chargeEffects = [];

    protected override void OnStart() => PlayChargeEffect(true);

    public void PlayChargeEffect(bool plays)
    {
        foreach (Emitter emitter in _chargeEffects)
            if (plays)
                emitter.Play();
            else
                emitter.Stop(true, false);
    }
}
