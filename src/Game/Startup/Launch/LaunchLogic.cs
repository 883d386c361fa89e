using System.Globalization;
using Game.Meta;
using KNet;

namespace Game;

/// <summary>Sets the role of the process, creates its managers and loads the tutorial or the main menu.</summary>
public sealed partial class LaunchLogic : Component
{
    private const string SavesVersionKey = "saves_version";
    private const int ExpectedStoredKeysVersion = 8;

    public static bool DebugSkipTutorial;
    public static bool DebugSkipMetaTutorial;

    /// <summary>The port argument shows that this server runs in another region than its matches.</summary>
    public static bool IsServerInWrongRegion { get; private set; }

    static LaunchLogic() =>
        App.Resetting += () => DebugSkipTutorial = DebugSkipMetaTutorial = IsServerInWrongRegion = false;

    /// <summary>Scene with the managers that persist across scene loads.</summary>
    [Authored]
    private string launchDataSceneName = "";

    /// <summary>Minimum number of seconds for which the launch scene is shown.</summary>
    [Authored]
    private float minimumWaitTime = 3;

    [Authored]
    private bool restrictBots;

    [Authored]
    private int minRating;

    [Authored]
    private int maxRating = 10000;

    [Authored]
    private bool overrideCharacters;

    [Authored]
    private List<CharacterSpawnData.Hero> overrideCharactersList = [];

    private bool offline;
    private bool server;
    private int port;
    private List<LevelId>? levels;
    private double awakeTime;

    public bool IsServer => server;
    public LevelId GetFirstDebugLevel => levels is [var first, ..] ? first : default;

    protected override void OnWake()
    {
        DevToDevManager.DebugBlackScreen2("Event 5: Awake from LaunchLogic");
        InitLaunchParams();
        ApplyDevRestrictions();
        App.Device.KeepsScreenOn = true;
        GraphicsQualityManager.Instance.UpdateQuality();
        awakeTime = Clock.Now;
        DevToDevManager.DebugBlackScreen2("Event 6: Starting Start coroutine in LaunchLogic");
        Run(StartRoutine());
    }

    public void InitLaunchParams()
    {
        ReadArguments(App.Arguments);
        if (PrelaunchScene.UsePrelaunchSceneParameters)
            offline = !PrelaunchScene.IsOnlineMode;
        if (!server)
            ResetSavesOfOtherVersion();
        LaunchParams.Init(offline, server);
    }

    internal void ReadArguments(string[] arguments)
    {
        for (int i = 0; i < arguments.Length; i++)
        {
            string? value = arguments.ElementAtOrDefault(i + 1);
            switch (arguments[i])
            {
                case "-server":
                    server = true;
                    break;
                case "-offline":
                    offline = true;
                    break;
                case "-port" when value != null:
                    port = Number(value);
                    IsServerInWrongRegion = port > 9000;
                    if (IsServerInWrongRegion)
                        port -= 1000;
                    break;
                case "-levels" when value != null:
                    levels = [.. value.Split(',').Select(id => new LevelId(Number(id)))];
                    break;
            }
        }
    }

    public void ApplyDevRestrictions()
    {
        NetworkEnviroment.RestrictMinRating = minRating;
        NetworkEnviroment.RestrictMaxRating = maxRating;
        NetworkEnviroment.RestrictBots = restrictBots;
        NetworkEnviroment.OverrideCharacters = overrideCharacters;
        NetworkEnviroment.OverrideCharactersList = overrideCharactersList;
        NetworkEnviroment.CharacterOverrideIndex = 0;
    }

    private IEnumerator<Wait> StartRoutine()
    {
        for (int i = 0; i < 5; i++)
            yield return Wait.Frame;
        yield return Wait.For(Scenes.Load(launchDataSceneName, additive: true));
        yield return Wait.For(AssetManager.Instance.Init());
        _ = FramerateCounter.Instance;
        _ = AnalyticsManager.Instance;
        if (server)
            StartServer();
        else
            StartClient();
    }

