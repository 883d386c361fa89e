namespace Game.UI;

// Decides which kits are listed.
public sealed partial class KitsScreenTab
{
    /// <param name="shopScreen">True if the kit is to be listed in the shop itself.</param>
    public static bool ShouldShowKit(KitData? kit, bool shopScreen) => kit?.ShouldShow(shopScreen) == true;

    public static bool IsUseless(KitItemsListId listId, bool shopScreen) =>
        KitData.IsUseless(listId, shopScreen);
}
