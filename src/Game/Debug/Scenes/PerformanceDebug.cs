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
        _native = Quality.Resolution;
    }

    public void SetLabel(string text) => label.Value = text;

    public void OnClickShowHidePanel() => panel.IsEnabled = !panel.IsEnabled;

    public void OnClickButtonFps24() => SetFrameCap(24);

    public void OnClickButtonFps30() => SetFrameCap(30);

    public void OnClickButtonFps45() => SetFrameCap(45);

    public void OnClickButtonFps60() => SetFrameCap(60);

    public void OnClickButtonFps120() => SetFrameCap(120);

    public void OnClickButtonVSyncDisabled() => SetVerticalSync(0, "Disabled");

    public void OnClickButtonVSyncEveryVBlank() => SetVerticalSync(1, "EveryVBlank");

    public void OnClickButtonVSyncEverySecondVBlank() => SetVerticalSync(2, "EverySecondVBlank");

    public void OnClickGetCurrentScreenResolution() =>
        SetLabel($"Current RES: {App.ScreenSize.X}x{App.ScreenSize.Y}");

    public void OnClickSetResolutionNative() => SetResolution(1, "NATIVE");

    public void OnClickSetResolutionHalf() => SetResolution(2, "HALF");

    public void OnClickSetResolutionQuarter() => SetResolution(4, "QUARTER");

    public void OnClickSetResolutionEight() => SetResolution(8, "EIGHT");

    public void OnClickSetShadowQualityAll() => SetShadows(Shadows.Soft, "ALL");

    public void OnClickSetShadowQualityDisable() => SetShadows(Shadows.None, "DISABLE");

    public void OnClickSetShadowQualityHardOnly() => SetShadows(Shadows.Hard, "HARDONLY");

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

    public void OnClickLoadNormandy() => Load("ParadeDay");

    public void OnClickLoadNewYork() => Load("NewYard");

    public void OnClickLoadDepot() => Load("Depot");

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

    private void SetVerticalSync(int count, string name)
    {
        Quality.VerticalSync = count;
        SetLabel($"Set VSYNC to {name}");
    }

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
