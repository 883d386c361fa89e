using Game.Meta;

namespace Game.UI;

/// <summary>How the older cards ask for money and tell why something wasn't bought.</summary>
internal static class CardPurchase
{
    /// <summary>Without a server a developer may buy what he can't pay.</summary>
    public static bool IsFree => LaunchParams.Offline && LocalSettings.Instance.TestMode;

    public static PriceType GetPriceType(int softPrice) => softPrice < 1 ? PriceType.Hard : PriceType.Soft;

    public static bool CanPay(PriceType type, int price) =>
        IsFree
        || (type == PriceType.Soft ? Account.Instance.SoftCurrency : Account.Instance.HardCurrency) >= price;

    public static string Format(PriceType type, int price) =>
        type == PriceType.Soft ? UIConfig.FormatSoftCurrency(price) : UIConfig.FormatHardCurrency(price);

    /// <summary>A click on something that a level may stand before.</summary>
    /// <param name="name">The key of its text.</param>
    public static void Begin(string name, int minPlayerLevel, bool isLevelMissing, Action buy)
    {
        string gold = UIConfig.Instance.GoldColorHex;
        if (isLevelMissing && !LocalSettings.Instance.TestMode)
            UIManager.Instance.ShowDialogMessage(
                TextsManager.GetTextFormat(
                    "dialogmessage_message22",
                    minPlayerLevel,
                    TextsManager.GetText(name),
                    gold,
                    gold
                )
            );
        else if (!LaunchParams.Offline && ServerConnection.Instance.IsUseless)
            UIManager.Instance.ShowConnectToChangeAccountMessage();
        else
            buy();
    }

    /// <summary>Asks first. Without the money, before or after the question, the player is told so.</summary>
    public static void Ask(
        string name,
        PriceType type,
        int price,
        bool isUpgrade,
        AbilityId ability,
        Action confirmed
    )
    {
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

    public static void TellFailure(BuyResultType? result, string name, bool isUpgrade, AbilityId ability)
    {
        UIManager screens = UIManager.Instance;
        switch (result)
        {
            case null:
                screens.ShowDisconnectMessage();
                break;
            case BuyResultType.PriceChanged:
                screens.ShowDialogMessage("dialog_price_was_changed");
                break;
            case BuyResultType.NotEnoughSoftCurrency:
                screens.NotEnoughCurrencyToBuy(name, PriceType.Soft, isUpgrade, abilityId: ability);
                break;
            case BuyResultType.NotEnoughHardCurrency:
                screens.NotEnoughCurrencyToBuy(name, PriceType.Hard, isUpgrade, abilityId: ability);
                break;
            default:
                screens.ShowErrorDuringPerformOperationMessage();
                break;
        }
    }

    public static void TellFailure(UnlockShardedItemLevelResultType? result, HeroData hero, bool isUpgrade)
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
