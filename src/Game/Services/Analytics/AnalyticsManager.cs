using Game;
using KNet;

namespace Utils;

/// <summary>
/// Analytics of how the game is played. Each report is a named event, sent to the registered transports. Without any,
/// only the flag for a first occurrence is stored.
/// </summary>
public sealed partial class AnalyticsManager : SingletonCrossSceneAutoCreate<AnalyticsManager>
{
    private const string ActiveTimeKey = "pref_app_active_time";

    private readonly List<IAnalyticsTransport> _externalAnalytics = [];
    private string _deviceId = "";
    private string _deviceModel = "";
    private string? _deepLink;

    /// <summary>Active time before the current period.</summary>
    private TimeSpan _activeTime;

    /// <summary>Start of the current period; null while the game is minimised.</summary>
    private DateTime? _startTime;
    private DateTime _appLaunchTime;

    /// <summary>Stored data was deleted, so the active time is not saved in this session.</summary>
    private bool _clearPrefs;

    /// <summary>Optional storage of events on this device; currently not used.</summary>
    internal static RemoteLogger.LogAggregator? _logAggregator;

    /// <summary>Total time of use in seconds, over all sessions.</summary>
    public int ActiveTime => (int)(_activeTime + CurrentPeriod).TotalSeconds;

    private TimeSpan CurrentPeriod => Clock.Utc.UtcDateTime - _startTime ?? TimeSpan.Zero;

    public static string CurrentSceneName => Scenes.Active;
    public static bool IsSupportedPlatform => true;

    public string? DeepLink
    {
        get => _deepLink;
        set
        {
            Logger.LogFormat("DeepLink: {0}", value);
            _deepLink = value;
        }
    }

    protected override void OnWake()
    {
        if (Java.FindClass("java.lang.System") is { } system)
            Logger.LogFormat("Detected cpu platform {0}", system.Call<string>("getProperty", "os.arch"));
        _deviceId = UserUtils.DeviceId;
        _deviceModel = App.Device.Model;
        _startTime = _appLaunchTime = Clock.Utc.UtcDateTime;
        _activeTime = TimeSpan.FromSeconds(Prefs.GetInt(ActiveTimeKey));
        ClearPresetStats();
        HandleUniqueEvent("pref_firstlaunch", () => CustomEvent("FirstTimeLaunch", []));
        if (!NetworkEnviroment.IsServer && !LaunchParams.Server)
            Run(HearScreens());
    }

    private IEnumerator<Wait> HearScreens()
    {
        yield return Wait.Until(static () => UIManager.Instance.Exists());
        UIManager.Instance.OnScreenEnabled += ProcessTutorialMetrics;
    }

    protected override void OnPaused(bool isPaused)
    {
        if (_clearPrefs)
            return;
        if (isPaused)
        {
            SaveActiveTime();
            _activeTime += CurrentPeriod;
        }
        _startTime = isPaused ? null : Clock.Utc.UtcDateTime;
    }

    protected override void OnQuit()
    {
        StopAWSLogger();
        HandleUniqueEvent("pref_firstexit", () => Send("FirstTimeExit"));
        if (!_clearPrefs)
            SaveActiveTime();
        base.OnQuit();
    }

    private void SaveActiveTime()
    {
        Prefs.Set(ActiveTimeKey, ActiveTime);
        Prefs.Save();
    }

    public static void OnClearStoredKeys()
    {
        AnalyticsManager manager = Instance;
        manager._activeTime = TimeSpan.Zero;
        manager._startTime = Clock.Utc.UtcDateTime;
        manager._clearPrefs = true;
        manager._reached.Clear();
    }

    public static void StopAWSLogger()
    {
        _logAggregator?.Stop();
        _logAggregator = null;
    }

    public void RegisterExternalAnalytic(IAnalyticsTransport transport) => _externalAnalytics.Add(transport);

    /// <summary>Without a receiver, only the flag for a first occurrence is stored.</summary>
    private bool IsHeard => _externalAnalytics.Count > 0 || _logAggregator != null;

    /// <summary>All named events are sent through this method. It adds entries to the given dictionary.</summary>
    public void CustomEvent(string eventName, Dictionary<string, object?> eventData)
    {
        eventData["source_id"] = _deviceId;
        eventData["model"] = _deviceModel;
        eventData["firstTime"] = IsFirstTime(eventName);
        foreach (IAnalyticsTransport transport in _externalAnalytics)
            transport.TrackEvent(eventName, eventData);
        _logAggregator?.HandleAnalyticEvent(eventName, eventData);
    }

    /// <summary>Returns true only the first time for each name on this installation.</summary>
    public static bool IsFirstTime(string eventName)
    {
        string key = "FirstTimeHappened_" + eventName;
        if (Prefs.GetInt(key) != 0)
            return false;
        Prefs.Set(key, 1);
        Prefs.Save();
        return true;
    }

    /// <summary>Sends an event once per installation. If it fails, it is sent again the next time.</summary>
    public static void HandleUniqueEvent(string key, Action send)
    {
        if (Prefs.GetInt(key) != 0 || !Try(send))
            return;
        Prefs.Set(key, 1);
        Prefs.Save();
    }

    public void StartTimedEvent(string eventName) => Report(eventName);

    /// <summary>Does nothing: durations are not measured.</summary>
    public void EndTimedEvent(string eventName, Dictionary<string, string>? parameters = null) { }

    /// <summary>Logs exceptions, so that a failed report never affects the game.</summary>
    private static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e)
        {
            Logger.LogException(e);
            return false;
        }
    }

    private void Report(string name, params ReadOnlySpan<(string key, object? value)> extra) =>
        Report(name, EventParams.none, extra);

    /// <summary>Sends an event with the common parameters, those selected by the mask, and additional ones.</summary>
    private void Report(string name, EventParams mask, params ReadOnlySpan<(string key, object? value)> extra)
    {
        try
        {
            Send(name, mask, extra);
        }
        catch (Exception e)
        {
            Logger.LogException(e);
        }
    }

    private void Send(
        string name,
        EventParams mask = EventParams.none,
        params ReadOnlySpan<(string key, object? value)> extra
    )
    {
        if (!IsHeard)
        {
            IsFirstTime(name);
            return;
        }
        Dictionary<string, object?> data = CreateParams(mask);
        foreach ((string key, object? value) in extra)
            data[key] = value;
        CustomEvent(name, data);
    }

    /// <summary>Sends an event whose additional parameters are filled in by a callback.</summary>
    private void Report(string name, EventParams mask, Action<Dictionary<string, object?>> fill) =>
        Try(() =>
        {
            if (!IsHeard)
            {
                IsFirstTime(name);
                return;
            }
            Dictionary<string, object?> data = CreateParams(mask);
            fill(data);
            CustomEvent(name, data);
        });

    /// <summary>Selects one region at random if several have the same priority.</summary>
    public void RegionPrioritiesUpdated(Dictionary<string, int> priorities)
    {
        int candidates = 0;
        foreach ((string region, int priority) in priorities)
            if (priority == 1 && RandomUtils.Next(++candidates) == 0)
                _region = region;
    }

    /// <summary>Labels a value that is reported during the tutorial.</summary>
    public static string TutorialMetaFormat(object value) =>
        TutorialConfig.IsMetaTutorialFinished ? $"{value}" : $"TutorialMeta-{value}";
}
