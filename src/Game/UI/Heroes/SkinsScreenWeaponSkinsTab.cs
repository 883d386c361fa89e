namespace Game.UI2;

/// <summary>The skins of a hero's primary weapon.</summary>
public sealed class SkinsScreenWeaponSkinsTab : SkinsTab
{
    private static readonly WeaponSkinData Nothing = new();

    [Authored]
    private WeaponComponent _weapon = null!;

    private WeaponData Weapon => Screen.WeaponData!;

    protected override int Worn => Account.Instance.GetSelectedWeaponSkin(Weapon.id).value;

    protected override void FillSkins()
    {
        ClearList();
        Account account = Account.Instance;
        Nothing.name = UIConfig.Instance.stockSkinName;
        Nothing.sprite = UiKit.Sprite("Close");
        AddCard(0, ItemRarity.Common, (card, clicked) => card.SetWeaponSkinData(Nothing, clicked, true));
        foreach (
            WeaponSkinData skin in UnlockedFirst(
                GameConfig
                    .Instance.weaponSkins.Select(GameDataConfig.Instance.GetWeaponSkin)
                    .OfType<WeaponSkinData>()
                    .Reverse(),
                skin => account.IsWeaponSkinUnlocked(skin.id)
            )
        )
            AddCard(skin.id.value, skin.rarity, (card, clicked) =>
                card.SetWeaponSkinData(skin, clicked, account.IsWeaponSkinUnlocked(skin.id))
            );
    }

    protected override void Preview(int id, bool isFirst) =>
        _weapon.RenderInit(Screen.HeroData!, Weapon, isFirst ? null : new(id), !isFirst);

    protected override void Equip(int id, Action success, Action failure) =>
        Account.Instance.ChangeWeaponSkin(Weapon.id, new(id), success, failure);

    public override bool DoesTabNeedsUpdate(out float updateIntervalSec)
    {
        updateIntervalSec = 0;
        return true;
    }

    public override void OnTabUpdateByTime() => _weapon.RenderUpdate();

    protected override (VanityItemType Type, string? Name) Describe(int id) =>
        (VanityItemType.WeaponSkin, new WeaponSkinId(id).GetName());
}
