namespace Game.UI2;

/// <summary>A compact weapon card in the colour of its hero.</summary>
public sealed class WeaponCardMini : Component
{
    [Authored]
    private Text _weaponName = null!;

    [Authored]
    private Text _className = null!;

    [Authored]
    private Text _level = null!;

    [Authored]
    private Image _class = null!;

    [Authored]
    private Image[] _frameList = [];

    public void SetData(HeroData hero, WeaponData weapon)
    {
        UIConfig config = UIConfig.Instance;
        UIConfig.RarityColorSet colors = config.GetRarityColorSet(hero.rarity);
        _weaponName.Value = Upgrades.Name(weapon).ToUpperInvariant();
        _weaponName.Color = colors.textColor;
        _className.Value = TextsManager.GetText(config.GetWeaponHUDWeaponClassName(weapon.classType));
        _level.Value = Account.Instance.GetWeaponLevel(weapon.id).ToString();
        _class.Sprite = config.GetWeaponHUDImages(weapon.classType)?.weaponSprite;
        foreach (Image frame in _frameList)
            frame.Color = colors.color;
    }
}
