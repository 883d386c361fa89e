namespace Engine;

/// <summary>The kinds of forces.</summary>
public enum PushKind
{
    /// <summary>Newtons, applied during one step.</summary>
    Force,

    /// <summary>Acceleration in m/s² during one step, independent of the mass.</summary>
    Acceleration,

    /// <summary>Newton seconds, applied at once.</summary>
    Impulse,

    /// <summary>A change of velocity in metres per second, applied at once, independent of the mass.</summary>
    Velocity,
}
