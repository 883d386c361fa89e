namespace Game.UI;

/// <summary>First or second weapons, by class, with the skins they can wear.</summary>
public sealed class GearScreenWeaponsTab : GearFilterTab<WeaponClass>
{
    public enum WeaponSlots
    {
        Primary,
        Secondary,
    }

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

    /// <summary>The stock skin, what can be worn now, and the rest.</summary>
    public static WeaponSkinData[] GetWeaponItemData(WeaponData weapon)
    {
        Account account = Account.Instance;
        WeaponSkinData[] skins =
        [
            .. GameConfig
                .Instance.weaponSkins.Select(GameDataConfig.Instance.GetWeaponSkin)
                .OfType<WeaponSkinData>()
                .Where(skin => !skin.hideIfLocked || account.IsWeaponSkinUnlocked(skin.id) || IsLent(skin))
                .OrderByDescending(skin => IsLent(skin) || account.IsWeaponSkinUseless(skin.id))
                .ThenBy(skin => skin.rarity)
                // Copies: the catalogue's rows belong to no weapon.
                .Select(skin => skin with { weaponId = weapon.id }),
        ];
        return skins.Length == 0
            ? []
            : [new() { name = UIConfig.Instance.stockSkinName, weaponId = weapon.id }, .. skins];

        bool IsLent(WeaponSkinData skin) => WeaponSkinScrollItemView.IsFromClan(skin.id, weapon.classType);
    }

    public override void OnHideItemDataButtonClick(Action? callback, bool immediately)
    {
        object? open = ItemsData.ElementAtOrDefault(ActiveDataIndex);
        base.OnHideItemDataButtonClick(callback, immediately);
        if (open is not WeaponData weapon)
            return;
        Account.Instance.ResetAllWeaponSkinsAlerts();
        if (!Clan.IsEmpty)
            Clan.ResetAllClanWeaponSkinsAlerts(weapon.classType);
    }
}
