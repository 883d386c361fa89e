using Game.UI2;

namespace Game.UI;

/// <summary>Something that was in a kit.</summary>
public sealed class KitRewardScrollItemView : InfiniteScrollItemView
{
    [Authored]
    private RewardCard _card = null!;

    /// <summary>For what has no card of its own.</summary>
    [Authored]
    private SceneObject _plain = null!;

    [Authored]
    private Image _border = null!;

    [Authored]
    private Image _icon = null!;

    [Authored]
    private Text _valueLabel = null!;

    public override object? Data
    {
        get => base.Data;
        set
        {
            base.Data = value;
            if (value is KitItemsListData.Reward reward)
                Fill(reward);
        }
    }

    private void Fill(in KitItemsListData.Reward reward)
    {
        UIConfig config = UIConfig.Instance;
        GameDataConfig data = GameDataConfig.Instance;
        (string Text, Sprite? Icon, Color Color)? plain = reward.type switch
        {
            KitRewardType.EventCurrency => (
                UIConfig.FormatEventCurrency(reward.value),
                null,
                config.whiteColor
            ),
            KitRewardType.ClanMissionsProgress => (
                UIConfig.FormatCurrencyWithColor(reward.value, config.ClanMissionProgressColorHex)
                    + config.clanMissionProgressSign,
                null,
                config.whiteColor
            ),
            KitRewardType.ClanPointDoublers => (
                UIConfig.FormatCurrencyWithColor(reward.value, config.ClanMissionDoublerColorHex)
                    + config.clanMissionDoublerSign,
                null,
                config.whiteColor
            ),
            KitRewardType.Weapon when data.GetWeapon(reward.weaponId) is { } weapon => (
                $"{TextsManager.GetText(weapon.firstName)} {TextsManager.GetText(weapon.lastName)}",
                weapon.weaponIcon,
                config.GetRarityColorSet(weapon.rarity).color
            ),
            KitRewardType.Ability when AbilitiesConfig.Instance.GetAbility(reward.abilityId) is { } ability =>
                (
                    TextsManager.GetText(ability.name) ?? "",
                    null,
                    config.GetRarityColorSet(ability.rarity).color
                ),
            KitRewardType.Hero when data.GetHero(reward.heroId) is { } hero => (
                TextsManager.GetText(hero.name) ?? "",
                hero.portrait,
                config.GetRarityColorSet(hero.rarity).color
            ),
            KitRewardType.ClubPass => ("", null, config.GetRarityColorSet(ItemRarity.Rare).color),
            KitRewardType.NoItem or KitRewardType.PremiumPass or KitRewardType.KitRewardSource => (
                "",
                null,
                config.whiteColor
            ),
            _ => null,
        };
        _plain.IsActive = plain != null;
        _card.Object.IsActive = plain == null && _card.SetReward(reward);
        if (plain is not { } look)
            return;
        _valueLabel.Value = look.Text;
        _valueLabel.Color = _border.Color = look.Color;
        _icon.Sprite = look.Icon;
        _icon.IsEnabled = look.Icon.Exists();
    }
}
