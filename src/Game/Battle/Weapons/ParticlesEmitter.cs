namespace Game;

/// <summary>Emits a set number of particles of the emitter beside it on request.</summary>
public sealed class ParticlesEmitter : Component
{
    [Authored]
    private int _count = 1;

    private Emitter? _system;

    private Emitter? System => _system ??= Object.Get<Emitter>();

    public void Emit(Vector3? at = null, Vector3? velocity = null)
    {
        if (!System.Exists())
            return;
        // A paused emitter would hold its particles where they are.
        System.Play(false);
        System.Emit(_count, at, velocity);
    }

    public void Stop() => System.OrNull()?.Stop(false, true);

    public void Pause() => System.OrNull()?.Pause();
}
