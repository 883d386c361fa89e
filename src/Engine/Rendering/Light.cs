namespace Engine;

public sealed class Light : Component
{
    [Authored]
    public LightKind Kind { get; set; }

    [Authored]
    public Color Color { get; set; } = new(1, 1, 1, 1);

    [Authored]
    public float Intensity { get; set; } = 1;

    /// <summary>Range of a point or spot light in metres.</summary>
    [Authored]
    public float Range { get; set; } = 10;

    /// <summary>Full cone angle of a spot light in degrees.</summary>
    [Authored]
    public float Angle { get; set; } = 60;

    [Authored]
    public Shadows Shadows { get; set; }

    protected override void OnEnabled() => RenderWorld.Lights.Add(this);

    protected override void OnDisabled() => RenderWorld.Lights.Remove(this);
}
