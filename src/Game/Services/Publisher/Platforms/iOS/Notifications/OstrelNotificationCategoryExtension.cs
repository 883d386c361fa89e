/*
 * Turns a notification category into a dictionary of named values ready for JSON. The public
 * method builds the category's entries and converts each action with the private overload of the
 * same name.
 */
namespace Ostrel.iOS;

/// <summary>Serializes a category and its actions for the library.</summary>
internal static class OstrelNotificationCategoryExtension
{
    public static Dictionary<string, object?> dictionaryDescription(
        this OstrelNotificationCategory category
    ) =>
        OstrelRecord.Present(
            new()
            {
                ["identifier"] = category.Identifier,
                ["categorySummaryFormat"] = category.CategorySummaryFormat,
                ["hiddenPreviewsBodyPlaceholder"] = category.HiddenPreviewsBodyPlaceholder,
                ["actionsArray"] = category.ActionsArray?.ConvertAll(dictionaryDescription) ?? [],
            }
        );

    /// <summary>
    /// A null action, or one with a null part, becomes an empty dictionary, so the array keeps its
    /// length and order.
    /// </summary>
    private static Dictionary<string, object?> dictionaryDescription(OstrelNotificationAction action) =>
        action is (not null, not null)
            ? new() { ["identifier"] = action.Identifier, ["title"] = action.Title }
            : [];
}
