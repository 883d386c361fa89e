/*
 * Lists what the clan shop offers and sends purchases and donations. The answers go through Ask,
 * which replaces the clan state, including currency and levels, before any callback runs. Levels
 * in the requests come from that state, while the level and price arguments of these methods only
 * feed analytics. TryToBuyClanShopItem is the variant with dialogs: it checks the balance, asks
 * for confirmation, then calls BuyClanShopItem and translates its result into a message.
 */
using Game.Meta;
using Result = Game.Meta.BuyClanShopItemRequest.ClanShopBuyDynamicItemResultType;

namespace Game;

// The clan shop and donations. Requests always ask for the next level, whatever the UI displays.
public static partial class Clan
{
    /// <summary>Items on offer that exist in this version's catalogue.</summary>
    public static ClansConfig.ClanShopItem[] GetClanShopItems() =>
        [
            .. _clanShopItems
                .Select(item => ClansConfig.Instance.GetClanShopItem(item.itemId))
                .OfType<ClansConfig.ClanShopItem>(),
        ];

    /// <summary>0 if the item is not on offer.</summary>
    public static int GetClanShopItemPrice(int itemId) =>
        _clanShopItems.Find(item => item.itemId == itemId)?.price ?? 0;

    /// <summary>
    /// The desired capacity, price type and donation are not part of the request; they are only
    /// reported after the answer.
    /// </summary>
    public static void DonateToIncreaseClanCapacity(
        byte desiredCapacity,
        PriceType priceType,
        int donation,
        Action? success,
        Action<DonateToIncreaseClanCapacityRequest.ResultType?>? failure
    ) =>
        Ask(
            new DonateToIncreaseClanCapacityRequest { donationCapacityLevel = DonationCapacityLevel },
            success,
            failure,
            () => Analytics.DonateToIncreaseClanCapacity(desiredCapacity, priceType, donation)
        );

    /// <summary>
    /// At ShopCapacityLevel 2 this asks for level 3, whatever desiredCapacity says. The level
    /// changes only when an answer is applied, so a second call before that asks for level 3 again.
    /// </summary>
    public static void BuyClanCapacityIncrease(
        byte desiredCapacity,
        int price,
        Action? success,
        Action<ClanShopBuyDefaultItemResultType?>? failure
    ) =>
        Ask(
            new BuyClanCapacityIncreaseRequest { shopCapacityLevel = ShopCapacityLevel + 1 },
            success,
            failure,
            succeeded: () => Analytics.BuyClanCapacityIncrease(desiredCapacity, price)
        );

    /// <summary>
    /// With 3 slots the request names slot 4; poolLevel does not influence it.
    /// </summary>
    public static void BuyClanMissionSlot(
        int poolLevel,
        int price,
        Action? success,
        Action<ClanShopBuyDefaultItemResultType?>? failure
    ) =>
        Ask(new BuyClanMissionSlotRequest { slot = MissionSlotsCount + 1 }, success, failure, succeeded: () =>
            Analytics.BuyClanMissionSlot(poolLevel, price)
        );

    /// <summary>
    /// The next color follows from the clan's current one: 4 leads to 5, and without a ClanInfo the
    /// request asks for 1. The color argument is only reported.
    /// </summary>
    public static void BuyClanTagColor(
        byte color,
        int price,
        Action? success,
        Action<ClanShopBuyDefaultItemResultType?>? failure
    ) =>
        Ask(
            new BuyClanTagColorRequest { color = (ClanInfo?.tagColor ?? 0) + 1 },
            success,
            failure,
            succeeded: () => Analytics.BuyClanTagColor(color, price)
        );

    /// <summary>
    /// The request names only the item, so the price given here has no influence on it.
    /// </summary>
    public static void BuyClanShopItem(int itemId, int price, Action? success, Action<Result?>? failure) =>
        Ask(new BuyClanShopItemRequest { itemId = itemId }, success, failure, succeeded: () =>
        {
            Analytics.BuyClanShopItem(itemId, price);
            // Ask has applied the answer by now, so listeners find the new clan balance. The
            // caller's success callback follows.
            Account.ForceOnChangedFromClan();
        });

    /// <summary>Asks for confirmation, buys the item and shows the result.</summary>
    public static void TryToBuyClanShopItem(int itemId, int price)
    {
        // An item missing from the catalogue ends the attempt without a dialog.
        if (ClansConfig.Instance.GetClanShopItem(itemId) is not { } item)
            return;
        UIManager screens = UIManager.Instance;
        Color color = UIConfig.Instance.goldColor;
        // Avatars, flags and icons are named by their kind. Each other type is treated as a weapon
        // skin, whose own name is the text key. Without a text the name is empty.
        string name = (
            TextsManager.GetText(
                item.type switch
                {
                    ClansConfig.ClanShopItem.Type.Avatar => "kitreward_avatar",
                    ClansConfig.ClanShopItem.Type.ClanFlag => "clan_settings_flag",
                    ClansConfig.ClanShopItem.Type.ClanIcon => "clan_settings_icon",
                    _ => GameDataConfig.Instance.GetWeaponSkin(item.weaponSkinId)?.name,
                }
            ) ?? ""
        ).ToUpperInvariant();
        // Spares a request that the last known balance already rules out; a balance equal to the
        // price is enough. The balance may be outdated, so Tell handles the same case when the
        // server reports it.
        if (ClanCurrency < price)
        {
            screens.NotEnoughClanCurrencyToBuy(name, color);
            return;
        }
        screens.ShowDialogMessage(
            TextsManager.GetTextFormat(
                "dialog_message_buy_for_currency_popup",
                name,
                UIConfig.FormatClanCurrency(price),
                UIConfig.GetHexColor(color)
            ),
            () =>
            {
                // Replaced or closed by each outcome: success hides it, and Tell covers all
                // failures.
                screens.ShowPerformingOperationMessage();
                BuyClanShopItem(itemId, price, () => screens.HideDialogMessage(), Tell);
            },
            cancelCallback: null
        );

        // Local, so that it can use the name and color worked out above. Success does not arrive
        // here, because End sends it to the other callback.
        void Tell(Result? result)
        {
            switch (result)
            {
                case null:
                    screens.ShowDisconnectMessage();
                    break;
                case Result.NotEnoughClanCurrency:
                    screens.NotEnoughClanCurrencyToBuy(name, color);
                    break;
                case Result.NotPermitted:
                    screens.ShowDialogMessage("clan_shop_message_only_president_can_buy");
                    break;
                case Result.NotAvailable:
                    screens.ShowDialogMessage("clan_shop_error_item_is_missing");
                    break;
                case Result.AlreadyPurchased:
                    screens.ShowErrorDuringPerformOperationMessage();
                    break;
                // Any result not listed only closes the progress message, which would otherwise
                // stay on screen.
                default:
                    screens.HideDialogMessage();
                    break;
            }
        }
    }
}
