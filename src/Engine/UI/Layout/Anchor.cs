namespace Engine;

/// <summary>Where a rectangle hangs on its parent: at a point, along an edge or line that it fills, or everywhere.</summary>
public enum Anchor
{
    Custom,
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
    Fill,
    FillTop,
    FillMiddle,
    FillBottom,
    FillLeft,
    FillCenter,
    FillRight,
}
