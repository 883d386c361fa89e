using Game.UI;

namespace Game.UI2;

/// <summary>A weapon model that the player can rotate, with its upgrade price.</summary>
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

    /// <summary>The hero must be upgraded first.</summary>
    [Authored]
    private SceneObject? _notification;

    [Authored]
    private Picture _rawImage = null!;

    private WeaponSkinsRenderer? _weaponRenderer;
    private RenderTexture? _renderTexture;
    private readonly DragRotation _rotation = new();

    public Button? UpgradeButton => _upgradeButton.OrNull()?.ActiveButton.OrNull()?.GetBelow<Button>(true);

    public PointerPhase Phases => PointerPhase.BeginDrag | PointerPhase.Drag | PointerPhase.EndDrag;

    /// <param name="skin">Previews this skin instead of the selected one.</param>
    public void RenderInit(
        HeroData hero,
        WeaponData weapon,
        WeaponSkinId? skin = null,
        bool keepRotation = false
    )
    {
        ShowUpgrade(hero, weapon);
        _weaponCard.SetData(hero, weapon);
        UiElements.Write(_name, Upgrades.Name(weapon));
        UiElements.Write(_description, TextsManager.GetText(weapon.description));
        if (GameDataConfig.Instance.GetWeaponGeometry(weapon.geometryId) == null)
        {
            Logger.LogError($"[WeaponSkinsRenderer] Weapon {weapon.id.value} missing geometry or an asset");
            return;
        }
        if (!keepRotation)
            _rotation.Reset();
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
        UiElements.Write(_weaponPartsCount, points);
        if (_progressBar.Exists())
        {
            _progressBar.SetValue(points, next.requiredShards);
            _progressBar.Object.IsActive = next.requiredShards > 0 && !(hasParts && !isHeroReady);
        }
        UiElements.Show(_notification, hasParts && !isHeroReady && !isTop);
        if (!_upgradeButton.Exists())
            return;
        // Only primary weapons can be upgraded; the level of the others rises automatically.
        _upgradeButton.Object.IsActive = !isTop && GameConfig.Instance.GetPrimaryWeapon(weapon.id) != null;
        _upgradeButton.SetType(
            hasParts && isHeroReady ? ButtonComponent.ButtonType.Enabled : ButtonComponent.ButtonType.Disabled
        );
        Upgrades.ShowPrice(_upgradeButton, next.softPrice != 0 ? next.softPrice : next.hardPrice);
    }

    public void RenderUpdate()
    {
        bool isShown =
            _weaponRenderer.OrNull()?.UpdateRenderTexture(ref _renderTexture, _rotation.Angles) == true;
        if (isShown)
            _rawImage.Texture = _renderTexture;
        _rawImage.IsEnabled = isShown;
    }

    public void Pointer(PointerEvent e, PointerPhase phase) =>
        _rotation.Handle(e, phase, () => _weaponRenderer.OrNull()?.GetSpecialTransform());
}
