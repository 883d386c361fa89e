using ItemData = Game.UI.FeedbackScreenItemView.ItemData;

namespace Game.UI;

public sealed class FeedbackScreenTab : AbstractScreenTab
{
    [Authored]
    private ItemData[] _data = [];

    public override bool HasNewData => false;

    protected override object?[]? GetActiveItemData(object? item) => null;

    protected override object?[] GetItemsData() =>
        [.. _data.Where(item => IsVisible(item, TextsManager.CurrentLanguage, OstrelManager.Country))];

    /// <summary>Some channels are limited to languages or countries. One match is enough.</summary>
    internal static bool IsVisible(ItemData item, TextsManager.Language language, string country) =>
        item is { visibleWithLanguages: [], visibleToCountries: [] }
        || item.visibleWithLanguages.Contains(language)
        || item.visibleToCountries.Contains(country);
}
