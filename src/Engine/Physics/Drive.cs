namespace Engine;

/// <summary>What the motor of a hinge aims at.</summary>
public enum Drive
{
    Off,

    /// <summary>Degrees a second.</summary>
    Speed,

    /// <summary>Degrees.</summary>
    Angle,
}