    /// <summary>A dedicated server sets its role and stays in this scene: nothing starts its matches yet.</summary>
    public void StartServer()
    {
        NetworkEnviroment.Type = NetworkType.Server;
        ApplyDevRestrictions();
        GraphicsQualityManager.Instance.UpdateQuality();
    }

    public void StartClient()
    {
        if (offline)
        {
            ApplyDevRestrictions();
        }
        else
        {
            DataUpdateManager.dataPatch.TryApplySave();
            DataUpdateManager.localizationPatches[TextsManager.CurrentLanguage].TryApplySave();
        }
        CreateServices();
        if (!offline)
            Connect();
        Run(Startup());
        GraphicsQualityManager.Instance.UpdateQuality();
        AppMetricaManager.Instance.ProcessGraphicsSettings(
            $"{GraphicsQualityManager.GetCurrentQualityPreset()}"
        );
    }

    private IEnumerator<Wait> Startup()
    {
        if (offline)
        {
            DevToDevManager.DebugBlackScreen2("Event 7: Preparing to switch into Tutorial or Menu");
            EnterGame();
            yield break;
        }
        while (!ServerConnection.Instance.IsAuthed && !ClientManager.Instance.DisconnectedWithOldGameVersion)
            yield return Wait.RealSeconds(0.1f);
        if (ClientManager.Instance.DisconnectedWithOldGameVersion)
        {
            OnlineLoad();
            yield break;
        }
        ShopManager.Instance.UpdateData();
        if (ShopManager.Instance.GetNumberOfSlotsToSave() < 1)
            OnlineLoad();
        else
            ShopManager.Instance.SaveShopDataChanges(OnlineLoad, OnlineLoad);
    }

    private void EnterGame()
    {
        if (Account.Instance.IsTutorialScenePassed || DebugSkipTutorial)
        {
            DevToDevManager.DebugBlackScreen2("Event 7.b.1: Loading Menu scene");
            Run(LoadScene(UIConfig.Instance.menuSceneName));
        }
        else
        {
            DevToDevManager.DebugBlackScreen2("Event 7.a.1: Loading Tutorial scene");
            Run(LoadScene(LevelsConfig.Instance.GetTutorial()?.sceneName ?? UIConfig.Instance.menuSceneName));
        }
    }

    /// <summary>Loads the next scene in the background and activates it once this one was shown long enough.</summary>
    private IEnumerator<Wait> LoadScene(string name)
    {
        Logger.LogFormat("LoadScene({0})", name);
        Loading loading = Scenes.Load(name, hold: true);
        yield return Wait.Seconds(MathF.Max(0, minimumWaitTime - (float)(Clock.Now - awakeTime)));
        loading.Release();
    }

    /// <summary>
    /// A development build deletes stored data when its format has changed. The player's consent is kept.
    /// </summary>
    private static void ResetSavesOfOtherVersion()
    {
        VersionsConfig versions = VersionsConfig.Instance;
        if (!versions.isDevelopmentVersion || !versions.autoResetSavesOnVersionMismatch)
            return;
        if (Prefs.GetInt(SavesVersionKey, -1) == ExpectedStoredKeysVersion)
            return;
        Logger.LogWarning("Vesk1: auto-called ClearPrefs because of new dev game version");
        bool hasConsent = Prefs.Has(PrelaunchScene.ConsentKey);
        Prefs.Clear();
        if (hasConsent)
            Prefs.Set(PrelaunchScene.ConsentKey, 1);
        Prefs.Set(SavesVersionKey, ExpectedStoredKeysVersion);
    }

    /// <summary>
    /// Without a valid number the launch fails and the process exits, instead of staying on the title screen.
    /// </summary>
    private static int Number(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int number))
            return number;
        App.Quit();
        throw new FormatException($"'{text}' on the command line is not a number");
    }
}
