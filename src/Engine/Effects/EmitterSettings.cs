using System.Numerics;

namespace Engine;

/// <summary>The settings of an emitter. Pairs of numbers are the limits of a random value.</summary>
public sealed class EmitterSettings
{
    /// <summary>Duration of the emission in seconds.</summary>
    public float Length { get; set; } = 1;
    public bool Loops { get; set; }

    /// <summary>Particles per second, in addition to the bursts.</summary>
    public float Rate { get; set; }
    public List<Burst> Bursts { get; set; } = [];

    /// <summary>Maximum number of living particles; no more are emitted beyond it.</summary>
    public int Most { get; set; } = 256;

    public Vector2 Life { get; set; } = Vector2.One;
    public Vector2 Size { get; set; } = new(0.1f, 0.1f);
    public Vector2 Angle { get; set; }
    public Vector2 Spin { get; set; }

    /// <summary>Radius of the sphere in which particles start.</summary>
    public float Radius { get; set; }

    /// <summary>Particles start in a horizontal disc instead, and move outwards along it.</summary>
    public bool IsFlat { get; set; }

    /// <summary>Layers on which particles lie flat, as decals. Positions at an edge are skipped.</summary>
    public LayerMask Ground { get; set; }

    /// <summary>Speed away from the sphere's centre, in metres per second.</summary>
    public Vector2 Outward { get; set; }

    /// <summary>Velocity in the emitter's local space, in metres per second.</summary>
    public Vector3 SpeedMin { get; set; }
    public Vector3 SpeedMax { get; set; }

    /// <summary>Downward acceleration in m/s².</summary>
    public float Gravity { get; set; }

    /// <summary>The fraction of its speed that a particle loses per second.</summary>
    public float Drag { get; set; }

    /// <summary>Particles are simulated in local space and move with the emitter.</summary>
    public bool IsLocal { get; set; }

    /// <summary>Particles in world space also scale with the emitter, as those in local space do.</summary>
    public bool IsScaled { get; set; }

    public StartColor StartColor { get; set; } = new();

    /// <summary>Multiplied by the start colour and size over a particle's lifetime.</summary>
    public Gradient? ColorOverLife { get; set; }
    public Curve? SizeOverLife { get; set; }

    /// <summary>The shape of a particle, with a size of one metre; by default a small chamfered block.</summary>
    public Mesh? Mesh { get; set; }
    public Material? Material { get; set; }

    public bool CastsShadow { get; set; }

    /// <summary>Stretches particles along their velocity, in metres per m/s.</summary>
    public float Stretch { get; set; }
}
