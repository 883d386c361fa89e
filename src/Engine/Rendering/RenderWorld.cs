using System.Numerics;

namespace Engine;

/// <summary>All active models, cameras and lights. The components register themselves.</summary>
internal static class RenderWorld
{
    public static readonly List<Model> Models = [];
    public static readonly List<Camera> Cameras = [];
    public static readonly List<Light> Lights = [];

    /// <summary>Cameras requested to render once, even if disabled.</summary>
    public static readonly List<Camera> Once = [];

    /// <summary>The number of rendered frames.</summary>
    public static long Frame { get; private set; }

    /// <summary>Incremented when the set of models at rest changes, which invalidates cached shadows.</summary>
    public static uint StandingVersion { get; private set; }

    /// <summary>Older changes are forgotten.</summary>
    public const int MostStandingChanges = 64;

    private static readonly (Vector3 Centre, float Radius)[] StandingChanges = new (Vector3, float)[
        MostStandingChanges
    ];

    /// <summary>Called before a frame is rendered: updates the transforms of all models.</summary>
    public static void UpdateTransforms()
    {
        Frame++;
        foreach (Model model in Models)
            model.Follow();
    }

    /// <summary>To be called when a model comes to rest, and before one at rest moves or disappears.</summary>
    public static void ChangeStanding(Model model) =>
        StandingChanges[StandingVersion++ % MostStandingChanges] = (model.Centre, model.Radius);

    /// <summary>The bounding sphere of the model that changed the set at rest after this version.</summary>
    public static (Vector3 Centre, float Radius) StandingChange(uint version) =>
        StandingChanges[version % MostStandingChanges];

    public static void Reset()
    {
        Models.Clear();
        Cameras.Clear();
        Lights.Clear();
        Once.Clear();
        SceneLighting.Now = Atmosphere.Day;
        RenderTexture.Reset();
    }

    /// <summary>
    /// The light that casts shadows: the strongest directional one, or a default if the scene has none.
    /// </summary>
    public static Sun FindSun()
    {
        Light? best = null;
        foreach (Light light in Lights)
            if (light.Kind == LightKind.Sun && (best == null || light.Intensity > best.Intensity))
                best = light;
        if (best == null)
            return new(Vector3.Normalize(new(-0.55f, -1.1f, 0.35f)), new(1.25f, 1.10f, 0.86f), Shadows.Soft);
        Color c = best.Color;
        return new(best.Object.Forward, new Vector3(c.R, c.G, c.B) * best.Intensity, best.Shadows);
    }
}
