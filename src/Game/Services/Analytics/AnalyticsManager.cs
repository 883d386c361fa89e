using Game;
using Game.Meta;
using KNet;

namespace Utils;

/// <summary>
/// What the studio learns about how the game is played. Every report is a named event that goes to the attached
/// transports; without any, all that stays is the mark that the event has happened once.
/// </summary>
public sealed partial class AnalyticsManager : SingletonCrossSceneAutoCreate<AnalyticsManager>
{
    private const string ActiveTimeKey = "pref_app_active_time";

    private readonly List<IAnalyticsTransport> _externalAnalytics = [];
    private string _deviceId = "";
    private string _deviceModel = "";
    private string? _deepLink;

    /// <summary>Before the current stretch.</summary>
    private TimeSpan _activeTime;

    /// <summary>Of the current stretch.</summary>
    private DateTime _startTime;
    private DateTime _appLaunchTime;

    /// <summary>The stored keys were cleared, so the active time isn't kept any more in this run.</summary>
    private bool _clearPrefs;

    /// <summary>For whoever keeps events on the device; nobody does so far.</summary>
    internal static RemoteLogger.LogAggregator? _logAggregator;

    /// <summary>Whole seconds that the game was in use, over all runs.</summary>
    public int ActiveTime => (int)(_activeTime + (Clock.Utc.UtcDateTime - _startTime)).TotalSeconds;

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
        DateTime now = Clock.Utc.UtcDateTime;
        if (isPaused)
        {
            SaveActiveTime();
            _activeTime += now - _startTime;
        }
        _startTime = now;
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

    /// <summary>While nobody listens, only the mark of a first time is kept.</summary>
    private bool IsHeard => _externalAnalytics.Count > 0 || _logAggregator != null;

    /// <summary>The funnel that every named event passes. Adds to the map that it is given.</summary>
    public void CustomEvent(string eventName, Dictionary<string, object?> eventData)
    {
        eventData["source_id"] = _deviceId;
        eventData["model"] = _deviceModel;
        eventData["firstTime"] = IsFirstTime(eventName);
        foreach (IAnalyticsTransport transport in _externalAnalytics)
            transport.TrackEvent(eventName, eventData);
        _logAggregator?.HandleAnalyticEvent(eventName, eventData);
    }

    /// <summary>True once an installation for each name.</summary>
    public static bool IsFirstTime(string eventName)
    {
        string key = "FirstTimeHappened_" + eventName;
        if (Prefs.GetInt(key) != 0)
            return false;
        Prefs.Set(key, 1);
        Prefs.Save();
        return true;
    }

    /// <summary>Once an installation. What fails is tried again the next time.</summary>
    public static void HandleUniqueEvent(string key, Action send)
    {
        if (Prefs.GetInt(key) != 0 || !Try(send))
            return;
        Prefs.Set(key, 1);
        Prefs.Save();
    }

    public void StartTimedEvent(string eventName) => Report(eventName);

    /// <summary>Nobody measures how long it took.</summary>
    public void EndTimedEvent(string eventName, Dictionary<string, string>? parameters = null) { }

    /// <summary>Who plays, buys or logs in never suffers from a report that fails.</summary>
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

    /// <summary>An event with the common parameters, those of the mask and its own.</summary>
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

    /// <summary>An event whose own part takes more than a few values.</summary>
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

    /// <summary>Of several regions that are as near as each other one is taken by chance.</summary>
    public void RegionPrioritiesUpdated(Dictionary<string, int> priorities)
    {
        int candidates = 0;
        foreach ((string region, int priority) in priorities)
            if (priority == 1 && RandomUtils.Next(++candidates) == 0)
                _region = region;
    }

    /// <summary>Tells what is done while the player is still led through the menus.</summary>
    public static string TutorialMetaFormat(object value) =>
        TutorialConfig.IsMetaTutorialFinished ? $"{value}" : $"TutorialMeta-{value}";
}
