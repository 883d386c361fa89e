namespace Game.UI;

// Which kits are worth showing.
public sealed partial class KitsScreenTab
{
    /// <param name="shopScreen">The shop itself asks.</param>
    public static bool ShouldShowKit(KitData? kit, bool shopScreen) => kit?.ShouldShow(shopScreen) == true;

    public static bool IsUseless(KitItemsListId listId, bool shopScreen) =>
        KitData.IsUseless(listId, shopScreen);
}
