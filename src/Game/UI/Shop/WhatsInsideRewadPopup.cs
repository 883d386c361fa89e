namespace Game.UI2;

/// <summary>Shows the contents of a chest that can't be bought.</summary>
public sealed class WhatsInsideRewadPopup : WhatsInsidePopup
{
    public void Show(ShopItem? item) => Show(item, null);
}
