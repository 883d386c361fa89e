namespace Game;

/// <summary>Whether the player allows reminders about rewards, and whether a reward is pending.</summary>
public sealed class LocalPushNotificationsManager
    : SingletonCrossSceneAutoCreate<LocalPushNotificationsManager>
{
    private const string PermissionKey = "IS_NOTIFICATIONS_PERMISSION_GRANTED";

    public static bool IsPermissionGranted
    {
        get => true;
        set
        {
            if (!value)
                return;
            Prefs.Set(PermissionKey, 1);
            Prefs.Save();
        }
    }

    /// <summary>True if a periodic reward will become available.</summary>
    public bool IsPeriodicRewardPending { get; private set; }

    public void Init()
    {
        Account.OnChanged -= CheckPeriodicReward;
        Account.OnChanged += CheckPeriodicReward;
        CheckPeriodicReward();
        IsPermissionGranted = true;
    }

    private void CheckPeriodicReward() =>
        IsPeriodicRewardPending = Account.Instance.NextPeriodicRewardTime > Clock.Utc.UtcDateTime;

    protected override void OnDestroyed() => Account.OnChanged -= CheckPeriodicReward;
}
