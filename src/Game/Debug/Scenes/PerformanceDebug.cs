/*
 * Changes global rendering settings at run time through click handlers that the scene content
 * calls. The handlers for frame cap, vertical sync, resolution and shadows pass fixed values to a
 * private setter for that kind, which writes to Quality and then names the choice in the label.
 * The object stays across scene changes, so the same buttons keep working after a load handler has
 * started a match in another scene. OnStart has to run before a resolution is chosen, because the
 * sizes are derived from the one stored there.
 */
using Game;

/// <summary>Buttons that change rendering quality while the game runs.</summary>
public sealed class PerformanceDebug : Component
{
    /// <summary>On top of everything else.</summary>
    private const int SortingOrder = 999999;

    [Authored]
    private Text label = null!;

    [Authored]
    private Canvas panel = null!;

    /// <summary>The window size that the resolution scale refers to.</summary>
    private Vector2 _native;

    protected override void OnStart()
    {
        Object.KeepAcrossScenes();
        panel.Order = SortingOrder;
        panel.IsEnabled = false;
        // Read once, before a handler can lower the resolution. If it were read later, the shares
        // would refer to an already reduced size.
        _native = Quality.Resolution;
    }

    public void SetLabel(string text) => label.Value = text;

    [CalledByContent]
    public void OnClickShowHidePanel() => panel.IsEnabled = !panel.IsEnabled;

    [CalledByContent]
    public void OnClickButtonFps24() => SetFrameCap(24);

    [CalledByContent]
    public void OnClickButtonFps30() => SetFrameCap(30);

    [CalledByContent]
    public void OnClickButtonFps45() => SetFrameCap(45);

    [CalledByContent]
    public void OnClickButtonFps60() => SetFrameCap(60);

    [CalledByContent]
    public void OnClickButtonFps120() => SetFrameCap(120);

    [CalledByContent]
    public void OnClickButtonVSyncDisabled() => SetVerticalSync(0, "Disabled");

    [CalledByContent]
    public void OnClickButtonVSyncEveryVBlank() => SetVerticalSync(1, "EveryVBlank");

    [CalledByContent]
    public void OnClickButtonVSyncEverySecondVBlank() => SetVerticalSync(2, "EverySecondVBlank");

    [CalledByContent]
    public void OnClickGetCurrentScreenResolution() =>
        SetLabel($"Current RES: {App.ScreenSize.X}x{App.ScreenSize.Y}");

    [CalledByContent]
    public void OnClickSetResolutionNative() => SetResolution(1, "NATIVE");

    [CalledByContent]
    public void OnClickSetResolutionHalf() => SetResolution(2, "HALF");

    [CalledByContent]
    public void OnClickSetResolutionQuarter() => SetResolution(4, "QUARTER");

    [CalledByContent]
    public void OnClickSetResolutionEight() => SetResolution(8, "EIGHT");

    [CalledByContent]
    public void OnClickSetShadowQualityAll() => SetShadows(Shadows.Soft, "ALL");

    [CalledByContent]
    public void OnClickSetShadowQualityDisable() => SetShadows(Shadows.None, "DISABLE");

    [CalledByContent]
    public void OnClickSetShadowQualityHardOnly() => SetShadows(Shadows.Hard, "HARDONLY");

    /// <summary>
    /// SetShadows writes its own label text, so the last SetLabel has to stay at the end to name
    /// the whole preset. Frame cap, vertical sync and resolution are left as they are.
    /// </summary>
    [CalledByContent]
    public void OnClickSetLowestQuality()
    {
        SetShadows(Shadows.None, "DISABLE");
        Quality.ShadowDetail = ShadowDetail.Low;
        Quality.ShadowDistance = 0;
        Quality.AntiAliasing = 0;
        Quality.BoneWeights = 2;
        Quality.HasSoftParticles = false;
        SetLabel("Set LOWEST QUALITY");
    }

    [CalledByContent]
    public void OnClickLoadNormandy() => Load("ParadeDay");

    [CalledByContent]
    public void OnClickLoadNewYork() => Load("NewYard");

    [CalledByContent]
    public void OnClickLoadDepot() => Load("Depot");

    /// <summary>
    /// The label changes only if StartTestMatch returns false.
    /// </summary>
    private void Load(string scene)
    {
        if (!DeveloperTools.StartTestMatch(scene))
            SetLabel("A match begins in the lobby");
    }

    private void SetFrameCap(int frames)
    {
        Quality.FrameCap = frames;
        SetLabel($"Set FPS to {frames}");
    }

    /// <summary>
    /// The count is the number of vertical blanks per frame: on a 60 Hz display, 1 allows up to 60
    /// frames per second and 2 up to 30, while 0 turns the wait off.
    /// </summary>
    private void SetVerticalSync(int count, string name)
    {
        Quality.VerticalSync = count;
        SetLabel($"Set VSYNC to {name}");
    }

    /// <summary>
    /// Divides the stored native size and not the current one, so repeated clicks do not add up:
    /// HALF after QUARTER gives half of the native size. Fractions are cut off, so 1366x768 with a
    /// share of 4 becomes 341x192.
    /// </summary>
    private void SetResolution(int share, string name)
    {
        Quality.Resolution = new((int)_native.X / share, (int)_native.Y / share);
        SetLabel($"Set RES to {name}");
    }

    private void SetShadows(Shadows shadows, string name)
    {
        Quality.Shadows = shadows;
        SetLabel($"Set SHADOWS to {name}");
    }
}
