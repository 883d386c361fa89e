using System.Numerics;

namespace Engine;

/// <summary>A visible graphic, or the edge of a mask, in the order of drawing.</summary>
/// <param name="Place">From the rectangle's upper left corner, y down, to pixels of the window, y down.</param>
/// <param name="Clip">The mask around it as an index of the list's masks, or −1.</param>
internal readonly record struct DrawItem(
    Graphic Graphic,
    Matrix3x2 Place,
    Vector2 Size,
    float Alpha,
    int Clip,
    bool TakesPointers
);
