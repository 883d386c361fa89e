namespace Engine;

/// <summary>How an image is clipped by its fill amount.</summary>
public enum FillMode
{
    None,

    /// <summary>From left to right, or from the right if the layout is flipped.</summary>
    Horizontal,

    /// <summary>From bottom to top.</summary>
    Vertical,

    /// <summary>Clockwise from the top.</summary>
    Radial,
}
