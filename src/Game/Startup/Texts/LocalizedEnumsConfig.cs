namespace Game;

/// <summary>Text keys for the values of some enums.</summary>
public sealed class LocalizedEnumsConfig : ConfigSingleton<LocalizedEnumsConfig>
{
    public abstract class LocEnumData
    {
        public string localizationKey = "";

        public virtual int GetKey() => 0;
    }

    public sealed class HeroClassEnumLoc : LocEnumData
    {
        public HeroClassEnum heroClass;

        public override int GetKey() => heroClass.value;
    }

    public sealed class ShopCategoryEnumLoc : LocEnumData
    {
        public EShopCategory shopCategory;

        public override int GetKey() => (int)shopCategory;
    }

    public sealed class TextLangEnumLoc : LocEnumData
    {
        public TextsManager.Language language;

        public override int GetKey() => (int)language;
    }

    public sealed class ItemRarityLoc : LocEnumData
    {
        public ItemRarity rarity;

        public override int GetKey() => (int)rarity;
    }

    public HeroClassEnumLoc[] HeroClasses = [];
    public ShopCategoryEnumLoc[] ShopCategories = [];
    public TextLangEnumLoc[] Languages = [];
    public ItemRarityLoc[] ItemRarities = [];

    public string GetLocalizedItemRarity(ItemRarity rarity) => Get(ItemRarities, (int)rarity);

    public string GetLocalizedLanguage(TextsManager.Language language) => Get(Languages, (int)language);

    public string GetLocalizedHeroClass(HeroClassEnum heroClass) => Get(HeroClasses, heroClass.value);

    public string GetLocalizedShopCategory(EShopCategory category) => Get(ShopCategories, (int)category);

    private static string Get(LocEnumData[] records, int value) =>
        Array.FindLast(records, record => record.GetKey() == value) is { } found
            ? TextsManager.GetText(found.localizationKey)
            : "";
}
