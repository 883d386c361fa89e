/*
 * Supplies GearFilterTab with heroes, using rarity as the filter, and builds the list of skins for
 * an opened hero. GetAll attaches fresh account data on each load, and hiding the details clears
 * the alerts of that hero's skins.
 */
namespace Game.UI;

/// <summary>Lists the heroes by rarity, each with its skins.</summary>
public sealed class GearScreenHeroesTab : GearFilterTab<ItemRarity>
{
    protected override object[] GetAll() =>
        [
            .. GameConfig
                .Instance.heroes.Select(entry => GameDataConfig.Instance.GetHero(entry.id))
                .OfType<HeroData>()
                .Where(hero => hero.isNewCharacter)
                .Select(hero =>
                {
                    // Each load removes the mark, which is why Enable sets it after changing the
                    // filter and not before.
                    hero.isRecommendation = false;
                    hero.showAlert = hero.showUpgradeCounter = true;
                    hero.accountData = new(hero);
                    return hero;
                }),
        ];

    protected override ItemRarity GetKind(object item) => ((HeroData)item).rarity;

    protected override int GetId(object item) => ((HeroData)item).id.value;

    protected override void Recommend(object item, bool isRecommended) =>
        ((HeroData)item).isRecommendation = isRecommended;

    /// <summary>
    /// True for an unlocked hero with new skins, for a new hero, or when the shards suffice for the
    /// upgrade at the current level: 30 shards against 30 required count, 29 do not. Without such
    /// an upgrade the right side is null and the comparison is false.
    /// </summary>
    protected override bool IsNew(object item)
    {
        HeroData hero = (HeroData)item;
        Account account = Account.Instance;
        return account.IsHeroUnlocked(hero.id) && account.HasNewHeroSkins(hero.id)
            || account.IsNewHero(hero.id)
            || account.GetHeroShards(hero.id)
                >= account.GetHeroUpgrade(hero, account.GetHeroLevel(hero.id))?.requiredShards;
    }

    protected override object?[]? GetActiveItemData(object? item) =>
        item is HeroData hero ? GetHeroItemData(hero) : null;

    public static HeroSkinData[] GetHeroItemData(HeroData hero)
    {
        Account account = Account.Instance;
        // Unlocked and new skins come first, as true sorts before false in descending order, and
        // each group is then sorted by ascending rarity. Locked skins marked hideIfLocked are left
        // out.
        HeroSkinData[] skins =
        [
            .. (GameConfig.Instance.GetHero(hero.id)?.skins ?? [])
                .Select(GameDataConfig.Instance.GetHeroSkin)
                .OfType<HeroSkinData>()
                .Where(skin => !skin.hideIfLocked || account.IsHeroSkinUnlocked(skin.id))
                .OrderByDescending(skin =>
                    account.IsHeroSkinUnlocked(skin.id) || account.IsNewHeroSkin(skin.id)
                )
                .ThenBy(skin => skin.rarity),
        ];
        // HeroSkinScrollItemView needs the hero's id to tell which hero is to wear the clicked
        // skin.
        foreach (HeroSkinData skin in skins)
            skin.heroId = hero.id;
        return skins;
    }

    public override void OnHideItemDataButtonClick(Action? callback, bool immediately)
    {
        // Read before the base call, which may change the active index. An index outside the list
        // gives null, and then no alerts are reset.
        object? open = ItemsData.ElementAtOrDefault(ActiveDataIndex);
        base.OnHideItemDataButtonClick(callback, immediately);
        if (open is HeroData hero)
            Account.Instance.ResetAllHeroSkinsAlerts(hero.id);
    }
}
