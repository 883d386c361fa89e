namespace Ostrel;

/// <summary>Hears of every notification.</summary>
public interface IOstrelNotificationCenterDelegate
{
    void OnNotificationReceive(OstrelNotification notification);
    void OnNotificationClick(OstrelNotification notification);
}
