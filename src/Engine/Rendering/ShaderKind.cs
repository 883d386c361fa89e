namespace Engine;

/// <summary>The shaders that a material can select by name.</summary>
internal enum ShaderKind
{
    Solid,

    /// <summary>Alpha blended.</summary>
    Transparent,

    /// <summary>Unlit and bright.</summary>
    Glow,

    /// <summary>Opaque with an outline in <c>_OutlineColor</c>, <c>_Amount</c> metres wide.</summary>
    Outline,

    /// <summary>
    /// Opaque, and where other objects hide it a flat silhouette in <c>_OutlineColor</c>. <c>_SihlouetteClipParam</c>
    /// fades the silhouette out, from 0 to 1.
    /// </summary>
    Silhouette,

    /// <summary>A flat ring on the ground, filled with <c>_Color2</c> by the fraction <c>_Offset</c>.</summary>
    Disc,

    /// <summary>Blended in its own colour, with the red of the vertex colour as alpha.</summary>
    Scars,
    Invisible,
}
