namespace Engine;

/// <summary>The light and air that all models share. One record, so that a preview can put it back.</summary>
public static class Scenery
{
    public static Air Now = Air.Day;

    public static AmbientMode AmbientMode
    {
        get => Now.Mode;
        set => Now.Mode = value;
    }

    /// <summary>The one colour of the flat mode.</summary>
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

    /// <summary>Whether the reflection is the scene's own picture rather than the sky.</summary>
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
