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

    /// <summary>What stands on a card that a level stands before.</summary>
    public static string FromLevel(long level) =>
        TextsManager.GetTextFormat("dialogmessage_message23", level, UIConfig.Instance.GoldColorHex);

    /// <param name="name">The key of its text.</param>
    public static void TellLevelIsMissing(string name, int minPlayerLevel)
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

    /// <summary>A click on something that a level may stand before.</summary>
    /// <param name="name">The key of its text.</param>
    public static void Begin(string name, int minPlayerLevel, bool isLevelMissing, Action buy)
    {
        if (isLevelMissing && !LocalSettings.Instance.TestMode)
            TellLevelIsMissing(name, minPlayerLevel);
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

    public static void TellFailure(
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
