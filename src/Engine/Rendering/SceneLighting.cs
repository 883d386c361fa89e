namespace Engine;

/// <summary>
/// The lighting and fog that apply to all models. Stored as one value, so that a preview can restore it.
/// </summary>
public static class SceneLighting
{
    public static Atmosphere Now = Atmosphere.Day;

    public static AmbientMode AmbientMode
    {
        get => Now.Mode;
        set => Now.Mode = value;
    }

    /// <summary>The colour of the flat ambient mode.</summary>
    public static Color Ambient
    {
        get => Now.Flat;
        set => Now.Flat = value;
    }

    public static Color AmbientSky
    {
        get => Now.Sky;
        set => Now.Sky = value;
    }

    public static Color AmbientEquator
    {
        get => Now.Equator;
        set => Now.Equator = value;
    }

    public static Color AmbientGround
    {
        get => Now.Ground;
        set => Now.Ground = value;
    }

    public static Texture? Reflection
    {
        get => Now.Reflection;
        set => Now.Reflection = value;
    }

    public static float ReflectionIntensity
    {
        get => Now.ReflectionIntensity;
        set => Now.ReflectionIntensity = value;
    }

    /// <summary>Whether reflections use the scene's own texture instead of the sky.</summary>
    public static bool HasOwnReflection
    {
        get => Now.HasOwnReflection;
        set => Now.HasOwnReflection = value;
    }

    public static bool HasFog
    {
        get => Now.HasFog;
        set => Now.HasFog = value;
    }
}
