using Period = Game.QuestsPoolData.QuestPeriod;

namespace Game;

// Looks of quests and chests.
public sealed partial class UIConfig
{
    public sealed class QuestUIInfo
    {
        public Period questPeriod;
        public Sprite? questTypeImage;
        public Color questCornerColor = Color.White;
        public Color questBackColor = Color.White;
        public string name = "";
    }

    public QuestUIInfo[] questLooks = [];

    /// <summary>White for periods without a look.</summary>
    public QuestUIInfo GetQuestUIInfo(Period period) =>
        Array.Find(questLooks, look => look.questPeriod == period) ?? new();

    /// <summary>By rarity.</summary>
    public Sprite[] chestPictures = [];

    public Sprite? GetChestPicture(KitData.ChestVisualType chest) =>
        KitData.GetChestRarity(chest) is { } rarity && (int)rarity < chestPictures.Length
            ? chestPictures[(int)rarity]
            : null;

    /// <summary>The picture of a kit, and its colour: chests and other pictures have their own.</summary>
    public (Sprite? Sprite, Color Color) GetChestLook(KitId id)
    {
        KitData? kit = KitsConfig.Instance.GetKit(id);
        return kit == null ? (GetChestPicture(KitData.ChestVisualType.lootbox_common), Color.White)
            : GetChestPicture(kit.chestVisual) is { } chest ? (chest, Color.White)
            : (
                kit.kitBaseSprite,
                kit.visualType == KitData.VisualType.CurrencyKit ? softCurrencyColor : Color.White
            );
    }

    public void ShowChest(Image? image, KitId id)
    {
        if (image.Exists())
            (image.Sprite, image.Color) = GetChestLook(id);
    }
}
