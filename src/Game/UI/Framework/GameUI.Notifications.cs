using Game.UI2;

namespace Game;

// Queue of notifications about the events of a match.
public sealed partial class GameUI
{
    public struct NotificationData
    {
        public string text;

        /// <summary>Seconds.</summary>
        public float duration;
        public EGameModeNotification type;
        public double showAtTime;
        public bool showAsWarning;
    }

    private const float Gap = 0.4f;
    private const float RetryTime = 0.3f;

    /// <summary>In the order in which they are shown.</summary>
    public readonly List<NotificationData> NotificationQueue = [];

    // The next notification can't be shown before this time.
    private double lastNotificationTime;
    private Coroutine? _waitingNotice;

    private static bool IsPlaying => ClientManager.Instance.State == ClientState.Playing;
    private static bool CanShowNotification => IsPlaying && CurrentScreenType == UIScreens.HUDScreen;

    public void ShowGameModeNotification(GameModeNotificationMessage msg)
    {
        NotificationData notice = new() { type = msg.notificationType };
        notice.text = UINotificationsConfig.Instance.GetLocalizedNotificationString(
            msg.notificationType,
            msg.args,
            LocalPlayerState.Instance!.teamId,
            msg.teamId,
            out notice.duration,
            out notice.showAsWarning
        );
        // A notification stays on screen as the current objective, so one that is still waiting is outdated.
        if (!notice.showAsWarning)
            _waitingNotice?.Stop();
        if (CanShowNotification)
            ShowNotify(notice);
        else if (notice.showAsWarning)
            Run(ShowLater(notice));
        else
            _waitingNotice = Run(ShowLater(notice));
    }

    private IEnumerator<Wait> ShowLater(NotificationData notice)
    {
        BattleManager battle = BattleManager.Instance;
        double since = Clock.Real;
        while (!CanShowNotification)
        {
            yield return Wait.RealSeconds(RetryTime);
            // Drop notifications of a previous match.
            if (!battle.Exists())
                yield break;
        }
        // Warnings contain remaining seconds or points and expire quickly.
        if (!notice.showAsWarning || Clock.Real - since <= notice.duration)
            ShowNotify(notice);
    }

    private void ShowNotify(NotificationData notice)
    {
        // Only the latest state matters, so replace a notification that is still waiting.
        if (!notice.showAsWarning && NotificationQueue is [.., { showAsWarning: false } waiting])
        {
            NotificationQueue[^1] = notice with { showAtTime = waiting.showAtTime };
            return;
        }
        double start = Math.Max(Clock.Real, lastNotificationTime);
        lastNotificationTime = start + notice.duration + Gap;
        if (start > Clock.Real)
            NotificationQueue.Add(notice with { showAtTime = start });
        else
            ShowNow(notice);
    }

    protected override void OnFrame()
    {
        if (NotificationQueue.Count == 0 || Clock.Real < NotificationQueue[0].showAtTime)
            return;
        NotificationData notice = NotificationQueue[0];
        NotificationQueue.RemoveAt(0);
        ShowNow(notice);
    }

    private void ShowNow(NotificationData notice)
    {
        if (IsPlaying && screenInstancesTyped.GetValueOrDefault(typeof(HUDScreen)) is HUDScreen hud)
            hud.ShowGameModeNotification(notice.text, notice.duration, notice.showAsWarning, notice.type);
    }

    private void ForgetNotifications()
    {
        NotificationQueue.Clear();
        lastNotificationTime = 0;
    }

    public void ShowDebugWarning(string text)
    {
        NotificationQueue.Clear();
        ShowNotify(new() { text = text, duration = 2 });
    }
}
