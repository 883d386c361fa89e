namespace Engine;

/// <summary>How the target is cleared before rendering.</summary>
public enum ClearMode
{
    Sky = 1,
    Color = 2,
    Depth = 3,
    Nothing = 4,
}
