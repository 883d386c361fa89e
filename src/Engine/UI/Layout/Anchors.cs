/*
 * Turns a preset into two anchors and a pivot, with y up, so 1 is the top. Where the anchors
 * differ on an axis, the rectangle stretches along it, and the pivot lies on the edge or centre
 * that the preset names. Custom has no case of its own and gets the centre point, as Center does.
 */
using System.Numerics;

namespace Engine;

internal static class Anchors
{
    /// <summary>The lower left anchor, upper right anchor and pivot of a preset.</summary>
    public static (Vector2 Min, Vector2 Max, Vector2 Pivot) Of(Anchor anchor) =>
        anchor switch
        {
            Anchor.TopLeft => Point(0, 1),
            Anchor.Top => Point(0.5f, 1),
            Anchor.TopRight => Point(1, 1),
            Anchor.Left => Point(0, 0.5f),
            Anchor.Right => Point(1, 0.5f),
            Anchor.BottomLeft => Point(0, 0),
            Anchor.Bottom => Point(0.5f, 0),
            Anchor.BottomRight => Point(1, 0),
            Anchor.Fill => (Vector2.Zero, Vector2.One, new(0.5f)),
            Anchor.FillTop => (new(0, 1), Vector2.One, new(0.5f, 1)),
            Anchor.FillMiddle => (new(0, 0.5f), new(1, 0.5f), new(0.5f)),
            Anchor.FillBottom => (Vector2.Zero, new(1, 0), new(0.5f, 0)),
            Anchor.FillLeft => (Vector2.Zero, new(0, 1), new(0, 0.5f)),
            Anchor.FillCenter => (new(0.5f, 0), new(0.5f, 1), new(0.5f)),
            Anchor.FillRight => (new(1, 0), Vector2.One, new(1, 0.5f)),
            _ => Point(0.5f, 0.5f),
        };

    private static (Vector2, Vector2, Vector2) Point(float x, float y) => (new(x, y), new(x, y), new(x, y));
}
