namespace Engine;

/// <summary>The kinds of targets of a hinge's motor.</summary>
public enum MotorMode
{
    Off,

    /// <summary>Angular velocity in degrees per second.</summary>
    Speed,

    /// <summary>Angle in degrees.</summary>
    Angle,
}
