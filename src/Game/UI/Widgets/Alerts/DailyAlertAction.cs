using Game.UI2;

namespace Game;

/// <summary>Shows that the free daily chest can be claimed in the shop.</summary>
public sealed class DailyAlertAction : AlertAction
{
    private static bool _canTakeReward;
    private static bool _available = true;

    static DailyAlertAction() =>
        App.Resetting += () =>
        {
            _canTakeReward = false;
            _available = true;
        };

    /// <summary>Called when the player has opened the shop.</summary>
    public static void Reset() => _available &= !_canTakeReward;

    public override void UpdateNotification()
    {
        if (ShopManager.Instance.ShouldUpdateShopByTimeout())
            ShopManager.Instance.UpdateData();
        _canTakeReward = ShopConfig.Instance.shopItemCategories.Any(category =>
            ShopManager.GetItemsOfCategory(category, out List<ShopItem> items)
            && items.Exists(item =>
                item is { canTakeReward: true, uiLayoutPreset.type: ShopItemCard.Type.FreeChest }
            )
        );
        Toggle(_canTakeReward && _available);
    }
}
