namespace Ostrel;

/// <summary>Hears of notifications that were planned on this device.</summary>
public interface IOstrelNotificationCenterLocalDelegate
{
    void OnLocalNotificationReceive(OstrelNotification notification);
    void OnLocalNotificationClick(OstrelNotification notification);
}
