namespace Engine;

/// <summary>Particles that come all at once.</summary>
public sealed class Burst
{
    /// <summary>Seconds after the emitter began.</summary>
    public float At { get; set; }

    public int Count { get; set; } = 1;
}
