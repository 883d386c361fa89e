using Game.UI2;

namespace Game;

/// <summary>
/// Shows that a hero has changed since the player last opened the hero screen, and after the start, that a hero can be
/// hired or trained.
/// </summary>
public sealed class CharactersAlertAction : AlertAction
{
    private static readonly Dictionary<HeroId, ActiveUpdateHeroStruct> SavedHeroConfigs = [];

    public static bool upgradeAvailable { get; private set; }

    static CharactersAlertAction() =>
        App.Resetting += () =>
        {
            SavedHeroConfigs.Clear();
            upgradeAvailable = false;
        };

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SaveDefaultConfigHero();
    }

    public override void UpdateNotification()
    {
        CheckHeroLevel();
        Toggle(upgradeAvailable);
    }

    /// <summary>Called when the player opens the hero screen.</summary>
    public static void Reset() => upgradeAvailable = false;

    /// <summary>Called when a hero receives shards, which may be enough to hire or to train the hero.</summary>
    public static void UpdateHero(HeroId heroId)
    {
        if (
            GameDataConfig.Instance.GetHero(heroId) is { } hero
            && Account.Instance.GetHeroLevel(heroId) < hero.upgrades.Length
            && Account.Instance.GetHeroShards(heroId)
                >= Upgrades.Next(hero, Account.Instance.GetHeroLevel(heroId)).requiredShards
        )
            upgradeAvailable = true;
    }

    private static void SaveDefaultConfigHero()
    {
        foreach (HeroData hero in GameDataConfig.Instance.heroes)
            if (SavedHeroConfigs.TryAdd(hero.id, Read(hero)))
                UpdateHero(hero.id);
    }

    private static void CheckHeroLevel()
    {
        SaveDefaultConfigHero();
        foreach (HeroData hero in GameDataConfig.Instance.heroes)
        {
            ActiveUpdateHeroStruct now = Read(hero);
            upgradeAvailable |= SavedHeroConfigs[hero.id] != now;
            SavedHeroConfigs[hero.id] = now;
        }
    }

    private static ActiveUpdateHeroStruct Read(HeroData hero)
    {
        int level = Account.Instance.GetHeroLevel(hero.id);
        return new(
            level,
            Account.Instance.IsHeroUnlocked(hero.id),
            level < 1 ? 0 : Upgrades.Next(hero, level).requiredShards
        );
    }
}
