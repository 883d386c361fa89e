namespace Game;

/// <summary>Rewards of one day of the daily bonus or the daily marathon.</summary>
public sealed class DailyBonusItemListData : ShopItemListData
{
    public Sprite? dailyBonusImage;
    public string dailyBonusTextId = "";
    public ItemRarity rarity;
    public KitData.ChestVisualType chestVisualType = KitData.ChestVisualType.None;
    public int amount;
}
