namespace Engine;

/// <summary>The text style of <see cref="Overlay.Label"/>.</summary>
public sealed record LabelStyle
{
    public static readonly LabelStyle Default = new();

    /// <summary>Font size in pixels.</summary>
    public int Size { get; init; } = 13;
    public Color Color { get; init; } = Color.White;
    public Align Align { get; init; }
}
