namespace Game;

/// <summary>Selects and applies the graphics quality level and vertical sync.</summary>
public sealed class GraphicsQualityManager : SingletonCrossSceneAutoCreate<GraphicsQualityManager>
{
    public enum Preset
    {
        None = -1,
        Low,
        Medium,
        High,
        Ultra,
        Server,
    }

    public enum VSyncMode
    {
        Disabled,
        EveryVBlank,
        EverySecondVBlank,
    }

    public readonly record struct GraphicsQualitySet(Preset qualityLevel, VSyncMode vsyncMode);

    public sealed record GameQualityLevel(
        bool isPosteffectEnabled,
        Shadows lightShadows,
        ShadowDetail shadowResolution,
        float renderDownscale,
        float uiDownscale,
        bool isSoftParticlesEnabled,
        int pixelLightCount,
        int masterTextureLimit,
        int blendWeights
    );

    internal const string PrelaunchGraphicsKey = "prelaunch-graphics";
    internal const string PrelaunchVSyncKey = "prelaunch-vsyncmode";

    private static readonly GameQualityLevel[] QualityLevels =
    [
        new(false, Shadows.None, ShadowDetail.Low, 0.7f, 1, false, 0, 1, 2),
        new(false, Shadows.Hard, ShadowDetail.Low, 0.8f, 0.8f, false, 0, 1, 4),
        new(true, Shadows.Hard, ShadowDetail.Medium, 0.9f, 0.9f, true, 1, 0, 4),
        new(true, Shadows.Soft, ShadowDetail.High, 1, 1, true, 1, 0, 4),
        new(false, Shadows.None, ShadowDetail.Low, 0, 0, false, 0, 1, 4),
    ];

    private static Vector2 _initialSize;
    private Vector2 _size;

    /// <summary>
    /// On a desktop the render resolution is that of the window; on a phone it depends on the quality level.
    /// </summary>
    public event Action? OnResolutionChanged;

    /// <summary>True while a phone is changing its resolution.</summary>
    public bool IsBusy { get; private set; }

    static GraphicsQualityManager() => App.Resetting += () => _initialSize = default;

    public static int InitalScreenWidth => (int)_initialSize.X;
    public static int InitalScreenHeight => (int)_initialSize.Y;
    public static int GetMaxFPS => 60;
    public static int GetMinFPS => 30;
    public static bool Supports120FPS => false;

    protected override void OnWake()
    {
        _size = App.ScreenSize;
        if (_initialSize != Vector2.Zero)
            return;
        _initialSize = App.ScreenSize;
        Logger.Log($"Original screen resolution: {InitalScreenWidth}x{InitalScreenHeight}");
    }

    protected override void OnFrame()
    {
        if (_size == App.ScreenSize || Phone.IsThere)
            return;
        _size = App.ScreenSize;
        OnResolutionChanged?.Invoke();
    }

    public void UpdateQuality()
    {
        if (LaunchParams.Server)
        {
            ApplyQuality(QualityLevels[(int)Preset.Server]);
            return;
        }
        LocalSettings settings = LocalSettings.Instance;
        if (Prefs.Has(PrelaunchGraphicsKey) && Prefs.Has(PrelaunchVSyncKey))
        {
            Preset preset = (Preset)Prefs.GetInt(PrelaunchGraphicsKey);
            VSyncMode mode = (VSyncMode)Prefs.GetInt(PrelaunchVSyncKey);
            Logger.Log($"RENDER: Quality settings applied by PrelaunchScene: {preset}");
            Logger.Log($"RENDER: VSync settings applied by PrelaunchScene: {mode}");
            settings.GraphicsQuality = preset;
            settings.VSyncMode = mode;
        }
        else if (GetCurrentQualityLevel() == null)
        {
            (Preset preset, VSyncMode mode) = AutoChooseQualityLevel();
            Logger.Log($"RENDER: Quality settings applied by automatic system to: {preset}/{mode}");
            settings.GraphicsQuality = preset;
            settings.VSyncMode = mode;
        }
        ApplySelectedQuality();
        ApplySelectedVSync();
    }

    public static void ApplyQuality(GameQualityLevel level)
    {
        Quality.PixelLights = level.pixelLightCount;
        Quality.TextureLimit = level.masterTextureLimit;
        Quality.BoneWeights = level.blendWeights;
        Quality.HasSoftParticles = level.isSoftParticlesEnabled;
        Quality.ShadowDetail = level.shadowResolution;
        if (Phone.IsThere)
            Instance.Run(Instance.ChangeResolution(level.renderDownscale));
    }

    /// <summary>Rendering is paused while the resolution changes.</summary>
    private IEnumerator<Wait> ChangeResolution(float scale)
    {
        IsBusy = true;
        yield return Wait.Frame;
        List<Camera> cameras = [];
        Scenes.FindAll(cameras);
        cameras.RemoveAll(static camera => !camera.IsEnabled);
        foreach (Camera camera in cameras)
            camera.IsEnabled = false;
        Quality.Resolution = new((int)(scale * InitalScreenWidth), (int)(scale * InitalScreenHeight));
        Quality.IsFullScreen = true;
        yield return Wait.Frame;
        foreach (Camera camera in cameras)
            if (camera.Exists())
                camera.IsEnabled = true;
        IsBusy = false;
        OnResolutionChanged?.Invoke();
    }

    public static void ApplyVSync(VSyncMode mode)
    {
        Quality.FrameCap = mode switch
        {
            VSyncMode.EveryVBlank => 60,
            VSyncMode.EverySecondVBlank => 30,
            _ => -1,
        };
        Quality.VerticalSync = (int)mode;
    }

    public static void ApplySelectedQuality()
    {
        if (GetCurrentQualityLevel() is { } level)
            ApplyQuality(level);
    }

    public static void ApplySelectedVSync() => ApplyVSync(LocalSettings.Instance.VSyncMode);

    /// <summary>Desktops get the best level; Android phones one that suits their memory and screen.</summary>
    public static GraphicsQualitySet AutoChooseQualityLevel() =>
        Phone.IsAndroid ? ChooseForAndroid(App.Device.MemoryMegabytes, InitalScreenWidth * InitalScreenHeight)
        : Phone.IsIos ? new(Preset.Low, VSyncMode.EverySecondVBlank)
        : new(Preset.Ultra, VSyncMode.EveryVBlank);

    internal static GraphicsQualitySet ChooseForAndroid(int memoryMegabytes, int pixels)
    {
        const int manyPixels = 2_000_000;
        Preset preset = memoryMegabytes switch
        {
            < 3500 => Preset.Low,
            < 5500 => pixels <= manyPixels ? Preset.Medium : Preset.Low,
            <= 7500 => Preset.Medium,
            _ => Preset.High,
        };
        return new(preset, VSyncMode.EverySecondVBlank);
    }

    public static Preset GetCurrentQualityPreset() => LocalSettings.Instance.GraphicsQuality;

    public static GameQualityLevel? GetCurrentQualityLevel() =>
        QualityLevels.ElementAtOrDefault((int)GetCurrentQualityPreset());

    public static Shadows GetLightShadowsQuality() => GetCurrentQualityLevel()?.lightShadows ?? Shadows.None;

    public static bool IsPostProcessingEnabled() => GetCurrentQualityLevel()?.isPosteffectEnabled == true;

    public static bool IsSoftParticlesEnabled() => GetCurrentQualityLevel()?.isSoftParticlesEnabled == true;
}
