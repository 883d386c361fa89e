namespace Game;

/// <summary>An equipment item that a hero wears.</summary>
public sealed class EquipItemData
{
    public EquipItemId id;
    public EquipItemType type;
    public EquipItemRarity rarity;
    public EquipItemModifier[] modificators = [];

    /// <summary>Sale price in soft currency.</summary>
    public int softSellPrice;
    public Sprite? icon;
    public Sprite? icon_big;
    public int minHeroLevel;
    public string name = "";
    public string description = "";

    public Sprite? Icon => icon ??= EquipConfig.Instance.GetItemIcon(this);
    public Sprite? IconBig => icon_big ??= EquipConfig.Instance.GetItemIconBig(this);
}
