using System.Numerics;

namespace Engine;

/// <summary>A visible graphic, or the edge of a mask, in drawing order.</summary>
/// <param name="Place">Transform from the rectangle's upper left corner, y down, to window pixels, y down.</param>
/// <param name="Clip">Index of the enclosing mask in the list of masks, or −1.</param>
internal readonly record struct DrawItem(
    Graphic Graphic,
    Matrix3x2 Place,
    Vector2 Size,
    float Alpha,
    int Clip,
    bool TakesPointers
);
