namespace Engine;

/// <summary>How the target is cleared before rendering.</summary>
public enum Clear
{
    Sky = 1,
    Color = 2,
    Depth = 3,
    Nothing = 4,
}
