namespace Engine;

/// <summary>The style of a text.</summary>
public sealed record TextStyle(Font Font, int Size)
{
    public bool IsSlanted { get; init; }
    public bool IsUpper { get; init; }

    /// <summary>Additional letter spacing, relative to the font size.</summary>
    public float Spacing { get; init; }
    public Color Color { get; init; } = Color.White;
    public Color Shadow { get; init; } = new(0, 0, 0, 0.33f);
    public float ShadowDrop { get; init; } = 1.5f;

    /// <summary>Width of a dark outline, for texts over the game world.</summary>
    public float Outline { get; init; }
}
