using Game.UI;
using Game.UI2;

namespace Game;

/// <summary>
/// Shows one screen at a time, keeps the navigation history, lends out preview renderers, and reads the player's input
/// for battles. It persists across scenes and updates after all other components.
/// </summary>
[HookOrder(100)]
public partial class UIManager : Singleton<UIManager>
{
    // Set by the start panel of development builds.
    public static bool EnableDebugUI;
    public static bool EnableDebugFPS;

    static UIManager() => App.Resetting += () => EnableDebugUI = EnableDebugFPS = false;

    [Authored]
    private CustomCanvasScaler _canvasScaler = null!;

    /// <summary>Active during a battle.</summary>
    [Authored]
    private SceneObject? _gameScreen;

    /// <summary>One renderer of each type.</summary>
    [Authored]
    private SkinRenderer[] _renderers = [];

    /// <summary>Overlay that hides the transition between screens.</summary>
    [Authored]
    private FadeGroup _changeScreenFullFade = null!;

    [Authored]
    private Canvas _changeScreenFullFadeCanvas = null!;

    [Authored]
    private Raycaster _changeScreenFullFadeRaycaster = null!;

    [Authored]
    private AudioClipPlayer? _player;

    [Authored]
    private UiRect _canvasRectTransform = null!;

    /// <summary>A helper object in the 3D scene for code that needs a temporary transform.</summary>
    [Authored]
    private SceneObject? _helper;

    /// <summary>The screens of the scene; those of <see cref="UIScreensConfig"/> are added at runtime.</summary>
    [Authored]
    private List<AbstractScreen> _screens = [];

    private readonly Dictionary<SkinRenderer, AbstractScreen?> _leaseHolders = [];
    private GameCamera? _camera;

    public CustomCanvasScaler CanvasScaler => _canvasScaler;
    public SceneObject? GameScreen => _gameScreen;

    /// <summary>The camera rig, which is part of each level.</summary>
    public GameCamera? GameCamera => _camera.Exists() ? _camera : _camera = Scenes.Find<GameCamera>();
    public UiRect UiCanvas => _canvasRectTransform;
    public SceneObject? UiHelper => _helper;

    /// <summary>The character that a spectator follows.</summary>
    public Character? SpectatorTarget { get; set; }

    /// <summary>The HUD elements that a tutorial allows.</summary>
    public HudElement TutorialHudMask { get; set; }

    /// <summary>If not empty, overrides <see cref="TutorialHudMask"/>.</summary>
    public HudElement TutorialRestrictedHud { get; set; }
    public bool IsHudRestricted => TutorialRestrictedHud != HudElement.None;
    public bool ShowIndicator { get; set; }

    public CharacterRenderer? CharacterRenderer1 =>
        Lease<CharacterRenderer>(SkinRenderer.RendererType.Character1);
    public CharacterRenderer? CharacterRenderer2 =>
        Lease<CharacterRenderer>(SkinRenderer.RendererType.Character2);
    public CharacterRenderer? CharacterRenderer3 =>
        Lease<CharacterRenderer>(SkinRenderer.RendererType.Character3);
    public CharacterRenderer? CharacterRenderer4 =>
        Lease<CharacterRenderer>(SkinRenderer.RendererType.Character4);
    public WeaponSkinsRenderer? WeaponSkinsRenderer =>
        Lease<WeaponSkinsRenderer>(SkinRenderer.RendererType.Weapon);

    /// <summary>Whether a tutorial allows this HUD element.</summary>
    public bool ShouldBeVisible(HudElement hudElement)
    {
        if (BattleManager.Instance.OrNull() is not { TutorialState: not TutorialState.None })
            return true;
        HudElement shown = IsHudRestricted ? TutorialRestrictedHud : TutorialHudMask;
        return (hudElement & shown) != 0;
    }

    /// <summary>Lends a renderer to the current screen until the player leaves that screen.</summary>
    public SkinRenderer? GetSkinRenderer(SkinRenderer.RendererType type)
    {
        SkinRenderer? renderer = Array.Find(_renderers, r => r.Exists() && r.Type == type);
        if (renderer == null)
            Logger.LogError("No preview renderer of type " + type);
        else
            _leaseHolders[renderer] = _currentState.screen;
        return renderer;
    }

    private T? Lease<T>(SkinRenderer.RendererType type)
        where T : SkinRenderer => GetSkinRenderer(type) as T;

    protected override void OnWake()
    {
        if (Instance != this)
        {
            Object.Destroy();
            return;
        }
        Object.KeepAcrossScenes();
        if (GameUI.Instance.Exists())
            GameUI.Instance.Init();
        else
            Logger.LogError(
                "Cannot use GameUI (UI 2.0), for some reason there's no GameUI object. Check Menu scene."
            );
        AnalyticsManager.Instance.LoadCompleted();
        foreach (AbstractScreen screen in _screens)
            screen.Init();
        SafeAreaScaler.Fit(_canvasScaler.Object);
        _changeScreenFullFade.SetActive(true, true, false);
        ShowOverlay(true);
        foreach (AbstractScreen screen in _screens)
            screen.ActivationButton.OrNull()?.Clicked.Add(() => OpenScreen(screen));
        Account.OnChanged += OnDataChanged;
        LocalSettings.OnChanged += OnDataChanged;
        DeveloperTools.Open();
    }

    protected override void OnDestroyed()
    {
        Account.OnChanged -= OnDataChanged;
        LocalSettings.OnChanged -= OnDataChanged;
        base.OnDestroyed();
    }

    protected override void OnFrame()
    {
        if (
            !LaunchParams.Offline
            && ClientManager.Instance.State == ClientState.Idle
            && Clan.ShouldUpdateMissions()
        )
            Clan.GetMyClanMissions(false);
        _currentState.screen.OrNull()?.UpdateScreen();
        StorageWarning.ShowWhenFree();
    }

    protected override void OnLateFrame() => _currentState.screen.OrNull()?.LateUpdateScreen();

    private void OnDataChanged()
    {
        foreach (AbstractScreen screen in _screens)
            screen.OnDataChanged();
    }

    public void ForceScreensToUpdateData() => OnDataChanged();

    /// <summary>Shakes the camera because of a heavy impact at a position.</summary>
    public void ShakeCamera(Vector3 shakeSourcePosition, float power) =>
        GameCamera.OrNull()?.Shake(shakeSourcePosition, power);

    /// <summary>Shows or hides the whole UI; the screens stay loaded.</summary>
    public void UICameraSetActive(bool enabled)
    {
        if (!KNet.NetworkEnviroment.IsServer)
            _canvasScaler.Object.Get<Canvas>()!.IsEnabled = enabled;
    }

    /// <summary>Drops references to objects of the battle's scene, which is about to be unloaded.</summary>
    public void ForgetBattle() => (_camera, SpectatorTarget) = (null, null);

    public void ApplyInitalAmbientColor() => SceneLighting.Ambient = UIConfig.Instance.ambientLightColor;
}
