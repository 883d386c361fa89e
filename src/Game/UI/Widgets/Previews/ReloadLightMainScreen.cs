namespace Game.UI;

/// <summary>Brings back the light that its scene began with, whenever it is enabled.</summary>
public sealed class ReloadLightMainScreen : Component
{
    private static AmbientMode _tempMode;
    private static Color[] _tempColors = new Color[3];
    private static Texture? _cubemap;
    private static float _reflectionIntensity;

    protected override void OnStart()
    {
        _tempMode = Scenery.AmbientMode;
        _tempColors = RenderTextureManager.GetAmbientColors();
        _cubemap = Scenery.Reflection;
        _reflectionIntensity = Scenery.ReflectionIntensity;
    }

    protected override void OnEnabled() => Run(Reload());

    private static IEnumerator<Wait> Reload()
    {
        // The first time, the light is yet to be noted.
        yield return Wait.Frame;
        RenderTextureManager.SetRenderSettings(_tempMode, _tempColors, false);
        Scenery.Reflection = _cubemap;
        Scenery.HasOwnReflection = true;
        Scenery.ReflectionIntensity = _reflectionIntensity;
    }
}
