/*
 * Describes a notification category and its buttons. As a record it compares ActionsArray by
 * reference, so two categories with separate but equal lists are not equal.
 */
namespace Ostrel;

/// <summary>A category of notifications on iOS, with its buttons.</summary>
public sealed record OstrelNotificationCategory(
    string? Identifier,
    List<OstrelNotificationAction>? ActionsArray,
    string? CategorySummaryFormat,
    string? HiddenPreviewsBodyPlaceholder
)
{
    public static OstrelNotificationCategory Create(
        string identifier,
        List<OstrelNotificationAction>? actions,
        string? summary = null,
        string? placeholder = null
    ) => new(identifier, actions, summary, placeholder);
}
