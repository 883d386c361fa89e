namespace Ostrel;

/// <summary>How iOS groups and shows a notification, and what it knows of one that it has shown.</summary>
public sealed class OstrelNotificationExtraOptionsIOS
{
    /// <summary>The number on the game's icon.</summary>
    public int Badge = 1;
    public string? CategoryIdentifier;
    public string? ThreadIdentifier;
    public string? SummaryArgument;
    public ulong SummaryArgumentCount;
    public string? LaunchImageName;
    public List<string>? Attachments;
    public DateTime? DeliveryDate;
    public string? DeliveryChosenActionIdentifier;
}
