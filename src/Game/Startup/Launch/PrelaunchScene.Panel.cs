using Preset = Game.GraphicsQualityManager.Preset;
using VSyncMode = Game.GraphicsQualityManager.VSyncMode;

namespace Game;

// The panel of development builds. Its buttons call these methods.
public sealed partial class PrelaunchScene
{
    [Authored]
    private Canvas? DebugPanel;

    /// <summary>Indexed by <see cref="EGameServer"/>.</summary>
    [Authored]
    private Button?[] ServerButtons = [];

    /// <summary>Indexed by graphics preset.</summary>
    [Authored]
    private Button?[] GraphicsButtons = [];

    // Styles of the selected button, of the automatic choice, and of the others.
    private const string SelectedStyle = "ButtonGold";
    private const string AutomaticStyle = "ButtonBlue";
    private const string OtherStyle = "Button";

    public static string ServerToName(EGameServer server) => server.ToString();

    [CalledByContent]
    public void SelectDevGameServer() => SetSelectedServer(EGameServer.AWS1);

    [CalledByContent]
    public void SelectStableGameServer() => SetSelectedServer(EGameServer.AWS2);

    [CalledByContent]
    public void SelectDunmereGameServer() => SetSelectedServer(EGameServer.DUNMERE);

    [CalledByContent]
    public void SelectDev2GameServer() => SetSelectedServer(EGameServer.AWS3);

    [CalledByContent]
    public void SelectAws4GameServer() => SetSelectedServer(EGameServer.AWS4);

    [CalledByContent]
    public void SetGraphicsLow() => ChooseGraphics(Preset.Low, VSyncMode.EverySecondVBlank);

    [CalledByContent]
    public void SetGraphicsMedium() => ChooseGraphics(Preset.Medium, VSyncMode.EveryVBlank);

    [CalledByContent]
    public void SetGraphicsHigh() => ChooseGraphics(Preset.High, VSyncMode.EveryVBlank);

    [CalledByContent]
    public void SetGraphicsUltra() => ChooseGraphics(Preset.Ultra, VSyncMode.EveryVBlank);

    [CalledByContent]
    public void SetAutomaticGraphicsSettings()
    {
        (Preset preset, VSyncMode mode) = GraphicsQualityManager.AutoChooseQualityLevel();
        ChooseGraphics(preset, mode);
    }

    [CalledByContent]
    public void SelectOnlineSkipTutorial()
    {
        LaunchLogic.DebugSkipTutorial = true;
        LaunchLogic.DebugSkipMetaTutorial = false;
        SelectOnline();
    }

    [CalledByContent]
    public void SelectOnlineSkipFullTutorial()
    {
        LaunchLogic.DebugSkipTutorial = true;
        LaunchLogic.DebugSkipMetaTutorial = true;
        SelectOnline();
    }

    [CalledByContent]
    public void ResetTutorial() => LocalSettings.Instance.IsTutorialPassed = false;

    [CalledByContent]
    public void SetAlwaysUseAiInBattle(bool value) => AlwaysUseAiInBattle = value;

    [CalledByContent]
    public void EnableDebugTools()
    {
        UIManager.EnableDebugUI = true;
        MetaDisconnectDebug.IsActive = true;
    }

    [CalledByContent]
    public void EnableDebugFPS() => UIManager.EnableDebugFPS = true;

    [CalledByContent]
    public void EnableExceptionHandler()
    {
        ExceptionLog.ShowLog = true;
        if (Scenes.Find<ExceptionLog>() == null)
            new SceneObject("ExceptionLog").Add<ExceptionLog>();
    }

    /// <summary>Tests crash reporting.</summary>
    [CalledByContent]
    public void ForceCrush() => Game.ForceCrush.PerformAll();

    [CalledByContent]
    public void LaunchPerformanceTools()
    {
        if (!Scenes.IsLoaded("PerformanceDebug"))
            Scenes.Load("PerformanceDebug", additive: true);
    }

    private void ShowDebugPanel()
    {
        Show(DebugPanel, true);
        OstrelManager.Instance.InitOstrel();
        ShowDeviceIds();
    }

    private void SetSelectedServer(EGameServer server)
    {
        GameServer = server;
        Prefs.Set(ServerKey, (int)server);
        Mark(ServerButtons, (int)server, SelectedStyle);
    }

    private void ChooseGraphics(Preset preset, VSyncMode mode)
    {
        Mark(GraphicsButtons, (int)preset, SelectedStyle);
        Prefs.Set(GraphicsQualityManager.PrelaunchGraphicsKey, (int)preset);
        Prefs.Set(GraphicsQualityManager.PrelaunchVSyncKey, (int)mode);
    }

    /// <summary>Highlights the stored preset, or the automatic one in another colour. Stores nothing.</summary>
    private void InitializeGraphicsSettings()
    {
        bool hasPreset = Prefs.Has(GraphicsQualityManager.PrelaunchGraphicsKey);
        if (hasPreset != Prefs.Has(GraphicsQualityManager.PrelaunchVSyncKey))
            return;
        if (hasPreset)
            Mark(GraphicsButtons, Prefs.GetInt(GraphicsQualityManager.PrelaunchGraphicsKey), SelectedStyle);
        else
            Mark(
                GraphicsButtons,
                (int)GraphicsQualityManager.AutoChooseQualityLevel().qualityLevel,
                AutomaticStyle
            );
    }

    private static void Mark(Button?[] buttons, int selected, string style)
    {
        for (int i = 0; i < buttons.Length; i++)
            if (buttons[i].OrNull()?.Object.Get<Image>() is { } image)
                image.Style = i == selected ? style : OtherStyle;
    }
}
