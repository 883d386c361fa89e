namespace Game.UI2;

/// <summary>What the next level costs. At the last level that row stays.</summary>
internal static class Upgrades
{
    public static HeroData.UpgradeData Next(HeroData hero, int level) =>
        hero.upgrades.Length == 0 ? new() : hero.upgrades[Math.Clamp(level, 0, hero.upgrades.Length - 1)];

    public static WeaponData.UpgradeData Next(WeaponData weapon, int level) =>
        weapon.upgrades.Length == 0
            ? new()
            : weapon.upgrades[Math.Clamp(level, 0, weapon.upgrades.Length - 1)];

    /// <summary>The hero's level, for a locked one the level that he would start with.</summary>
    public static int ShownLevel(HeroData hero)
    {
        int level = Account.Instance.GetHeroLevel(hero.id);
        return level < 1 ? Account.Instance.GetPotentialHeroLevel(hero.id) : level;
    }

    public static string Name(WeaponData weapon) =>
        $"{TextsManager.GetText(weapon.firstName)} {TextsManager.GetText(weapon.lastName)}".Trim();

    public static List<EquipItemData?> Worn(HeroData hero) =>
        [.. Account.Instance.GetHeroEquippedItems(hero.id).Select(EquipConfig.Instance.GetItem)];

    /// <summary>Captions of a button that say what it costs are called so.</summary>
    public static void ShowPrice(ButtonComponent button, long price, bool isShown = true)
    {
        List<Text> captions = [];
        button.ActiveButton.OrNull()?.GetAll(captions, Search.Below, true);
        foreach (Text caption in captions)
            if (caption.Object.Name == "Currency")
            {
                caption.Value = price.ToString();
                caption.IsEnabled = isShown;
            }
    }
}
