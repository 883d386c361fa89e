namespace Engine;

/// <summary>The initial colour of particles.</summary>
public sealed class StartColor
{
    public ColorMode Mode { get; set; }

    /// <summary>The colour, or one end of a random range.</summary>
    public Color Color { get; set; } = Color.White;
    public Color Other { get; set; } = Color.White;
    public Gradient? Gradient { get; set; }
    public Gradient? OtherGradient { get; set; }

    /// <summary><paramref name="time"/> is the elapsed fraction of the emitter's duration.</summary>
    public Color Choose(float time, float chance) =>
        Mode switch
        {
            ColorMode.Gradient => At(Gradient, time),
            ColorMode.TwoColors => Color.Lerp(Color, Other, chance),
            ColorMode.TwoGradients => Color.Lerp(At(Gradient, time), At(OtherGradient, time), chance),
            ColorMode.RandomColor => At(Gradient, chance),
            _ => Color,
        };

    private static Color At(Gradient? gradient, float t) => gradient?.Evaluate(t) ?? Color.White;
}
