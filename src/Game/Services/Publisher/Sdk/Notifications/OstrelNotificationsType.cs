/*
 * Tells local and remote notifications apart, with no member for 0.
 */
namespace Ostrel;

public enum OstrelNotificationsType
{
    All = 1,
    Local = 2,
    Remote = 3,
}
