namespace Ostrel;

/// <summary>Grouping and appearance of a notification on iOS, and the data of delivered ones.</summary>
public sealed class OstrelNotificationExtraOptionsIOS
{
    /// <summary>Number on the game's icon.</summary>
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
