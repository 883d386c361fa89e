namespace Game.UI2;

/// <summary>Stats and abilities of a hero or weapon. The values count up after an upgrade.</summary>
public sealed class StatsBlock : Component
{
    public sealed class Ability
    {
        public SceneObject? Root;
        public Image Icon = null!;
        public Text Title = null!;
        public Text Description = null!;

        /// <summary>Visible if the upgrade improves the ability.</summary>
        public Image ImageArrowUpdate = null!;
    }

    private const float CountingTime = 2;

    [Authored]
    private List<StatItem> _stats = [];

    [Authored]
    private List<Ability> _abilities = [];

    [Authored]
    private Image? _levelUp;

    [Authored]
    private Text _heroLevelUp = null!;

    [Authored]
    private AudioClipPlayer? _audioLevelUp;

    [Authored]
    private AudioClipPlayer? _audioStatsLoop;

    [Authored]
    private CharacterScreenAnimationController? _characterAnimationController;

    [Authored]
    private WeaponScreenAnimationController? _weaponAnimationController;

    [Authored]
    private float _delayAfterStats = 1.5f;

    private WeaponData? _weaponData;
    private Coroutine? _sequence;

    protected override void OnEnabled()
    {
        CharacterCustomizationScreenNew.RunUpdateAnimation += TryToUpdate;
        WeaponScreen.RunUpdateAnimation += TryToUpdate;
        CharacterScreenAnimationController.OnMoveLeft += OnMoveLeft;
        WeaponScreenAnimationController.OnMoveLeft += OnMoveLeft;
    }

    protected override void OnDisabled()
    {
        CharacterCustomizationScreenNew.RunUpdateAnimation -= TryToUpdate;
        WeaponScreen.RunUpdateAnimation -= TryToUpdate;
        CharacterScreenAnimationController.OnMoveLeft -= OnMoveLeft;
        WeaponScreenAnimationController.OnMoveLeft -= OnMoveLeft;
    }

    public void UpdateStats(HeroData hero, bool levelUp)
    {
        int level = Upgrades.ShownLevel(hero);
        List<EquipItemData?> worn = Upgrades.Worn(hero);
        Show(
            UIStatsLogic.GetHeroStats(hero, worn, level),
            levelUp ? UIStatsLogic.GetHeroStats(hero, worn, level + 1) : null
        );
        SetAbility(0, hero.firstAbility);
        SetAbility(1, hero.secondAbility);
        if (hero.firstAbility.value <= 0)
            SetPerk(0, hero.perk);
        else if (hero.secondAbility.value <= 0)
            SetPerk(1, hero.perk);
        ShowLevel(
            level,
            Account.Instance.GetHeroShards(hero.id) >= Upgrades.Next(hero, level).requiredShards,
            levelUp
        );
    }

    public void UpdateStats(WeaponData weapon, bool levelUp)
    {
        _weaponData = weapon;
        int level = Account.Instance.GetWeaponLevel(weapon.id);
        Show(
            UIStatsLogic.GetWeaponStats(weapon, level),
            levelUp ? UIStatsLogic.GetWeaponStats(weapon, level + 1) : null
        );
        for (int i = 0; i < _abilities.Count; i++)
            if (weapon.weaponSpecials.ElementAtOrDefault(i) is { } special)
                Fill(_abilities[i], special.Icon, special.Name, TextsManager.GetText(special.Description));
            else
                UiElements.Show(_abilities[i].Root, false);
        ShowLevel(level, levelUp, levelUp);
    }

    private void Show(Dictionary<UIStat, float> stats, Dictionary<UIStat, float>? next)
    {
        foreach (StatItem item in _stats)
            item.Set(stats, next);
    }

    private void ShowLevel(int level, bool badge, bool levelUp)
    {
        UiElements.Show(_levelUp, badge);
        _heroLevelUp.Value = level.ToString();
        foreach (Ability ability in _abilities)
            ability.ImageArrowUpdate.Object.IsActive = levelUp;
    }

    public void SetStatValue(UIStat stat, Dictionary<UIStat, float> stats, Dictionary<UIStat, float>? next) =>
        _stats.Find(item => item.StatType == stat)?.Set(stats, next);

    public void SetAbility(int index, AbilityId id)
    {
        if (index >= _abilities.Count)
            return;
        if (id.value > 0 && AbilitiesConfig.Instance.GetAbility(id) is { } ability)
            Fill(_abilities[index], ability.asset?.Icon, ability.name, AbilityItem.Describe(ability, 0));
        else
            UiElements.Show(_abilities[index].Root, false);
    }

    public void SetPerk(int index, Perk? perk)
    {
        if (perk.Exists() && index < _abilities.Count)
            Fill(_abilities[index], perk.PerkIcon, perk.PerkName, TextsManager.GetText(perk.PerkDescription));
    }

    private static void Fill(Ability entry, Sprite? icon, string name, string description)
    {
        UiElements.Show(entry.Root, true);
        UiElements.Show(entry.Icon, icon);
        entry.Title.Value = TextsManager.GetText(name).ToUpperInvariant();
        entry.Description.Value = description;
    }

    /// <summary>Called after an upgrade has been bought.</summary>
    public void TryToUpdate() => _sequence = Run(ShowUpgrade());

    private IEnumerator<Wait> ShowUpgrade()
    {
        yield return Wait.Seconds(_delayAfterStats);
        _audioLevelUp.OrNull()?.Play();
        UiElements.Show(_levelUp, false);
        _audioStatsLoop.OrNull()?.Play(0.5f);
        foreach (StatItem item in _stats)
            if (item.Object.IsActive)
                item.TryToUpdate();
        if (GameUI.CurrentScreenType == UIScreens.CharacterCustomizationScreen)
            _characterAnimationController.OrNull()?.PlayAbilityAnimation();
        else if (_weaponData != null)
            _weaponAnimationController.OrNull()?.PlayAbilityAnimation();
        yield return Wait.Seconds(CountingTime);
        _audioStatsLoop.OrNull()?.Stop();
    }

    public void OnMoveLeft()
    {
        _sequence?.Stop();
        // A looping sound has to be stopped.
        _audioStatsLoop.OrNull()?.Stop();
    }
}
