namespace Game.UI2;

/// <summary>The stats of a hero or weapon, and their values at the next level if it is available.</summary>
public sealed class StatComponent : Component
{
    [Authored]
    private List<StatItem> _statItems = [];

    public List<StatItem> StatItems => _statItems;

    public void RenderInit(HeroData hero)
    {
        int level = Upgrades.ShownLevel(hero);
        List<EquipItemData?> worn = Upgrades.Worn(hero);
        bool canRise =
            Account.Instance.IsHeroUnlocked(hero.id)
            && Account.Instance.GetHeroShards(hero.id) >= Upgrades.Next(hero, level).requiredShards
            && level < hero.upgrades.Length;
        Show(
            UIStatsLogic.GetHeroStats(hero, worn, level),
            canRise ? UIStatsLogic.GetHeroStats(hero, worn, level + 1) : null
        );
    }

    public void RenderInit(WeaponData weapon)
    {
        Account account = Account.Instance;
        int level = account.GetWeaponLevel(weapon.id);
        bool canRise =
            level < weapon.upgrades.Length
            && account.GetWeaponShards(weapon.id) >= weapon.upgrades[level].requiredShards
            && account.GetHeroLevel(GameConfig.Instance.GetWeaponOwner(weapon)) >= level + 1;
        Show(
            UIStatsLogic.GetWeaponStats(weapon, level),
            canRise ? UIStatsLogic.GetWeaponStats(weapon, level + 1) : null
        );
    }

    private void Show(Dictionary<UIStat, float> stats, Dictionary<UIStat, float>? next)
    {
        foreach (StatItem item in _statItems)
            item.Set(stats, next);
    }

    public void UpdateStats()
    {
        foreach (StatItem item in _statItems)
            if (item.Object.IsActive)
                item.TryToUpdate();
    }
}
