namespace Engine;

/// <summary>How <see cref="Overlay.Label"/> writes.</summary>
public sealed record LabelStyle
{
    public static readonly LabelStyle Default = new();

    /// <summary>Height of the letters in pixels.</summary>
    public int Size { get; init; } = 13;
    public Color Color { get; init; } = Color.White;
    public Align Align { get; init; }
}
