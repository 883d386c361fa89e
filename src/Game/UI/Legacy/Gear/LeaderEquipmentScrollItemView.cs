/*
 * Shows a hero, weapon or ability from a match record on the same cards as the player's own items.
 * Fill activates the card that fits the element, and a Show overload builds account data from the
 * record, joins it with the config data and displays it read-only. Hero, Weapon and Ability are
 * the nested types of PlayerData here, not those of the account.
 */
using static Game.PlayerData;

namespace Game.UI;

/// <summary>
/// An item that one of the best players of a match had equipped, on the card used in the player's own lists.
/// </summary>
public sealed class LeaderEquipmentScrollItemView
    : LegacyRow<LeaderEquipmentScrollItemView.GameResultEquipmentElement>
{
    /// <summary>
    /// Each constructor sets the type and one of the three items and leaves the other two null.
    /// Fill relies on this and tests the items, not the type.
    /// </summary>
    public sealed class GameResultEquipmentElement
    {
        public enum Type
        {
            Hero,
            Weapon,
            Ability,
        }

        public readonly Type type;
        public readonly Hero? hero;
        public readonly Weapon? weapon;
        public readonly Ability? ability;

        public GameResultEquipmentElement(Hero hero) => (type, this.hero) = (Type.Hero, hero);

        public GameResultEquipmentElement(Weapon weapon) => (type, this.weapon) = (Type.Weapon, weapon);

        public GameResultEquipmentElement(Ability ability) => (type, this.ability) = (Type.Ability, ability);
    }

    [Authored]
    private HeroScrollItemView _heroItemView = null!;

    [Authored]
    private WeaponScrollItemView _weaponItemView = null!;

    [Authored]
    private AbilityScrollItemView _abiltyItemView = null!;

    protected override void Fill(GameResultEquipmentElement element)
    {
        // All three cards are switched each time, so a card left from an earlier element
        // disappears.
        _heroItemView.Object.IsActive = element.hero != null;
        _weaponItemView.Object.IsActive = element.weapon != null;
        _abiltyItemView.Object.IsActive = element.ability != null;
        if (element.hero is { } hero)
            Show(hero);
        else if (element.weapon is { } weapon)
            Show(weapon);
        else if (element.ability is { } ability)
            Show(ability);
    }

    private void Show(Hero hero)
    {
        // The level and skin come from the match record, because the viewer's own account says
        // nothing about what this player had. The item counts as unlocked since it was in use.
        HeroData.AccountData owned = new()
        {
            skinId = new(hero.SkinId),
            level = hero.Level,
            isUnlocked = true,
        };
        // An id that the config does not know ends the method before the card is touched.
        if (GameDataConfig.Instance.GetHero(hero.Id)?.WithAccountData(owned) is not { } data)
            return;
        (data.showUpgradeCounter, data.showAlert, data.isRecommendation) = (true, false, false);
        _heroItemView.ShowReadOnly(data, CanvasEnabled);
    }

    private void Show(Weapon weapon)
    {
        // Weapons carry two dependency flags besides isUnlocked. They are set as well, so that the
        // card does not present the weapon as waiting for another unlock.
        WeaponData.AccountData owned = new()
        {
            skinId = new(weapon.SkinId),
            level = weapon.Level,
            isUnlocked = true,
            isDependencyUnlocked = true,
            isAdditionalDependencyUnlocked = true,
        };
        if (GameDataConfig.Instance.GetWeapon(weapon.Id)?.WithAccountData(owned) is not { } data)
            return;
        (data.showUpgradeCount, data.isRecommendation) = (true, false);
        _weaponItemView.ShowReadOnly(data, CanvasEnabled);
    }

    private void Show(Ability ability)
    {
        // The record holds levels per upgrade, so the total is summed here: upgrades at levels 2,
        // 3 and 1 give a summaryLevel of 6. No upgrades give 0.
        AbilityData.AccountData owned = new()
        {
            isUnlocked = true,
            upgrades =
            [
                .. ability.Upgrades.Select(u => new Account.Ability.Upgrade { id = u.Id, level = u.Level }),
            ],
            summaryLevel = ability.Upgrades.Sum(upgrade => upgrade.Level),
        };
        if (AbilitiesConfig.Instance.GetAbility(new(ability.Id))?.WithAccountData(owned) is not { } data)
            return;
        (data.showUpgradeCounter, data.isRecommendation) = (true, false);
        _abiltyItemView.ShowReadOnly(data, CanvasEnabled);
    }

    /// <summary>
    /// Fills the row again, because the cards were given the canvas state at the time of the last
    /// Fill. Without an element there is nothing to repeat.
    /// </summary>
    protected override void OnCanvasEnabled()
    {
        base.OnCanvasEnabled();
        if (Data is GameResultEquipmentElement element)
            Fill(element);
    }

    protected override void OnCanvasDisabled()
    {
        base.OnCanvasDisabled();
        // The cards keep their own canvas state, so it has to be switched off along with that of
        // the row.
        _heroItemView.CanvasEnabled = _weaponItemView.CanvasEnabled = _abiltyItemView.CanvasEnabled = false;
    }
}
