using Reward = Game.KitItemsListData.Reward;

namespace Game.UI;

/// <summary>A reward from a kit. Weapons, abilities and heroes use the cards of their own lists.</summary>
public sealed class KitRewardScrollItemView : TypedScrollItemView<KitItemsListData.Reward>
{
    /// <summary>Objects that are visible only for rewards of one kind.</summary>
    public sealed class Group
    {
        public KitRewardType type;
        public SceneObject group = null!;
    }

    [Authored]
    private Group[] _groups = [];

    [Authored]
    private Image _border = null!;

    /// <summary>Amount of the reward.</summary>
    [Authored]
    private Text _valueLabel = null!;

    [Authored]
    private WeaponScrollItemView _weaponView = null!;

    [Authored]
    private AbilityScrollItemView _abilityView = null!;

    [Authored]
    private HeroScrollItemView _heroCard = null!;

    /// <summary>The hero that the shards or skin belong to.</summary>
    [Authored]
    private Picture _heroView = null!;

    [Authored]
    private Text _heroName = null!;

    [Authored]
    private Image _heroIcon = null!;

    [Authored]
    private Text _heroSkinName = null!;

    [Authored]
    private SkinView _weaponSkinView = null!;

    [Authored]
    private Image _avatarIcon = null!;

    private ModelThumbnail _hero = null!;

    protected override void OnWake()
    {
        base.OnWake();
        _hero = new(_heroView);
    }

    protected override void OnDestroyed() => _hero?.Release();

    protected override void OnCanvasEnabled()
    {
        base.OnCanvasEnabled();
        if (Data is Reward reward)
            Fill(reward);
    }

    protected override void OnCanvasDisabled() => ReleasePictures();

    private void ReleasePictures()
    {
        _weaponView.CanvasEnabled = _abilityView.CanvasEnabled = _heroCard.CanvasEnabled = false;
        _hero.Release();
    }

    protected override void Fill(Reward reward)
    {
        ReleasePictures();
        foreach (Group part in _groups)
            part.group.IsActive = Array.Exists(_groups, other =>
                other.group == part.group && other.type == reward.type
            );
        _valueLabel.Value = GetAmount(reward);
        _heroSkinName.Value = "";
        _border.Color = _valueLabel.Color = ShowThing(reward) is { } rarity
            ? GetColor(rarity)
            : UIConfig.Instance.whiteColor;
    }

    private static Color GetColor(ItemRarity rarity) => UIConfig.Instance.GetRarityColorSet(rarity).color;

    private static string GetAmount(Reward reward) =>
        reward.type switch
        {
            KitRewardType.SoftCurrency => UIConfig.FormatSoftCurrency(reward.value),
            KitRewardType.HardCurrency => UIConfig.FormatHardCurrency(reward.value),
            KitRewardType.EventCurrency => UIConfig.FormatEventCurrency(reward.value),
            KitRewardType.ClanMissionsProgress => UIConfig.FormatClanMissionProgress(reward.value),
            KitRewardType.ClanPointDoublers => UIConfig.FormatClanMissionDoublers(reward.value),
            KitRewardType.HeroShards => $"{reward.value}{UIConfig.Instance.gearCurrencySign}",
            _ => "",
        };

    /// <returns>The rarity, if it is displayed.</returns>
    private ItemRarity? ShowThing(Reward reward)
    {
        GameDataConfig things = GameDataConfig.Instance;
        switch (reward.type)
        {
            case KitRewardType.Weapon when things.GetWeapon(reward.weaponId) is { } weapon:
                weapon = weapon.WithAccountData(new(weapon) { isNew = false, hasNewSkins = false });
                weapon.showUpgradeCount = true;
                _weaponView.ShowReadOnly(weapon, CanvasEnabled);
                return null;
            case KitRewardType.Ability
                when AbilitiesConfig.Instance.GetAbility(reward.abilityId) is { } ability:
                ability = ability.WithAccountData(new(ability) { isNew = false });
                ability.showUpgradeCounter = true;
                _abilityView.ShowReadOnly(ability, CanvasEnabled);
                return null;
            case KitRewardType.Hero when things.GetHero(reward.heroId) is { } hero:
                hero = hero.WithAccountData(new(hero));
                (hero.showUpgradeCounter, hero.showAlert) = (true, false);
                _heroCard.ShowReadOnly(hero, CanvasEnabled);
                return hero.rarity;
            case KitRewardType.HeroShards when things.GetHero(reward.heroId) is { } hero:
                ShowHero(hero, Account.Instance.GetSelectedHeroSkin(hero.id));
                return hero.rarity;
            case KitRewardType.HeroSkin when things.GetHeroSkin(reward.heroSkinId) is { } skin:
                if (Array.Find(GameConfig.Instance.heroes, hero => hero.skins.Contains(skin.id)) is { } owner)
                    ShowHero(things.GetHero(owner.id)!, skin.id);
                _heroSkinName.Value = TextsManager.GetText(skin.name);
                _heroSkinName.Color = GetColor(skin.rarity);
                return skin.rarity;
            case KitRewardType.WeaponSkin when things.GetWeaponSkin(reward.skinId) is { } skin:
                _weaponSkinView.SetData(skin, false);
                return skin.rarity;
            case KitRewardType.Avatar when AvatarConfig.Instance.GetAvatar(reward.avatarId) is { } avatar:
                _avatarIcon.Sprite = avatar.Icon;
                return avatar.rarity;
            case KitRewardType.ClubPass:
                return ItemRarity.Rare;
            default:
                return null;
        }
    }

    private void ShowHero(HeroData hero, HeroSkinId skin)
    {
        _heroName.Value = TextsManager.GetText(hero.name);
        _heroName.Color = GetColor(hero.rarity);
        UiElements.Show(_heroIcon, hero.squadSprite);
        if (CanvasEnabled)
            _hero.ShowHero(
                UIManager.Instance.CharacterRenderer1,
                skin,
                CharacterRenderer.CameraType.Stand,
                true
            );
    }
}
