using System.Numerics;

namespace Engine;

/// <summary>What an emitter emits. Pairs of numbers are limits between which chance chooses.</summary>
public sealed class EmitterSettings
{
    /// <summary>Seconds for which it emits.</summary>
    public float Length { get; set; } = 1;
    public bool Loops { get; set; }

    /// <summary>Particles a second, besides the bursts.</summary>
    public float Rate { get; set; }
    public List<Burst> Bursts { get; set; } = [];

    /// <summary>The most that live at once; further ones are left out.</summary>
    public int Most { get; set; } = 256;

    public Vector2 Life { get; set; } = Vector2.One;
    public Vector2 Size { get; set; } = new(0.1f, 0.1f);
    public Vector2 Angle { get; set; }
    public Vector2 Spin { get; set; }

    /// <summary>Radius of the ball in which they begin.</summary>
    public float Radius { get; set; }

    /// <summary>They begin in a level disc instead, and go outward along it.</summary>
    public bool IsFlat { get; set; }

    /// <summary>Layers that they lie on. None begins where it would hang over an edge.</summary>
    public LayerMask Ground { get; set; }

    /// <summary>Metres a second away from the ball's centre.</summary>
    public Vector2 Outward { get; set; }

    /// <summary>Metres a second along the emitter's axes.</summary>
    public Vector3 SpeedMin { get; set; }
    public Vector3 SpeedMax { get; set; }

    /// <summary>Metres a second each second, downwards.</summary>
    public float Gravity { get; set; }

    /// <summary>Part of its speed that a particle loses in a second.</summary>
    public float Drag { get; set; }

    /// <summary>Particles move with the emitter instead of staying behind.</summary>
    public bool IsLocal { get; set; }

    /// <summary>Particles that stay behind take their size and ways from the emitter's scale, as local ones do.</summary>
    public bool IsScaled { get; set; }

    public StartColor StartColor { get; set; } = new();

    /// <summary>Multiplied over the start colour and size, from birth to death.</summary>
    public Gradient? ColorOverLife { get; set; }
    public Curve? SizeOverLife { get; set; }

    /// <summary>The shape of a particle, one metre large; a small chamfered block unless set.</summary>
    public Mesh? Mesh { get; set; }
    public Material? Material { get; set; }

    public bool CastsShadow { get; set; }

    /// <summary>Stretches particles along their way: metres for each metre a second.</summary>
    public float Stretch { get; set; }
}
