using Result = Game.Meta.BuyResultType;

namespace Game.UI2;

// Purchases with game currency.
public sealed partial class ShopScreenMainTab
{
    public static void TryToBuyKit(ShopItem item)
    {
        if (!Meta.ServerConnection.CanAsk(loggedIn: true))
        {
            UIManager.Instance.ShowConnectToChangeAccountMessage();
            return;
        }
        Account account = Account.Instance;
        if (item.currentKit is not { type: KitData.Type.Soft or KitData.Type.Hard or KitData.Type.Event } kit)
            return;
        int price = kit.GetActualVirtualPrice();
        long balance = kit.type switch
        {
            KitData.Type.Soft => account.SoftCurrency,
            KitData.Type.Hard => account.HardCurrency,
            _ => account.EventCurrency,
        };
        if (balance < price && kit.type == KitData.Type.Event)
        {
            DialogMessageScreen.ShowOkPrompt("Error", "shop_no_money");
            return;
        }
        if (balance < price)
        {
            EShopCategory category =
                kit.type == KitData.Type.Hard ? EShopCategory.Ionites : EShopCategory.Gold;
            DialogMessageScreen.ShowNotEnough((int)(price - balance), kit.type, () => OpenAndShow(category));
            return;
        }
        DialogMessageScreen.ShowBuyForDialog(
            price,
            kit.type,
            () => Buy(item, kit, price),
            name: ShopCard.GetName(kit)
        );
    }

    private static void Buy(ShopItem item, KitData kit, int price)
    {
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.BuyKitForVirtual(
            kit.id,
            kit.type,
            price,
            rewards =>
            {
                ShopManager.Instance.OnItemPurchased(item);
                DialogMessageScreen.HideDialogMessage();
                LootboxOpenScreen.ShowRewards(rewards, kit.id);
                ScreenReports.KitBought(item, kit, price, rewards);
            },
            result => ShowPurchaseError(kit, result),
            kit.isRecommendation
        );
    }

    private static void ShowPurchaseError(KitData kit, Result? result)
    {
        UIManager screens = UIManager.Instance;
        Logger.Log($"Kit buy result: {result}");
        string name = TextsManager.GetText(kit.name),
            gold = UIConfig.Instance.GoldColorHex;
        switch (result)
        {
            case null:
                screens.ShowDisconnectMessage();
                kit.isRecommendation = false;
                break;
            case Result.PriceChanged:
                screens.ShowDialogMessage(TextsManager.GetText("dialog_price_was_changed"));
                break;
            case Result.NotEnoughPlayerLevel:
                screens.ShowDialogMessage(
                    TextsManager.GetTextFormat(
                        "dialogmessage_message22",
                        kit.minPlayerLevel,
                        name,
                        gold,
                        gold
                    )
                );
                break;
            case Result.NotEnoughSoftCurrency or Result.NotEnoughHardCurrency:
                screens.NotEnoughCurrencyToBuy(
                    name,
                    result == Result.NotEnoughSoftCurrency ? PriceType.Soft : PriceType.Hard,
                    isUpgrade: false
                );
                break;
            default:
                screens.ShowErrorDuringPerformOperationMessage();
                break;
        }
    }
}
