namespace Ostrel;

/// <summary>A button in a notification.</summary>
public sealed record OstrelNotificationAction(string? Identifier, string? Title)
{
    public static OstrelNotificationAction Create(string? identifier, string? title) =>
        new(identifier, title);
}
