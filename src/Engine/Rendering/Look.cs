namespace Engine;

/// <summary>The ways of drawing that a material's shader name chooses from.</summary>
enum Look
{
    Solid,

    /// <summary>Blended over what lies behind, by the alpha of its colour.</summary>
    Transparent,

    /// <summary>Unlit, in its own bright colour.</summary>
    Glow,

    /// <summary>Solid with a line around it, in <c>_OutlineColor</c>, <c>_Amount</c> metres wide.</summary>
    Outline,

    /// <summary>
    /// Solid, and where something hides it a flat shape in <c>_OutlineColor</c>. <c>_SihlouetteClipParam</c> takes the
    /// shape away, from 0 to 1.
    /// </summary>
    Silhouette,

    /// <summary>A flat ring on the ground that fills up in <c>_Color2</c> by <c>_Offset</c>.</summary>
    Disc,

    /// <summary>Blended in its own colour, as far as the red of each corner says.</summary>
    Scars,
    Invisible,
}
