namespace Game.UI;

/// <summary>
/// A pool of textures for previews. Also saves the scene's lighting while a preview is rendered; saves can't be nested.
/// </summary>
public static class RenderTextureManager
{
    private static AmbientMode _tempMode;
    private static Color[] _tempColors = new Color[3];

    public static RenderTexture GetTexture(int width, int height, bool withStencil) =>
        RenderTexture.Take(width, height, withStencil ? 24 : 16);

    public static void ReleaseTexture(RenderTexture texture) => texture.Free();

    public static void SaveRenderSettings()
    {
        _tempMode = SceneLighting.AmbientMode;
        _tempColors = GetAmbientColors();
    }

    /// <summary>The scene's ambient colours, in the order of the argument of <see cref="SetRenderSettings"/>.</summary>
    internal static Color[] GetAmbientColors() =>
        [
            SceneLighting.AmbientMode == AmbientMode.Flat ? SceneLighting.Ambient : SceneLighting.AmbientSky,
            SceneLighting.AmbientEquator,
            SceneLighting.AmbientGround,
        ];

    /// <param name="colors">Sky (or the flat colour), equator and ground.</param>
    public static void SetRenderSettings(AmbientMode mode, Color[] colors, bool save)
    {
        if (save)
            SaveRenderSettings();
        SceneLighting.Ambient = SceneLighting.AmbientSky = colors[0];
        SceneLighting.AmbientEquator = colors[1];
        SceneLighting.AmbientGround = colors[2];
        SceneLighting.AmbientMode = mode;
    }

    /// <param name="intensity">If negative, keeps the reflection intensity.</param>
    public static void RestoreRenderSettings(Texture? cubemap = null, float intensity = -1)
    {
        SetRenderSettings(_tempMode, _tempColors, false);
        if (cubemap.Exists())
            SceneLighting.Reflection = cubemap;
        if (intensity >= 0)
            SceneLighting.ReflectionIntensity = intensity;
    }
}
