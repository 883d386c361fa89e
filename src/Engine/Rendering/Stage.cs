using System.Numerics;

namespace Engine;

/// <summary>All that can be seen, sees or shines at the moment. The components enter and leave by themselves.</summary>
static class Stage
{
    public static readonly List<Model> Models = new();
    public static readonly List<Camera> Cameras = new();
    public static readonly List<Light> Lights = new();

    /// <summary>Cameras asked to draw once, whether enabled or not.</summary>
    public static readonly List<Camera> Once = new();

    /// <summary>Counts the pictures drawn.</summary>
    public static long Frame { get; private set; }

    /// <summary>Grows when something that stood moves or is gone, or when more stands.</summary>
    public static uint StandingVersion { get; set; }

    /// <summary>Before a picture is drawn: all models take over their places.</summary>
    public static void Settle()
    {
        Frame++;
        foreach (var model in Models)
            model.Follow();
    }

    public static void Reset()
    {
        Models.Clear();
        Cameras.Clear();
        Lights.Clear();
        Once.Clear();
        Scenery.Now = Air.Day;
        RenderTexture.Reset();
    }

    /// <summary>The light that throws the shadows: the strongest sun, or noon where a scene has none.</summary>
    public static Sun FindSun()
    {
        Light? best = null;
        foreach (var light in Lights)
            if (light.Kind == LightKind.Sun && (best == null || light.Intensity > best.Intensity))
                best = light;
        if (best == null)
            return new(Vector3.Normalize(new(-0.55f, -1.1f, 0.35f)), new(1.25f, 1.10f, 0.86f), Shadows.Soft);
        var c = best.Color;
        return new(best.Object.Forward, new Vector3(c.R, c.G, c.B) * best.Intensity, best.Shadows);
    }
}
