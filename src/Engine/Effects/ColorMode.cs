namespace Engine;

/// <summary>How the colour of a new particle is found.</summary>
public enum ColorMode
{
    Color,

    /// <summary>By the time since the emitter began.</summary>
    Gradient,

    /// <summary>By chance between two.</summary>
    TwoColors,
    TwoGradients,

    /// <summary>By chance from the whole gradient.</summary>
    RandomColor,
}
