namespace Game;

/// <summary>Emits a set number of particles on request.</summary>
public sealed class ParticlesEmitter : Component
{
    [Authored]
    private int _count = 1;

    [Pending("emits")]
    public void Emit() { }
}
