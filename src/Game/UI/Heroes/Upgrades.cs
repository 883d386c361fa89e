namespace Game.UI2;

/// <summary>Prices and requirements of upgrades. At the maximum level, the last upgrade is returned.</summary>
internal static class Upgrades
{
    public static HeroData.UpgradeData Next(HeroData hero, int level) =>
        Account.Instance.GetHeroUpgrade(hero, Math.Min(Math.Max(level, 0), hero.upgrades.Length - 1))
        ?? new();

    public static WeaponData.UpgradeData Next(WeaponData weapon, int level) =>
        weapon.upgrades.Length == 0
            ? new()
            : weapon.upgrades[Math.Clamp(level, 0, weapon.upgrades.Length - 1)];

    /// <summary>The hero's level; for a locked hero, the level at which it would be unlocked.</summary>
    public static int ShownLevel(HeroData hero)
    {
        int level = Account.Instance.GetHeroLevel(hero.id);
        return level < 1 ? Account.Instance.GetPotentialHeroLevel(hero.id) : level;
    }

    /// <summary>The portrait of the selected skin.</summary>
    public static Sprite? Portrait(HeroData hero) =>
        GameDataConfig.Instance.GetHeroSkin(Account.Instance.GetSelectedHeroSkin(hero.id))?.sprite
        ?? hero.portrait;

    public static string Name(WeaponData weapon) =>
        $"{TextsManager.GetText(weapon.firstName)} {TextsManager.GetText(weapon.lastName)}".Trim();

    public static List<EquipItemData?> Worn(HeroData hero) =>
        [.. Account.Instance.GetHeroEquippedItems(hero.id).Select(EquipConfig.Instance.GetItem)];

    /// <summary>Buys the next level of a weapon, or shows how much currency is missing.</summary>
    /// <param name="begins">Called before the request is sent.</param>
    public static void Buy(
        WeaponData weapon,
        WeaponData.UpgradeData next,
        Action begins,
        Action done,
        Action? failed = null
    )
    {
        Account account = Account.Instance;
        bool isSoft = next.softPrice != 0;
        long price = isSoft ? next.softPrice : next.hardPrice,
            missing = price - (isSoft ? account.SoftCurrency : account.HardCurrency);
        if (missing > 0)
        {
            DialogMessageScreen.ShowNotEnough(
                (int)missing,
                isSoft ? KitData.Type.Soft : KitData.Type.Hard,
                () => ShopScreenMainTab.OpenAndShow(isSoft ? EShopCategory.Gold : EShopCategory.Ionites)
            );
            return;
        }
        // The server doesn't respond for weapons that can't be upgraded.
        if (GameConfig.Instance.GetPrimaryWeapon(weapon.id) == null)
            return;
        begins();
        DialogMessageScreen.ShowPerformingOperationMessage();
        account.BuyWeapon(
            weapon.id,
            GameConfig.Instance.GetWeaponOwner(weapon),
            isSoft ? PriceType.Soft : PriceType.Hard,
            (int)price,
            (int)next.requiredShards,
            () =>
            {
                DialogMessageScreen.HideDialogMessage();
                done();
                DevToDevManager.Instance.AddRewardMetricWeaponUpgrade(weapon, next);
            },
            result =>
            {
                Logger.LogError($"Cannot upgrade weapon {result}");
                failed?.Invoke();
                DialogMessageScreen.ShowErrorDuringPerformOperationMessage();
            },
            weapon.isRecommendation
        );
    }

    /// <summary>Shows the price on a button: its captions are the texts on objects named "Currency".</summary>
    public static void ShowPrice(ButtonComponent button, long price, bool isShown = true)
    {
        List<Graphic> parts = [];
        button.ActiveButton.OrNull()?.GetAll(parts, Search.Below, true);
        foreach (Graphic part in parts)
        {
            if (part.Object.Name is "Currency" or "Coin")
                part.Object.IsActive = isShown && price > 0;
            if (part is Text caption && part.Object.Name == "Currency")
                caption.Value = UIConfig.Delimit(price);
        }
    }
}
