namespace Engine;

/// <summary>
/// The style of a panel, button, bar or frame, listed from bottom to top. A radius above half the height gives round
/// ends.
/// </summary>
public sealed record PanelStyle
{
    public float Radius { get; init; } = 14;

    /// <summary>The colours of a vertical gradient, at the top and the bottom.</summary>
    public Color Top { get; init; }
    public Color Bottom { get; init; }

    /// <summary>A border inside the edge.</summary>
    public Color Line { get; init; }
    public float LineWidth { get; init; } = 1.5f;

    /// <summary>A highlight on the upper half.</summary>
    public float Gloss { get; init; }

    /// <summary>
    /// Height of an edge below the face, which makes a button look raised or adds a coloured underline.
    /// </summary>
    public float Lip { get; init; }
    public Color LipColor { get; init; }

    /// <summary>A soft shadow around and below the panel.</summary>
    public Color Shadow { get; init; }
    public float ShadowSize { get; init; } = 8;
    public float ShadowDrop { get; init; } = 4;

    /// <summary>For bars and rings: the background colour. Only the filled part then has the image's colour.</summary>
    public Color Well { get; init; }

    /// <summary>Distance of the filled part from the edge of the background.</summary>
    public float WellInset { get; init; } = 1.5f;

    /// <summary>Draws a ring of this width, filled clockwise from the top.</summary>
    public float Ring { get; init; }

    /// <summary>A radial gradient that fades out to the edges, or to the centre if there is no top colour.</summary>
    public bool IsSoft { get; init; }

    /// <summary>For buttons: the style while they are disabled. Without one they are only tinted.</summary>
    public PanelStyle? Disabled { get; init; }

    // Compared by reference: each style exists once and is the key of cached paints.
    public bool Equals(PanelStyle? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}
