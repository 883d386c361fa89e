namespace Ostrel;

/// <summary>Receives whether the player has allowed notifications.</summary>
public interface IOstrelNotificationCenterAuthorizationDelegate
{
    void OnRequestUserNotificationsAuthorizationWithResult(bool granted);
}
