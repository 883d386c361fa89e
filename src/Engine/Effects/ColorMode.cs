namespace Engine;

/// <summary>How the colour of a new particle is chosen.</summary>
public enum ColorMode
{
    Color,

    /// <summary>By the time since the emitter started.</summary>
    Gradient,

    /// <summary>Randomly between two colours.</summary>
    TwoColors,
    TwoGradients,

    /// <summary>A random position in the gradient.</summary>
    RandomColor,
}
