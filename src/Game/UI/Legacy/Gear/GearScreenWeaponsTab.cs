/*
 * Supplies GearFilterTab with primary or secondary weapons, using the weapon class as the filter,
 * and builds the list of skins for an opened weapon. Skins come from one catalogue shared by the
 * weapons, and the player's clan can contribute some as well. Hiding the details clears the skin
 * alerts.
 */
namespace Game.UI;

/// <summary>Lists primary or secondary weapons by class, each with its skins.</summary>
public sealed class GearScreenWeaponsTab : GearFilterTab<WeaponClass>
{
    public enum WeaponSlots
    {
        Primary,
        Secondary,
    }

    /// <summary>
    /// Chooses the config list that GetAll reads, so one class serves both slots.
    /// </summary>
    [Authored]
    private WeaponSlots _weaponSlot;

    protected override object[] GetAll() =>
        [
            .. (
                _weaponSlot == WeaponSlots.Secondary
                    ? GameConfig.Instance.secondaryWeapons
                    : GameConfig.Instance.primaryWeapons
            )
                .Select(entry => GameDataConfig.Instance.GetWeapon(entry.id))
                .OfType<WeaponData>()
                .Select(weapon =>
                {
                    weapon.isRecommendation = false;
                    weapon.accountData = new(weapon);
                    return weapon;
                }),
        ];

    protected override WeaponClass GetKind(object item) => ((WeaponData)item).classType;

    protected override int GetId(object item) => ((WeaponData)item).id.value;

    protected override void Recommend(object item, bool isRecommended) =>
        ((WeaponData)item).isRecommendation = isRecommended;

    /// <summary>
    /// A locked weapon does not count as new, whatever its skins. New skins are looked up by class,
    /// so a single one marks every unlocked weapon of that class.
    /// </summary>
    protected override bool IsNew(object item)
    {
        WeaponData weapon = (WeaponData)item;
        Account account = Account.Instance;
        return account.IsWeaponUnlocked(weapon.id)
            && (
                account.HasNewWeaponSkins(weapon.classType)
                || account.IsNewWeapon(weapon.id)
                || !Clan.IsEmpty && Clan.HasNewClanWeaponSkins(weapon.classType)
            );
    }

    protected override object?[]? GetActiveItemData(object? item) =>
        item is WeaponData weapon ? GetWeaponItemData(weapon) : null;

    /// <summary>The default skin first, then those available to the player, then the rest.</summary>
    public static WeaponSkinData[] GetWeaponItemData(WeaponData weapon)
    {
        Account account = Account.Instance;
        // A skin marked hideIfLocked stays in the list if the player has unlocked it or the clan
        // provides it. Within each group of the first sort key the skins are ordered by ascending
        // rarity.
        WeaponSkinData[] skins =
        [
            .. GameConfig
                .Instance.weaponSkins.Select(GameDataConfig.Instance.GetWeaponSkin)
                .OfType<WeaponSkinData>()
                .Where(skin =>
                    !skin.hideIfLocked || account.IsWeaponSkinUnlocked(skin.id) || IsFromClan(skin)
                )
                .OrderByDescending(skin => IsFromClan(skin) || account.IsWeaponSkinUseless(skin.id))
                .ThenBy(skin => skin.rarity)
                // Copied, because the entries of the catalogue are not bound to a weapon.
                .Select(skin => skin with { weaponId = weapon.id }),
        ];
        // The default skin is an entry made here, with a name and weapon but no id of its own. It
        // is added just when there is something to choose from: three skins give four entries,
        // while none gives an empty list.
        return skins.Length == 0
            ? []
            : [new() { name = UIConfig.Instance.stockSkinName, weaponId = weapon.id }, .. skins];

        bool IsFromClan(WeaponSkinData skin) =>
            WeaponSkinScrollItemView.IsFromClan(skin.id, weapon.classType);
    }

    public override void OnHideItemDataButtonClick(Action? callback, bool immediately)
    {
        // Read before the base call, which may change the active index.
        object? open = ItemsData.ElementAtOrDefault(ActiveDataIndex);
        base.OnHideItemDataButtonClick(callback, immediately);
        if (open is not WeaponData weapon)
            return;
        // The player's own skin alerts are reset without regard to the weapon, those of the clan
        // just for the class of the weapon that was open.
        Account.Instance.ResetAllWeaponSkinsAlerts();
        if (!Clan.IsEmpty)
            Clan.ResetAllClanWeaponSkinsAlerts(weapon.classType);
    }
}
