namespace Engine;

/// <summary>
/// Presets for the anchors of a rectangle: a point of the parent, or stretched along one or both axes.
/// </summary>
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
