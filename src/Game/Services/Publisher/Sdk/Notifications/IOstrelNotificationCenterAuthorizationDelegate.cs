namespace Ostrel;

/// <summary>Hears whether the player wants notifications.</summary>
public interface IOstrelNotificationCenterAuthorizationDelegate
{
    void OnRequestUserNotificationsAuthorizationWithResult(bool granted);
}
