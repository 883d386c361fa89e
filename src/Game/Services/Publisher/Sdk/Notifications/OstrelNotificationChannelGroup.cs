/*
 * Describes a group of notification channels by id and display name.
 */
namespace Ostrel;

public sealed class OstrelNotificationChannelGroup
{
    public string? Id;
    public string? Name;
}
