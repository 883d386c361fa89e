namespace Ostrel;

/// <summary>Receives notifications that were scheduled on this device.</summary>
public interface IOstrelNotificationCenterLocalDelegate
{
    void OnLocalNotificationReceive(OstrelNotification notification);
    void OnLocalNotificationClick(OstrelNotification notification);
}
