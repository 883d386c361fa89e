namespace Game;

/// <summary>Emits a fixed number of particles when asked. Uses the emitter of the same object.</summary>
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
        // The emitter must not be paused, or its particles wouldn't move.
        System.Play(false);
        System.Emit(_count, at, velocity);
    }

    public void Stop() => System.OrNull()?.Stop(false, true);

    public void Pause() => System.OrNull()?.Pause();
}
