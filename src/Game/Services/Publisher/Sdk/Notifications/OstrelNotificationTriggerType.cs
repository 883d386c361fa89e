/*
 * Lists the kinds of trigger; a new trigger has the first.
 */
namespace Ostrel;

public enum OstrelNotificationTriggerType
{
    kOstrelTimeIntervalTrigger,
    kOstrelDateComponentsTrigger,
    kOstrelLocationTrigger,
    kOstrelRemoteTrigger,
}
