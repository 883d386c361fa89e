namespace Engine;

/// <summary>What the amount of a push means.</summary>
public enum PushKind
{
    /// <summary>Newtons during one step.</summary>
    Force,

    /// <summary>Metres a second, each second, during one step, whatever the mass.</summary>
    Acceleration,

    /// <summary>Newton seconds, at once.</summary>
    Impulse,

    /// <summary>Metres a second, at once, whatever the mass.</summary>
    Velocity,
}
