namespace Engine;

/// <summary>The ambient light, reflection, fog and sky of a scene.</summary>
public struct Atmosphere
{
    public AmbientMode Mode;
    public Color Flat,
        Sky,
        Equator,
        Ground;
    public Texture? Reflection;
    public float ReflectionIntensity;
    public bool HasOwnReflection,
        HasFog;
    public Color Fog;
    public float FogStart,
        FogEnd,
        FogMost;

    /// <summary>Cool light from above and warm light from the ground.</summary>
    public static Atmosphere Day =>
        new()
        {
            Mode = AmbientMode.Gradient,
            Flat = new(0.36f, 0.4f, 0.48f, 1),
            Sky = new(0.42f, 0.55f, 0.72f, 1),
            Equator = new(0.36f, 0.405f, 0.48f, 1),
            Ground = new(0.30f, 0.26f, 0.24f, 1),
            ReflectionIntensity = 1,
            HasFog = true,
            Fog = new(0.36f, 0.45f, 0.52f, 1),
            FogStart = 24,
            FogEnd = 64,
            FogMost = 0.5f,
        };
}
