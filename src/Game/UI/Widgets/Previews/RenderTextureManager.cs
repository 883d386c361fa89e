namespace Game.UI;

/// <summary>Lends textures to previews, and keeps the scene's light while theirs is on. Saves do not nest.</summary>
public static class RenderTextureManager
{
    private static AmbientMode _tempMode;
    private static Color[] _tempColors = new Color[3];

    public static RenderTexture GetTexture(int width, int height, bool withStencil) =>
        RenderTexture.Take(width, height, withStencil ? 24 : 16);

    public static void ReleaseTexture(RenderTexture texture) => texture.Free();

    public static void SaveRenderSettings()
    {
        _tempMode = Scenery.AmbientMode;
        _tempColors = GetAmbientColors();
    }

    /// <summary>The scene's ambient colours, in the order that <see cref="SetRenderSettings"/> takes.</summary>
    internal static Color[] GetAmbientColors() =>
        [
            Scenery.AmbientMode == AmbientMode.Flat ? Scenery.Ambient : Scenery.AmbientSky,
            Scenery.AmbientEquator,
            Scenery.AmbientGround,
        ];

    /// <param name="colors">Sky (or the flat colour), equator, ground.</param>
    public static void SetRenderSettings(AmbientMode mode, Color[] colors, bool save)
    {
        if (save)
            SaveRenderSettings();
        Scenery.Ambient = Scenery.AmbientSky = colors[0];
        Scenery.AmbientEquator = colors[1];
        Scenery.AmbientGround = colors[2];
        Scenery.AmbientMode = mode;
    }

    /// <param name="intensity">Below 0 the reflection stays as strong as it is.</param>
    public static void RestoreRenderSettings(Texture? cubemap = null, float intensity = -1)
    {
        SetRenderSettings(_tempMode, _tempColors, false);
        if (cubemap.Exists())
            Scenery.Reflection = cubemap;
        if (intensity >= 0)
            Scenery.ReflectionIntensity = intensity;
    }
}
