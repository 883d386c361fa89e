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

    public sealed class ChestVisual
    {
        public KitData.ChestVisualType ChestVisualType;
        public Sprite? ChestIcon;
        public ChestVisualAssets Asset;
    }

    /// <summary>A line of the player's figures.</summary>
    public sealed class ProfileStat
    {
        public UI.ProfileScrollItemView.StatsTypes statsType;
        public string name = "";
        public WeaponClass weaponClass;
    }

    public sealed class ProfileStats
    {
        public ProfileStat[] items = [];
    }

    public QuestUIInfo[] questLooks = [];

    /// <summary>Two lists.</summary>
    public ProfileStats[] profileStats = [];

    /// <summary>White for periods without a look.</summary>
    public QuestUIInfo GetQuestUIInfo(Period period) =>
        Array.Find(questLooks, look => look.questPeriod == period) ?? new();

    public ChestVisual[] chestVisuals = [];

    /// <summary>Empty for a chest without a look.</summary>
    public ChestVisual GetChestVisualConfig(KitData.ChestVisualType chest) =>
        Array.Find(chestVisuals, look => look.ChestVisualType == chest) ?? new();

    public Sprite? GetChestPicture(KitData.ChestVisualType chest) => GetChestVisualConfig(chest).ChestIcon;

    /// <summary>The picture of a kit, and its colour: chests and other pictures have their own.</summary>
    public (Sprite? Sprite, Color Color) GetChestLook(KitId id)
    {
        KitData? kit = KitsConfig.Instance.GetKit(id);
        return kit == null ? (GetChestPicture(KitData.ChestVisualType.lootbox_common), Color.White)
            : GetChestPicture(kit.chestVisual) is { } chest ? (chest, Color.White)
            : (
                kit.kitBaseSprite,
                kit is { visualType: KitData.VisualType.CurrencyKit, kitBaseSprite.Icon: not "" }
                    ? softCurrencyColor
                    : Color.White
            );
    }

    /// <summary>What is in a kit, and how much of it if that is certain.</summary>
    public static string NameContents(string name, KitItemsListId contents)
    {
        string words = TextsManager.GetText(name) ?? "";
        return
            KitsConfig.Instance.GetKitItemsListData(contents)
                is { items: [{ type: KitRewardType.SoftCurrency or KitRewardType.HardCurrency } item] }
            && item.minValue == item.maxValue
            ? $"{Delimit(item.minValue)} {words}"
            : words;
    }

    public void ShowChest(Image? image, KitId id)
    {
        if (image.Exists())
            (image.Sprite, image.Color) = GetChestLook(id);
    }
}
