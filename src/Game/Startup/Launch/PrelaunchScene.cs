namespace Game;

/// <summary>
/// The first scene: asks for the player's consent, then opens the launch scene or, in development builds, a panel.
/// </summary>
public sealed partial class PrelaunchScene : Component
{
    /// <summary>A text for one system language.</summary>
    public sealed class LocalizationVariant
    {
        public SystemLanguage Language;
        public string TextVariant = "";
    }

    internal const string ConsentKey = "GDPR_VESK1_SL2_ACCEPTED";
    private const string ServerKey = "prelaunch-server";

    /// <summary>The launch scene uses this scene's choice between online and offline.</summary>
    public static bool UsePrelaunchSceneParameters { get; private set; }
    public static bool IsOnlineMode { get; private set; } = true;
    public static bool AlwaysUseAiInBattle { get; private set; }
    public static bool isProduction { get; private set; } = true;
    public static bool WriteFpsDataIntoLog => false;
    public static EGameServer GameServer { get; private set; } = EGameServer.AWS1;

    static PrelaunchScene() =>
        App.Resetting += () =>
        {
            UsePrelaunchSceneParameters = AlwaysUseAiInBattle = false;
            IsOnlineMode = isProduction = true;
            GameServer = EGameServer.AWS1;
        };

    [Authored]
    private Canvas? ShadeScreenCanvas;

    [Authored]
    private Canvas? PopupDialog;

    [Authored]
    private Text? PopupDialogTitle;

    [Authored]
    private Text? PopupDialogTextField;

    [Authored]
    private Button? PopupDialogSubmitButton;

    /// <summary>Opens the full terms.</summary>
    [Authored]
    private Button? PopupDialogTextButton;

    [Authored]
    private Text? PopupDialogSubmitCaption;

    [Authored]
    private Text? PopupDialogTermsCaption;

    [Authored]
    private LocalizationVariant[] DialogMessageTitle = [];

    [Authored]
    private LocalizationVariant[] DialogMessageForGdpr = [];

    /// <summary>Privacy notice for a game without a web site.</summary>
    [Authored]
    private LocalizationVariant[] DialogMessageForTerms = [];

    [Authored]
    private LocalizationVariant[] DialogButtonSubmit = [];

    [Authored]
    private LocalizationVariant[] DialogButtonTerms = [];

    /// <summary>Loads the first scene of the game.</summary>
    public static void Open() => Scenes.Load(nameof(PrelaunchScene));

    protected override void OnWake()
    {
        isProduction = !VersionsConfig.Instance.isDevelopmentVersion;
        Show(ShadeScreenCanvas, true);
        HidePopup();
        SceneObjectUtils.SetText(PopupDialogTitle, GetLocalizedTextVariant(DialogMessageTitle));
    }

    protected override void OnStart()
    {
        StorageWarning.Remember();
        if (isProduction)
        {
            Logger.Log("START: In production environment");
            GameServer = EGameServer.AWS4;
        }
        else
        {
            Logger.Log("START: In development environment");
        }
        if (Prefs.Has(ConsentKey))
        {
            Logger.Log("GDPR: Terms and Policy previously submitted by user, don't show");
            ContinueStartAfterGdprSubmittion();
            return;
        }
        Logger.Log("GDPR: Terms and Policy are not submitted, show popup");
        ShowPopup(DialogMessageForGdpr, DialogButtonSubmit, OnConsent);
        SceneObjectUtils.SetText(PopupDialogTermsCaption, GetLocalizedTextVariant(DialogButtonTerms));
        PopupDialogTextButton?.Object.IsActive = true;
        PopupDialogTextButton?.Clicked.Add(OnReadTerms);
    }

    public static string GetLocalizedTextVariant(LocalizationVariant[] variants)
    {
        if (Array.Find(variants, v => v.Language == SystemLanguages.Current) is { } own)
            return own.TextVariant;
        if (variants.Length == 0)
        {
            Logger.LogWarning("PRELAUNCH: Empty localization");
            return "UNKNOWN VALUE";
        }
        Logger.LogWarning("PRELAUNCH: Proper localization not found, use first available");
        return variants[0].TextVariant;
    }

