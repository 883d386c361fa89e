namespace Ostrel;

/// <summary>Permissions for notifications that the player is asked for.</summary>
[Flags]
public enum OstrelNotificationAuthorizationOptionType
{
    None = 0,
    Badge = 1,
    Sound = 2,
    Alert = 4,
    CarPlay = 8,
}
