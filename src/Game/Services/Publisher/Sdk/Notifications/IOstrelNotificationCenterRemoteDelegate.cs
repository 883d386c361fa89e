namespace Ostrel;

/// <summary>Receives notifications sent by a server.</summary>
public interface IOstrelNotificationCenterRemoteDelegate
{
    void OnRemoteNotificationReceive(OstrelNotification notification);
    void OnRemoteNotificationClick(OstrelNotification notification);
}
