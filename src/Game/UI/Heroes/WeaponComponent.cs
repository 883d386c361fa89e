using Game.UI;

namespace Game.UI2;

/// <summary>A weapon to be turned around, with what its next level costs.</summary>
public sealed class WeaponComponent : Component, IPointerTarget
{
    [Authored]
    private WeaponCardMini _weaponCard = null!;

    [Authored]
    private Text? _weaponPartsCount;

    [Authored]
    private Text? _name;

    [Authored]
    private Text? _description;

    [Authored]
    private ProgressBarComponent? _progressBar;

    [Authored]
    private ButtonComponent? _upgradeButton;

    /// <summary>The hero has to rise first.</summary>
    [Authored]
    private SceneObject? _notification;

    [Authored]
    private Picture _rawImage = null!;

    private WeaponSkinsRenderer? _weaponRenderer;
    private RenderTexture? _renderTexture;
    private SceneObject? _specialTransform;
    private Vector3? _lastRotation;

    public Button? UpgradeButton => _upgradeButton.OrNull()?.ActiveButton.OrNull()?.GetBelow<Button>(true);

    public PointerPhase Phases => PointerPhase.BeginDrag | PointerPhase.Drag | PointerPhase.EndDrag;

    /// <param name="skin">To be seen in place of its own.</param>
    public void RenderInit(
        HeroData hero,
        WeaponData weapon,
        WeaponSkinId? skin = null,
        bool keepRotation = false
    )
    {
        ShowUpgrade(hero, weapon);
        _weaponCard.SetData(hero, weapon);
        Part.Write(_name, Upgrades.Name(weapon));
        Part.Write(_description, TextsManager.GetText(weapon.description));
        if (GameDataConfig.Instance.GetWeaponGeometry(weapon.geometryId) == null)
        {
            Logger.LogError($"[WeaponSkinsRenderer] Weapon {weapon.id.value} missing geometry or an asset");
            return;
        }
        if (!keepRotation)
            _lastRotation = null;
        _weaponRenderer = UIManager.Instance.WeaponSkinsRenderer;
        _renderTexture = null;
        Rect size = _rawImage.Rect.Rect;
        _weaponRenderer?.Init(
            weapon.geometryId,
            skin ?? Account.Instance.GetSelectedWeaponSkin(weapon.id),
            (int)size.Width,
            (int)size.Height,
            altPerspective: true
        );
    }

    private void ShowUpgrade(HeroData hero, WeaponData weapon)
    {
        Account account = Account.Instance;
        int level = account.GetWeaponLevel(weapon.id);
        WeaponData.UpgradeData next = Upgrades.Next(weapon, level);
        long points = account.WeaponUpgradePoints;
        bool hasParts = points >= next.requiredShards,
            isHeroReady = account.GetHeroLevel(hero.id) > level,
            isTop = level >= weapon.upgrades.Length;
        Part.Write(_weaponPartsCount, points);
        if (_progressBar.Exists())
        {
            _progressBar.SetValue(points, next.requiredShards);
            _progressBar.Object.IsActive = next.requiredShards > 0 && !(hasParts && !isHeroReady);
        }
        Part.Show(_notification, hasParts && !isHeroReady && !isTop);
        if (!_upgradeButton.Exists())
            return;
        // Only first weapons are upgraded; the others rise with nobody's help.
        _upgradeButton.Object.IsActive = !isTop && GameConfig.Instance.GetPrimaryWeapon(weapon.id) != null;
        _upgradeButton.SetType(
            hasParts && isHeroReady ? ButtonComponent.ButtonType.Enabled : ButtonComponent.ButtonType.Disabled
        );
        Upgrades.ShowPrice(_upgradeButton, next.softPrice != 0 ? next.softPrice : next.hardPrice);
    }

    public void RenderUpdate()
    {
        bool isShown =
            _weaponRenderer.OrNull()?.UpdateRenderTexture(ref _renderTexture, _lastRotation) == true;
        if (isShown)
            _rawImage.Texture = _renderTexture;
        _rawImage.IsEnabled = isShown;
    }

    /// <summary>A pixel is a degree.</summary>
    public void Pointer(PointerEvent e, PointerPhase phase)
    {
        if (phase == PointerPhase.BeginDrag)
            _specialTransform = _weaponRenderer.OrNull()?.GetSpecialTransform();
        if (!_specialTransform.Exists())
            return;
        if (phase == PointerPhase.Drag)
            _specialTransform.LocalAngles -= new Vector3(0, AngleUtils.Normalize360(e.Delta.X), 0);
        else if (phase == PointerPhase.EndDrag)
            _lastRotation = _specialTransform.LocalAngles;
    }
}
