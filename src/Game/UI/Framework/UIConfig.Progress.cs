using Period = Game.QuestsPoolData.QuestPeriod;

namespace Game;

// Icons and colours of quests and chests.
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

    /// <summary>A row of the player's statistics.</summary>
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

    /// <summary>The two lists of statistics.</summary>
    public ProfileStats[] profileStats = [];

    /// <summary>The look of quests of a period; white if none is configured.</summary>
    public QuestUIInfo GetQuestUIInfo(Period period) =>
        Array.Find(questLooks, look => look.questPeriod == period) ?? new();

    public ChestVisual[] chestVisuals = [];

    /// <summary>Empty if no look is configured for the chest.</summary>
    public ChestVisual GetChestVisualConfig(KitData.ChestVisualType chest) =>
        Array.Find(chestVisuals, look => look.ChestVisualType == chest) ?? new();

    public Sprite? GetChestPicture(KitData.ChestVisualType chest) => GetChestVisualConfig(chest).ChestIcon;

    /// <summary>
    /// The icon and colour of a kit. Chests have their own, the icons of other kits are already coloured.
    /// </summary>
    public (Sprite? Sprite, Color Color) GetChestLook(KitId id)
    {
        KitData? kit = KitsConfig.Instance.GetKit(id);
        if (kit == null)
            Logger.LogError($"Kit id {id.value} not found!");
        return kit == null ? (GetChestPicture(KitData.ChestVisualType.lootbox_common), Color.White)
            : GetChestPicture(kit.chestVisual) is { } chest ? (chest, Color.White)
            : (
                kit.kitBaseSprite,
                kit is { visualType: KitData.VisualType.CurrencyKit, kitBaseSprite.Icon: not "" }
                    ? softCurrencyColor
                    : Color.White
            );
    }

    /// <summary>Names the contents of a kit, with the amount if it is fixed.</summary>
    public static string NameContents(string name, KitItemsListId contents)
    {
        string words = TextsManager.GetText(name);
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