    private void OnReadTerms()
    {
        Logger.Log("GDPR: User decided to read full version");
        if (VersionsConfig.Instance.site.Length > 0)
        {
            App.OpenAddress(VersionsConfig.Instance.site + "/legal");
            return;
        }
        SceneObjectUtils.SetText(PopupDialogTextField, GetLocalizedTextVariant(DialogMessageForTerms));
        PopupDialogTextButton?.Object.IsActive = false;
    }

    private void OnConsent()
    {
        Logger.Log("GDPR: Terms and Policy submitted by user right now");
        Prefs.Set(ConsentKey, 1);
        Prefs.Save();
        HidePopup();
        ContinueStartAfterGdprSubmittion();
    }

    private void ContinueStartAfterGdprSubmittion()
    {
        _ = AppMetricaManager.Instance;
        _ = OstrelManager.Instance;
        _ = IronSourceManager.Instance;
        _ = FacebookManager.Instance;
        _ = DevToDevManager.Instance;
        _ = AmplitudeManager.Instance;
        DevToDevManager.DebugBlackScreen2("Event 1: Metrics and other plugins instantiated");
        UsePrelaunchSceneParameters = true;
        SetSelectedServer(GameServer);
        InitializeGraphicsSettings();
        DevToDevManager.DebugBlackScreen2("Event 2: Graphics settings applied");
        Run(StartupRoutine());
    }

    private IEnumerator<Wait> StartupRoutine()
    {
        for (int i = 0; i < 5; i++)
            yield return Wait.Frame;
        DevToDevManager.DebugBlackScreen2("Event 3: Checking if running on Android or iOS");
        if (Java.Runtime is { } android)
            yield return Wait.For(ReachGameFiles(android));
        UIManager.EnableDebugUI = false;
        UIManager.EnableDebugFPS = false;
        MetaDisconnectDebug.IsActive = false;
        if (!isProduction)
            ShowDebugPanel();
        else if (VersionsConfig.Instance.metaServerAddress.Length > 0)
            SelectOnline();
        else
            StartOffline(isGuided: true);
    }

    public void SelectOnline()
    {
        IsOnlineMode = true;
        UpdateDebugLogs();
        OstrelManager.Instance.InitOstrel();
        Logger.Log("Start online on: " + GameServer);
        DevToDevManager.DebugBlackScreen2("Event 4: Loading LaunchScene");
        Scenes.Load(UIConfig.Instance.launchSceneName);
    }

    /// <summary>For the developer panel: starts offline without the tutorial hints.</summary>
    [CalledByContent]
    public void SelectOffline() => StartOffline(isGuided: false);

    /// <summary>Offline, the game opens the lobby directly.</summary>
    /// <param name="isGuided">Whether a new player gets tutorial hints in the menus.</param>
    private static void StartOffline(bool isGuided)
    {
        IsOnlineMode = false;
        UpdateDebugLogs();
        Logger.Log("Start offline on: " + GameServer);
        LaunchLogic.DebugSkipTutorial = true;
        LaunchLogic.DebugSkipMetaTutorial = !isGuided;
        Scenes.Load(UIConfig.Instance.launchSceneName);
    }

    /// <summary>Online players have no log output. Offline, the log is the only way to diagnose a problem.</summary>
    private static void UpdateDebugLogs() =>
        Logger.EnableLogging = isProduction ? !IsOnlineMode : UIManager.EnableDebugUI;

    private void ShowPopup(LocalizationVariant[] message, LocalizationVariant[] caption, Action submit)
    {
        SceneObjectUtils.SetText(PopupDialogTextField, GetLocalizedTextVariant(message));
        SceneObjectUtils.SetText(PopupDialogSubmitCaption, GetLocalizedTextVariant(caption));
        PopupDialogSubmitButton?.Clicked.Add(submit);
        Show(PopupDialog, true);
    }

    private void HidePopup()
    {
        PopupDialogSubmitButton?.Clicked.Clear();
        PopupDialogTextButton?.Clicked.Clear();
        PopupDialogTextButton?.Object.IsActive = false;
        Show(PopupDialog, false);
    }

    private static void Show(Canvas? canvas, bool visible)
    {
        if (canvas.Exists())
            canvas.IsEnabled = visible;
    }
}
