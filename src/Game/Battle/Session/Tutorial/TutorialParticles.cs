namespace Game;

/// <summary>Updates a hint's particles while the game is paused.</summary>
public sealed class TutorialParticles : Component
{
    private Emitter? _particleSystem;

    protected override void OnWake() => _particleSystem = Object.Get<Emitter>();

    protected override void OnFrame() => _particleSystem.OrNull()?.Advance(Clock.RealDelta - Clock.Delta);
}
