using Game.Meta;
using Game.UI2;
using Period = Game.QuestsPoolData.QuestPeriod;
using Reward = Game.KitItemsListData.Reward;

namespace Game;

/// <summary>
/// Shows one rewarded video at a time. The server grants the reward; the client waits for its notification and requests
/// it a few times.
/// </summary>
public sealed class VideoAdManager : SingletonCrossSceneAutoCreate<VideoAdManager>
{
    private const int MaxChecks = 5;

    // In seconds.
    private const float FirstCheck = 1;
    private const float CheckInterval = 2;
    private const float LongestWait = 20;
    private const float TimeToConnect = 5;

    private static string LocalTime => Clock.Local.ToString("T");

    /// <summary>Receives the reward of the current video.</summary>
    private Action<Reward[]>? _callback;
    private bool _init;
    private bool _videoEnded;

    /// <summary>Volume before the video muted the music; null if it is not muted.</summary>
    private float? _musicVolume;

    // State of the current wait.
    private int _numChecks;
    private bool _callNextCheck;

    /// <summary>Requires a video service, and a server that grants the rewards.</summary>
    public static bool AreVideosPaid => IronSourceManager.Service != null && !LaunchParams.Offline;

    protected override void OnWake()
    {
        ClientManager.Instance.OnVideoAdItemNotification += OnItemNotification;
        ClientManager.Instance.OnVideoAdPostMatchNotification += OnPostMatchNotification;
        ClientManager.Instance.OnVideoAdQuestAddedNotification += _ => OnQuestNotification();
        ClientManager.Instance.OnVideoAdQuestReplacedNotification += _ => OnQuestNotification();
    }

    public void ShowStoreRewardedVideo(Action<Reward[]>? callback, bool checkMeta) =>
        ShowRewardedVideo("STORE", callback, checkMeta);

    public void ShowPostmatchRewardedVideo(Action? callback, bool checkMeta) =>
        ShowRewardedVideo("POSTMATCH", _ => callback?.Invoke(), checkMeta);

    public void ShowQuestAddVideo(Period period, Action? callback, bool checkMeta) =>
        ShowRewardedVideo(QuestPlacement("ADD", period), _ => callback?.Invoke(), checkMeta);

    public void ShowQuestReplacementVideo(Period period, Action? callback, bool checkMeta) =>
        ShowRewardedVideo(QuestPlacement("REPLACE", period), _ => callback?.Invoke(), checkMeta);

    internal static string QuestPlacement(string what, Period period) =>
        period is Period.Event or Period.SpecialOperations or Period.Tutorial
            ? ""
            : $"QUEST_{what}_{period.ToString().ToUpperInvariant()}";

    public void ShowRewardedVideo(string placement, Action<Reward[]>? callback, bool checkMeta)
    {
        if (checkMeta)
        {
            GameUI.Instance.CheckMetaConnectionWithPopup(
                () => ShowRewardedVideo(placement, callback, false),
                TimeToConnect
            );
            return;
        }
        if (IronSourceManager.Service is not { } service)
        {
            Logger.LogWarning("[VideoAdManager] There is no service for videos");
            DialogMessageScreen.ShowErrorDuringPerformOperationMessage();
            return;
        }
        if (!_init)
        {
            _init = true;
            service.Ended += OnVideoEnded;
            service.Rewarded += _ => OnVideoEnded();
            service.Closed += PlayMusic;
        }
        Logger.LogFormat("[VideoAdManager] Show Rewarded Video {0}", placement);
        _callback = callback
            ?? (
                _ =>
                    Logger.LogWarningFormat(
                        "[VideoAdManager] No callback specified for {0} placement",
                        placement
                    )
            );
        _videoEnded = false;
        _musicVolume ??= Mixer.Get("music");
        Mixer.Set("music", Mixer.Silence);
        ClientManager.SendVideoAdLog($"[AD] Starting watching video at {LocalTime}");
        service.Show(placement);
    }

    private void OnVideoEnded()
    {
        _videoEnded = true;
        PlayMusic();
    }

    private void PlayMusic()
    {
        if (_musicVolume is { } volume)
            Mixer.Set("music", volume);
        _musicVolume = null;
    }

    /// <summary>
    /// Called when the video was closed. Without watching it to the end, there is no reward to wait for.
    /// </summary>
    public void StartWaitingForVideoAdNotification(string eventName)
    {
        ClientManager.SendVideoAdLog(
            $"[AD] {eventName} received. Started Waiting for video ad notifications at {LocalTime}"
        );
        if (!_videoEnded)
            _callback = null;
        if (_callback == null)
            return;
        DialogMessageScreen.ShowPerformingOperationMessage();
        StopTasks();
        Run(TimeOut());
    }

    private IEnumerator<Wait> TimeOut()
    {
        double end = Clock.Real + LongestWait,
            next = Clock.Real + FirstCheck;
        _numChecks = MaxChecks;
        _callNextCheck = true;
        while (_numChecks > 0 && Clock.Real <= end)
        {
            if (_callback == null)
                yield break;
            if (_callNextCheck && Clock.Real > next && ServerConnection.CanAsk())
            {
                _callNextCheck = false;
                next = Clock.Real + CheckInterval;
                Account.Instance.CheckForVideoAdNotifications(OnChecked, () => OnChecked(false));
            }
            yield return Wait.Frame;
        }
        if (_callback == null)
            yield break;
        _callback = null;
        DialogMessageScreen.ShowErrorDuringPerformOperationMessage();
        ClientManager.SendVideoAdLog($"[AD] Video ad notification was not received from meta at {LocalTime}");
    }

    /// <summary>The notification itself arrives as an event.</summary>
    private void OnChecked(bool isGranted)
    {
        _numChecks--;
        _callNextCheck = true;
        if (!isGranted)
            return;
        ClientManager.SendVideoAdLog($"[AD] Video ad notification confirmed from meta at {LocalTime}");
        Logger.Log("[VideoAdManager] Check For Video Ad Notifications Success");
        StopTasks();
    }

    public void StopWaitingForVideoAdNotificationDueToFail()
    {
        StopTasks();
        PlayMusic();
        _callback = null;
        DialogMessageScreen.ShowErrorDuringPerformOperationMessage();
    }

    internal void OnItemNotification(VideoAdItemNotificationEvent.Status status, Reward[] rewards)
    {
        Logger.Log("[VideoAdManager] On Video Ad Item Notification");
        if (status == VideoAdItemNotificationEvent.Status.Ok)
            DevToDevManager.Instance.AddRewardMetric("Ads", rewards, default);
        Finish(status == VideoAdItemNotificationEvent.Status.Ok, rewards);
    }

    private void OnPostMatchNotification(VideoAdPostMatchNotificationEvent.Status status)
    {
        Logger.Log("[VideoAdManager] On Video Ad Post Match Notification");
        Finish(status == VideoAdPostMatchNotificationEvent.Status.Ok, []);
    }

    /// <summary>The quest UI shows the result, so only the wait ends here.</summary>
    private void OnQuestNotification()
    {
        _callback = null;
        DialogMessageScreen.HideWait();
    }

    private void Finish(bool isGranted, Reward[] rewards)
    {
        Action<Reward[]>? waiting = _callback;
        _callback = null;
        if (isGranted)
        {
            DialogMessageScreen.HideDialogMessage();
            waiting?.Invoke(rewards);
        }
        else
            DialogMessageScreen.ShowErrorDuringPerformOperationMessage();
    }
}
