using Category = Game.UI.OptionsCategoryScrollItemView;

namespace Game.UI;

/// <summary>The categories. The open one shows its options next to it.</summary>
public sealed class OptionsScreenTab : AbstractScreenTab
{
    [Authored]
    private Category.ItemData[] _categories = [];

    public override bool HasNewData => false;

    /// <summary>Hides screen recording, which isn't supported, and the account's login when offline.</summary>
    protected override object?[] GetItemsData() =>
        Array.FindAll(_categories, category =>
            category.type != Category.Type.ReplayKit
            && (category.type != Category.Type.Social || !LaunchParams.Offline)
        );

    protected override object?[]? GetActiveItemData(object? item) =>
        item is Category.ItemData category
            ? Array.FindAll(category.toggles, row =>
                !row.disabled
                && (!row.offlineOnly || LaunchParams.Offline)
                && (!row.standaloneOnly || !Phone.IsThere)
            )
            : null;
}
