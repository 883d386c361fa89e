/*
 * Builds the profile's tiles and the rows that open beside them. GetItemsData turns the authored
 * categories into tiles, and GetActiveItemData turns the open tile into its rows, cutting avatars
 * and countries into sets that fill one row each. Closing the avatars tile resets the avatar
 * alerts that feed HasNewData, and closing any tile ends its timed analytics event.
 */
using static Game.UI.ProfileScrollItemView;
using Category = Game.UI.ProfileCategoryScrollItemView;

namespace Game.UI;

/// <summary>The tiles of the profile. The open one shows its rows next to it.</summary>
public sealed class ProfileScreenTab : AbstractScreenTab
{
    [Authored]
    private Category.ItemData[] _categories = [];

    public override bool HasNewData =>
        Account.Instance.HasNewAvatars()
        || !Clan.IsEmpty && Clan.HasNewClanAvatars()
        || ItemsData.OfType<PatchGroupData>().Any(group => Account.Instance.HasNewPatches(group.id));

    /// <summary>Each group of badges has a tile.</summary>
    protected override object?[] GetItemsData() =>
        [
            .. _categories.SelectMany(category =>
                category.type != Category.Type.PatchGroups
                    ? [category]
                    : GameConfig.Instance.patchGroups.Select(
                        object? (group) => PatchesConfig.Instance.GetPatchGroup(group.id)
                    )
            ),
        ];

    /// <summary>
    /// The category arm without a type would also match valor, avatars and countries, so it comes
    /// after them. Patches whose id has no entry in the config are dropped, and a null tile gives
    /// null.
    /// </summary>
    protected override object?[]? GetActiveItemData(object? item) =>
        item switch
        {
            Category.ItemData { type: Category.Type.Valor } => PlayerProgressionConfig.Instance.divisionSets,
            Category.ItemData { type: Category.Type.Avatars } => GetSortedAvatarsSets(),
            Category.ItemData { type: Category.Type.Country } => GetCountrySets(),
            Category.ItemData category => category.items,
            PatchGroupData group =>
            [
                .. (GameConfig.Instance.GetPatchGroup(group.id)?.patchIds ?? [])
                    .Select(PatchesConfig.Instance.GetPatch)
                    .Where(patch => patch != null),
            ],
            _ => null,
        };

    /// <summary>Sorted by rarity, the rarest first.</summary>
    public static AvatarsDataSet[] GetSortedAvatarsSets() =>
        [
            .. AvatarConfig
                .Instance.avatars.Where(avatar =>
                    Account.Instance.IsAvatarUnlocked(avatar.id) || IsFromClan(avatar.id)
                )
                .OrderByDescending(avatar => avatar.rarity)
                .Chunk(AvatarsDataSet.Places)
                .Select(avatars => new AvatarsDataSet(avatars)),
        ];

    /// <summary>
    /// Seven countries give sets of 3, 3 and 1, so the last row may be partly empty.
    /// </summary>
    public static CountryDataSet[] GetCountrySets() =>
        [
            .. ProfileScreen
                .GetCountryData()
                .Chunk(CountryDataSet.Places)
                .Select(countries => new CountryDataSet(countries)),
        ];

    public override void OnHideItemDataButtonClick(Action? callback, bool immediately)
    {
        // Taken before the base call, so the steps below work on the tile that was open even if
        // hiding it changes ActiveDataIndex. With no open tile the index is -1 and this is null.
        object? open = ItemsData.ElementAtOrDefault(ActiveDataIndex);
        base.OnHideItemDataButtonClick(callback, immediately);
        if (open == null)
            return;
        if (open is Category.ItemData { type: Category.Type.Avatars })
        {
            Account.Instance.ResetAllAvatarsAlerts();
            if (!Clan.IsEmpty)
                Clan.ResetAllClanAvatarsAlerts();
        }
        AnalyticsManager.Instance.EndTimedEvent(Category.GetEventName(open));
    }

    public void ScrollToAvatarsAndOpen()
    {
        // Searches the tiles, since their indexes differ from those of the categories: with 3
        // patch groups, the categories Valor, PatchGroups, Avatars become 5 tiles, and avatars are
        // at 4.
        int avatars = Array.FindLastIndex(ItemsData, item =>
            item is Category.ItemData { type: Category.Type.Avatars }
        );
        if (avatars < 0)
            return;
        // An index of -1 means that nothing is open, so the tile can be clicked at once. If
        // another tile is open, the click waits in the callback of hiding it.
        if (ActiveDataIndex == -1)
            OnItemClick(avatars);
        else
            OnHideItemDataButtonClick(ActiveDataIndex == avatars ? null : () => OnItemClick(avatars), false);
    }
}
