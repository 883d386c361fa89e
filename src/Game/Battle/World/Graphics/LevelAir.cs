namespace Game;

/// <summary>Lighting and fog of a level. Previous settings are restored when it is unloaded.</summary>
public sealed class LevelAir : Component
{
    // Ambient light from above, from the sides and from below.
    [Authored]
    private Color _sky = new(0.42f, 0.55f, 0.72f);

    [Authored]
    private Color _equator = new(0.36f, 0.405f, 0.48f);

    [Authored]
    private Color _ground = new(0.30f, 0.26f, 0.24f);

    [Authored]
    private Color _fog = new(0.36f, 0.45f, 0.52f);

    // Distance from the camera in metres.
    [Authored]
    private float _fogStart = 24;

    [Authored]
    private float _fogEnd = 64;

    /// <summary>Maximum fog density, from 0 to 1.</summary>
    [Authored]
    private float _fogMost = 0.5f;

    private Atmosphere _before;

    protected override void OnEnabled()
    {
        _before = SceneLighting.Now;
        SceneLighting.Now = _before with
        {
            Mode = AmbientMode.Gradient,
            Sky = _sky,
            Equator = _equator,
            Ground = _ground,
            HasFog = true,
            Fog = _fog,
            FogStart = _fogStart,
            FogEnd = _fogEnd,
            FogMost = _fogMost,
        };
    }

    protected override void OnDisabled() => SceneLighting.Now = _before;
}
