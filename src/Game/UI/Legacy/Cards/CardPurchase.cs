/*
 * Holds the steps that purchases on cards share: choosing the currency, checking the balance,
 * asking the player and explaining a failure. A card calls Begin, which checks player level and
 * connection and then runs the card's own buy step; that step can call Ask, which runs its
 * callback once the player confirms and the money suffices. After the server call the card passes
 * the result to one of the ShowFailure overloads. The class keeps no state, and balances are read
 * from the account at each check.
 */
using Game.Meta;

namespace Game.UI;

/// <summary>Confirmation and error dialogs for purchases on legacy cards.</summary>
internal static class CardPurchase
{
    /// <summary>In offline test mode purchases need no currency.</summary>
    public static bool IsFree => LaunchParams.Offline && LocalSettings.Instance.TestMode;

    /// <summary>
    /// The soft price decides alone: 250 gives Soft, while 0 or less means that there is no soft
    /// price and gives Hard.
    /// </summary>
    public static PriceType GetPriceType(int softPrice) => softPrice < 1 ? PriceType.Hard : PriceType.Soft;

    /// <summary>
    /// A balance equal to the price is enough. When purchases are free the balance is not looked
    /// at.
    /// </summary>
    public static bool CanPay(PriceType type, int price) =>
        IsFree
        || (type == PriceType.Soft ? Account.Instance.SoftCurrency : Account.Instance.HardCurrency) >= price;

    public static string Format(PriceType type, int price) =>
        type == PriceType.Soft ? UIConfig.FormatSoftCurrency(price) : UIConfig.FormatHardCurrency(price);

    /// <summary>Text for a card that requires a player level.</summary>
    public static string FromLevel(long level) =>
        TextsManager.GetTextFormat("dialogmessage_message23", level, UIConfig.Instance.GoldColorHex);

    /// <param name="name">Localization key.</param>
    public static void ShowLevelRequired(string name, int minPlayerLevel)
    {
        string gold = UIConfig.Instance.GoldColorHex;
        UIManager.Instance.ShowDialogMessage(
            TextsManager.GetTextFormat(
                "dialogmessage_message22",
                minPlayerLevel,
                TextsManager.GetText(name),
                gold,
                gold
            )
        );
    }

    /// <summary>Handles a click on an item that can require a player level.</summary>
    /// <param name="name">Localization key.</param>
    public static void Begin(string name, int minPlayerLevel, bool isLevelMissing, Action buy)
    {
        // Test mode alone lifts the level requirement, while IsFree also needs offline mode. The
        // level is checked first, so a player who lacks it sees that message even without a
        // connection.
        if (isLevelMissing && !LocalSettings.Instance.TestMode)
            ShowLevelRequired(name, minPlayerLevel);
        else if (!ServerConnection.CanAsk())
            UIManager.Instance.ShowConnectToChangeAccountMessage();
        else
            buy();
    }

    /// <summary>Asks for confirmation. Reports missing currency before and after the question.</summary>
    public static void Ask(
        string name,
        PriceType type,
        int price,
        bool isUpgrade,
        AbilityId ability,
        Action confirmed
    )
    {
        // Without enough money the question is not asked; HasMoney has already opened the dialog
        // about the missing currency.
        if (!HasMoney())
            return;
        UIManager.Instance.ShowDialogMessage(
            TextsManager
                .GetTextFormat(
                    "dialog_message_buy_for_currency_popup",
                    TextsManager.GetText(name),
                    Format(type, price),
                    UIConfig.Instance.GoldColorHex
                )
                .ToUpperInvariant(),
            () =>
            {
                // The balance can change while the dialog is open, so it is checked again before
                // the purchase is sent.
                if (HasMoney())
                    confirmed();
            },
            cancelCallback: null
        );

        bool HasMoney()
        {
            if (CanPay(type, price))
                return true;
            UIManager.Instance.NotEnoughCurrencyToBuy(name, type, isUpgrade, abilityId: ability);
            return false;
        }
    }

    /// <summary>
    /// Callers pass the id of the weapon or of the ability concerned; the other stays at its
    /// default and both go on to the missing currency dialog.
    /// </summary>
    public static void ShowFailure(
        BuyResultType? result,
        string name,
        bool isUpgrade,
        WeaponId weaponId = default,
        AbilityId abilityId = default
    )
    {
        UIManager screens = UIManager.Instance;
        switch (result)
        {
            // No result means that no answer came from the server, so it is shown as a lost
            // connection and not as a refusal.
            case null:
                screens.ShowDisconnectMessage();
                break;
            case BuyResultType.PriceChanged:
                screens.ShowDialogMessage("dialog_price_was_changed");
                break;
            case BuyResultType.NotEnoughSoftCurrency:
                screens.NotEnoughCurrencyToBuy(name, PriceType.Soft, isUpgrade, weaponId, abilityId);
                break;
            case BuyResultType.NotEnoughHardCurrency:
                screens.NotEnoughCurrencyToBuy(name, PriceType.Hard, isUpgrade, weaponId, abilityId);
                break;
            // Results without a case of their own, including ones added to the enum later, end in
            // the general error message.
            default:
                screens.ShowErrorDuringPerformOperationMessage();
                break;
        }
    }

    /// <summary>
    /// Heroes are paid for in shards, so this overload takes the hero itself, whose id and rarity
    /// the missing shards dialog needs. A changed shard requirement reuses the text for a changed
    /// price.
    /// </summary>
    public static void ShowFailure(UnlockShardedItemLevelResultType? result, HeroData hero, bool isUpgrade)
    {
        UIManager screens = UIManager.Instance;
        switch (result)
        {
            case null:
                screens.ShowDisconnectMessage();
                break;
            case UnlockShardedItemLevelResultType.RequiredShardsChanged:
                screens.ShowDialogMessage("dialog_price_was_changed");
                break;
            case UnlockShardedItemLevelResultType.NotEnoughShards:
                screens.NotEnoughShardsToBuy(hero.name, isUpgrade, hero.id, hero.rarity);
                break;
            default:
                screens.ShowErrorDuringPerformOperationMessage();
                break;
        }
    }
}
