namespace Engine;

/// <summary>How much of a picture shows by its fill amount.</summary>
public enum Fill
{
    None,

    /// <summary>From the left.</summary>
    Horizontal,

    /// <summary>From the bottom.</summary>
    Vertical,

    /// <summary>Clockwise from the top.</summary>
    Radial,
}
