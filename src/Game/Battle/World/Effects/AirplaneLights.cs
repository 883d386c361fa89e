namespace Game;

/// <summary>Lights that are on while the component is enabled.</summary>
public sealed class AirplaneLights : Component
{
    [Authored]
    private List<SceneObject> _lights = [];

    protected override void OnEnabled() => Switch(true);

    protected override void OnDisabled() => Switch(false);

    private void Switch(bool on)
    {
        foreach (SceneObject light in _lights)
            if (light.Exists())
                light.IsActive = on;
    }
}
