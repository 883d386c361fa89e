/*
 * Reports the arrival of a notification separately from a tap on it.
 */
namespace Ostrel;

/// <summary>Receives all notifications.</summary>
public interface IOstrelNotificationCenterDelegate
{
    void OnNotificationReceive(OstrelNotification notification);
    void OnNotificationClick(OstrelNotification notification);
}
