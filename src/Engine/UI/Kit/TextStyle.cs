namespace Engine;

/// <summary>How a text is written.</summary>
public sealed record TextStyle(Font Font, int Size)
{
    public bool IsSlanted { get; init; }
    public bool IsUpper { get; init; }

    /// <summary>Room between letters, in parts of the size.</summary>
    public float Spacing { get; init; }
    public Color Color { get; init; } = Color.White;
    public Color Shadow { get; init; } = new(0, 0, 0, 0.33f);
    public float ShadowDrop { get; init; } = 1.5f;

    /// <summary>Width of a dark line around the letters, for texts over the open world.</summary>
    public float Outline { get; init; }
}
