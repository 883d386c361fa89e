/*
 * Adds the amount of currency, taken from the kit's first item, and a bonus badge to the common
 * card.
 */
namespace Game.UI2;

/// <summary>A pack of gold or gems.</summary>
public sealed class ShopCurrencyCard : ShopCard
{
    [Authored]
    private Text[] _amount = [];

    [Authored]
    private SceneObject? _bonus;

    [Authored]
    private Text? _bonusText;

    public override ShopCard SetData(
        ShopItem item,
        Action<ShopItem, Action<ShopItem>?>? whatsInside,
        Action<ShopItem>? buy
    )
    {
        base.SetData(item, whatsInside, buy);
        UiElements.Show(_bonus, item.hasBonus);
        // Without a kit or items the card shows 0.
        int amount = FirstReward?.minValue ?? 0;
        string prefix = CardType == ShopItemCard.Type.SoftCurrency ? "x" : "";
        foreach (Text text in _amount)
            text.Value = prefix + UIConfig.Delimit(amount);
        // The bonus text is half the amount, rounded down: 500 gives 250, and 25 gives 12.
        UiElements.Write(_bonusText, amount / 2);

        return this;
    }
}
