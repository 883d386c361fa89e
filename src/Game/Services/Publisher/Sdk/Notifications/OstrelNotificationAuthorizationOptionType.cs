namespace Ostrel;

/// <summary>What the player is asked to let notifications do.</summary>
[Flags]
public enum OstrelNotificationAuthorizationOptionType
{
    None = 0,
    Badge = 1,
    Sound = 2,
    Alert = 4,
    CarPlay = 8,
}
