namespace Game.UI2;

/// <summary>What is in a chest that can't be bought.</summary>
public sealed class WhatsInsideRewadPopup : WhatsInsidePopup
{
    public void Show(ShopItem? item) => Show(item, null);
}
