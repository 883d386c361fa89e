using Game.UI;

namespace Game.UI2;

/// <summary>A tile with a hero's weapon, its level and its upgrade progress.</summary>
public sealed class WeaponMiniComponent : Component
{
    private static bool _notifyWeaponUpgrade = true;

    static WeaponMiniComponent() => App.Resetting += () => _notifyWeaponUpgrade = true;

    [Authored]
    private Text _title = null!;

    [Authored]
    private Text _level = null!;

    [Authored]
    private ProgressBarComponent? _progressBar;

    [Authored]
    private ButtonComponent _upgradeButton = null!;

    [Authored]
    private Picture _rawImage = null!;

    private ModelThumbnail? _picture;

    /// <summary>Shows the badge for new weapon upgrades, but not during the menu tutorial.</summary>
    public static void NotifyWeaponUpgrade(bool isNew) =>
        _notifyWeaponUpgrade = isNew && TutorialConfig.IsMetaTutorialFinished;

    public void RenderInit(HeroData hero, WeaponId id, Material? material)
    {
        _picture ??= new(_rawImage);
        if (id.value == 0 || GameDataConfig.Instance.GetWeapon(id) is not { } weapon)
        {
            _picture.Release();
            _title.Value = _level.Value = "";
            UiElements.Show(_progressBar, false);
            return;
        }
        Account account = Account.Instance;
        int level = account.GetWeaponLevel(id);
        WeaponData.UpgradeData next = Upgrades.Next(weapon, level);
        long points = account.WeaponUpgradePoints,
            price = next.softPrice != 0 ? next.softPrice : next.hardPrice,
            balance = next.softPrice != 0 ? account.SoftCurrency : account.HardCurrency;
        if (_progressBar.Exists())
        {
            _progressBar.SetValue(points, next.requiredShards, material);
            _progressBar.Object.IsActive = next.requiredShards > 0;
        }
        bool canRise =
            level < weapon.upgrades.Length
            && balance >= price
            && level < account.GetHeroLevel(hero.id)
            && points >= next.requiredShards;
        _upgradeButton.SetType(
            canRise ? ButtonComponent.ButtonType.Custom
            : _notifyWeaponUpgrade && account.IsHeroUnlocked(hero.id) ? ButtonComponent.ButtonType.Alerted
            : ButtonComponent.ButtonType.Enabled
        );
        Upgrades.ShowPrice(_upgradeButton, price);
        _title.Value = Upgrades.Name(weapon);
        _level.Value = level.ToString();
        _rawImage.Material = material;
        _picture.ShowItem(weapon.geometryId, account.GetSelectedWeaponSkin(id));
    }
}
