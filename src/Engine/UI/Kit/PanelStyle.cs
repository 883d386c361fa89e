namespace Engine;

/// <summary>How a panel, button, bar or frame looks, from the shadow up. A radius beyond half the height makes round ends.</summary>
public sealed record PanelStyle
{
    public float Radius { get; init; } = 14;

    /// <summary>The face runs from the one colour at the top to the other at the bottom.</summary>
    public Color Top { get; init; }
    public Color Bottom { get; init; }

    /// <summary>A line along the edge, inside.</summary>
    public Color Line { get; init; }
    public float LineWidth { get; init; } = 1.5f;

    /// <summary>Light on the upper half.</summary>
    public float Gloss { get; init; }

    /// <summary>An edge below the face, as high as this: a key to press, or a mark in its own colour.</summary>
    public float Lip { get; init; }
    public Color LipColor { get; init; }

    /// <summary>A soft shadow around and below.</summary>
    public Color Shadow { get; init; }
    public float ShadowSize { get; init; } = 8;
    public float ShadowDrop { get; init; } = 4;

    /// <summary>Of a bar or ring: the ground behind what is filled; only the filled part takes the image's colour.</summary>
    public Color Well { get; init; }

    /// <summary>What is filled stands this far inside the well.</summary>
    public float WellInset { get; init; } = 1.5f;

    /// <summary>Only a ring of this width, filled clockwise from the top.</summary>
    public float Ring { get; init; }

    /// <summary>The face fades to the sides as well; without an upper colour from the sides to the middle.</summary>
    public bool IsSoft { get; init; }

    // Each style exists once; paints are kept by it.
    public bool Equals(PanelStyle? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}
