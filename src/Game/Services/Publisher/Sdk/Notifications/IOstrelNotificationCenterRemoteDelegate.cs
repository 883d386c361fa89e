namespace Ostrel;

/// <summary>Hears of notifications that a server has sent.</summary>
public interface IOstrelNotificationCenterRemoteDelegate
{
    void OnRemoteNotificationReceive(OstrelNotification notification);
    void OnRemoteNotificationClick(OstrelNotification notification);
}
