namespace Game.UI;

/// <summary>Restores the ambient light that the scene had at the start, each time the component is enabled.</summary>
public sealed class ReloadLightMainScreen : Component
{
    private static AmbientMode _tempMode;
    private static Color[] _tempColors = new Color[3];
    private static Texture? _cubemap;
    private static float _reflectionIntensity;

    static ReloadLightMainScreen() =>
        App.Resetting += () =>
            (_tempMode, _tempColors, _cubemap, _reflectionIntensity) = (default, new Color[3], null, 0);

    protected override void OnStart()
    {
        _tempMode = SceneLighting.AmbientMode;
        _tempColors = RenderTextureManager.GetAmbientColors();
        _cubemap = SceneLighting.Reflection;
        _reflectionIntensity = SceneLighting.ReflectionIntensity;
    }

    protected override void OnEnabled() => Run(Reload());

    private static IEnumerator<Wait> Reload()
    {
        // When the component is enabled for the first time, OnStart has not stored the light yet.
        yield return Wait.Frame;
        RenderTextureManager.SetRenderSettings(_tempMode, _tempColors, false);
        SceneLighting.Reflection = _cubemap;
        SceneLighting.HasOwnReflection = true;
        SceneLighting.ReflectionIntensity = _reflectionIntensity;
    }
}
