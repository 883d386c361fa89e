/*
 * Fills a card with a weapon's numbers, description and picture, all derived from the weapon id of
 * the kit passed to SetData. GetPower splits the power into a base and a bonus, and Describe
 * builds the rich text for the kill reward and the buffs. Both are static and keep no state, so
 * they can be used without a view. The view's own state is the thumbnail, which SetData creates on
 * first use and Release lets go, at the latest when the component is destroyed.
 */
using System.Globalization;
using System.Text;

namespace Game.UI;

/// <summary>Shows the stats of a weapon on sale, and the weapon in the kit's skin.</summary>
public sealed class KitWeaponView : Component
{
    [Authored]
    private Picture _weaponView = null!;

    /// <summary>Each has a name and a value.</summary>
    [Authored]
    private SceneObject[] _properties = [];

    [Authored]
    private Text _powerNameLabel = null!;

    [Authored]
    private Text _powerValueLabel = null!;

    [Authored]
    private Text _upgradeValueLabel = null!;

    [Authored]
    private Text _extraDescriptionLabel = null!;

    [Authored]
    private Text _modelLabel = null!;

    [Authored]
    private PurchaseOfferView.WeaponClassView _classView = new();

    /// <summary>
    /// Null until SetData first shows a weapon, so Release before that does nothing. Later calls
    /// reuse the same thumbnail.
    /// </summary>
    private ModelThumbnail? _still;

    public void SetData(KitData kit)
    {
        // An id without a weapon leaves the card as it was, including the previous weapon's texts.
        if (GameDataConfig.Instance.GetWeapon(kit.weaponId) is not { } weapon)
            return;
        // The authored slots set the limit: slots without a property are hidden, and properties
        // beyond the last slot aren't shown.
        for (int i = 0; i < _properties.Length; i++)
        {
            WeaponData.NumericalProperty? property = weapon.numericalProperties.ElementAtOrDefault(i);
            _properties[i].IsActive = property != null;
            if (property == null)
                continue;
            UiElements.Write(_properties[i].Find("Name")?.Get<Text>(), TextsManager.GetText(property.name));
            UiElements.Write(_properties[i].Find("Value")?.Get<Text>(), property.GetValue());
        }
        (int power, int upgrade) = GetPower(weapon, Account.Instance.GetWeaponLevel(weapon.id));
        _powerNameLabel.Value = TextsManager.GetText("weapon_power");
        _powerValueLabel.Value = power.ToString(CultureInfo.InvariantCulture);
        // The bonus text is written for all weapons, but the label is enabled for premium ones
        // alone.
        _upgradeValueLabel.IsEnabled = weapon.isPremium;
        _upgradeValueLabel.Value = $"(<color={UIConfig.Instance.GreenColorHex}>+{upgrade}</color>)";
        _extraDescriptionLabel.Value = Describe(weapon);
        _modelLabel.Value = TextsManager.GetText(weapon.lastName);
        _classView.Init(weapon.classType);
        (_still ??= new(_weaponView)).ShowItem(weapon.geometryId, kit.weaponSkinId);
    }

    public void Release() => _still?.Release();

    protected override void OnDestroyed() => Release();

    /// <summary>Base power, and the power added by levels up to the given one, or by all levels if it is 0.</summary>
    public static (int Power, int Upgrade) GetPower(WeaponData weapon, int level)
    {
        // The first entry holds the base power, so the loop below starts at 1. An empty list gives
        // 0 for both numbers.
        int power = weapon.upgrades is [var first, ..] ? first.powerModifier : 0,
            upgrade = 0;
        // With modifiers 100, 5, 7 and 9, level 3 stops before the last entry and gives 5 + 7 =
        // 12. Level 0 is never met by i, so the sum runs to the end and gives 21.
        for (int i = 1; i < weapon.upgrades.Length && i != level; i++)
            upgrade += weapon.upgrades[i].powerModifier;
        // For premium weapons a part of the base is shown as bonus, and the total stays the same:
        // 100 and 21 with a fake modifier of 10 become 90 and 31.
        return weapon.isPremium
            ? (power - weapon.fakePowerModifier, upgrade + weapon.fakePowerModifier)
            : (power, upgrade);
    }

    internal static string Describe(WeaponData weapon)
    {
        UIConfig config = UIConfig.Instance;
        StringBuilder text = new();
        if (weapon.isPremium)
            text.Append(
                    TextsManager.GetTextFormat(
                        "gear_screen_weapon_kill_reward",
                        UIConfig.FormatSoftCurrency(weapon.killReward),
                        config.WhiteColorHex
                    )
                )
                .Append('\n');
        // Buffs are read from projectile weapons alone, and ids without a configured buff are
        // skipped.
        if (weapon.asset is ProjectileWeapon gun)
            foreach (BuffId id in gun.WeaponBuffs)
                if (AbilitiesConfig.Instance.GetBuff(id) is { } buff)
                    text.Append("<color=")
                        .Append(UIConfig.GetHexColor(buff.visuals.color))
                        .Append('>')
                        .Append(
                            buff.visuals.symbol == BuffData.BuffSymbol.Debuff
                                ? config.debuffSign
                                : config.buffSign
                        )
                        .Append("</color> ")
                        .Append(TextsManager.GetText(buff.description))
                        .Append('\n');
        // Each entry ends with a line break, so the last one is cut off to avoid an empty line at
        // the bottom.
        return text.ToString().TrimEnd('\n');
    }
}
