/*
 * Collects what Android needs to group and draw a notification, including texts and images for a
 * custom layout. The Set methods fill private dictionaries keyed by view name, and the Get methods
 * and ToDictionary hand out those same dictionaries rather than copies. ToDictionary turns the
 * options into the key and value form that OstrelRecord also uses for its log text.
 */
namespace Ostrel;

/// <summary>Grouping and appearance of a notification on Android.</summary>
public class OstrelNotificationExtraOptionsAndroid : OstrelRecord
{
    public enum LockScreenVisibility
    {
        VISIBILITY_NO_OVERRIDE = -1000,
        VISIBILITY_SECRET = -1,
        VISIBILITY_PRIVATE = 0,
        VISIBILITY_PUBLIC = 1,
    }

    public int GroupId;
    public string? GroupMessage;
    public string? GroupTitle;
    public string? ChannelId;
    public string? ChannelName;
    public string? ChannelGroupId;
    public string? ChannelGroupName;
    public string? Icon;
    public string? LargeIcon;
    public LockScreenVisibility Visibility;

    /// <summary>Name of a layout; texts and images are assigned to its views by name.</summary>
    public string? CustomView;

    /// <summary>
    /// Keyed by view name, so setting the same view again replaces its earlier text.
    /// </summary>
    private readonly Dictionary<string, string> _texts = [];
    /// <summary>
    /// Values are resource ids of texts, kept apart from the literal texts in _texts.
    /// </summary>
    private readonly Dictionary<string, string> _textStrings = [];
    private readonly Dictionary<string, string> _images = [];
    private string? _groupCounter;

    public void SetCustomViewText(string textView, string text) => _texts[textView] = text;

    public void SetCustomViewTextFromRes(string textView, string textResId) =>
        _textStrings[textView] = textResId;

    public void SetCustomViewImage(string imageView, string drawable) => _images[imageView] = drawable;

    public void SetCustomViewGroupCounter(string counterViewId) => _groupCounter = counterViewId;

    /// <summary>
    /// This is a live view: a later SetCustomViewText also shows up in a result obtained earlier.
    /// </summary>
    public IReadOnlyDictionary<string, string> GetCustomViewText() => _texts;

    public IReadOnlyDictionary<string, string> GetCustomViewTextStrings() => _textStrings;

    public IReadOnlyDictionary<string, string> GetCustomViewImages() => _images;

    public string? GetCustomViewGroupCounter() => _groupCounter;

    /// <summary>
    /// A missing string is written as an empty one, so its key is present and its value is not
    /// null. The three view dictionaries are passed by reference, so changes made after this call
    /// are visible in the result.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["GroupId"] = GroupId,
            ["GroupMessage"] = GroupMessage ?? "",
            ["GroupTitle"] = GroupTitle ?? "",
            ["ChannelId"] = ChannelId ?? "",
            ["ChannelName"] = ChannelName ?? "",
            ["ChannelGroupId"] = ChannelGroupId ?? "",
            ["ChannelGroupName"] = ChannelGroupName ?? "",
            ["Icon"] = Icon ?? "",
            ["LargeIcon"] = LargeIcon ?? "",
            ["CustomView"] = CustomView ?? "",
            ["CustomViewImages"] = _images,
            ["CustomViewTexts"] = _texts,
            ["CustomViewTextStrings"] = _textStrings,
        };
}
