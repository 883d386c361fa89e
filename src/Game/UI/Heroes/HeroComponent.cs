/*
 * Shows a hero's card, upgrade state and a rendered model in _rawImage. RenderInit fills the texts
 * and then hands the renderer one character per skin; its callback uses Place to put the one at
 * _selected on the special stand. SetSelected switches between these characters without another
 * Init, and Pointer feeds drags into _rotation. Place reads both _selected and _rotation, so
 * changes made before the callback runs are included.
 */
using Game.UI;

namespace Game.UI2;

/// <summary>A hero model that the player can rotate, with description and upgrade price.</summary>
public sealed class HeroComponent : Component, IPointerTarget
{
    [Authored]
    private Text? _description;

    [Authored]
    private HeroCardMini _heroCard = null!;

    [Authored]
    private ProgressBarComponent? _progressBar;

    [Authored]
    private ButtonComponent? _upgradeButton;

    /// <summary>Replaces the upgrade button at the maximum level.</summary>
    [Authored]
    private SceneObject? _topLevel;

    [Authored]
    private Picture _rawImage = null!;

    [Authored]
    private int _maxLevel = 20;

    /// <summary>Index of the renderer's special stand.</summary>
    [Authored]
    private int _specialRootIndex = 1;

    [Authored]
    private float _fovOverride = 16;

    private CharacterRenderer? _characterRenderer;
    private Camera? _renderCamera;
    private RenderTexture? _renderTexture;
    /// <summary>
    /// Kept between RenderInit calls, so passing false for resetRotation carries the angles over to
    /// the next hero.
    /// </summary>
    private readonly DragRotation _rotation = new();
    private int _selected;

    /// <summary>
    /// Looked up on each access through ActiveButton, and null if any step on the way is missing.
    /// </summary>
    public Button? UpgradeButton => _upgradeButton.OrNull()?.ActiveButton.OrNull()?.GetBelow<Button>(true);

    public PointerPhase Phases => PointerPhase.BeginDrag | PointerPhase.Drag | PointerPhase.EndDrag;

    /// <param name="skins">Skins to preview; null for the selected one.</param>
    /// <param name="selected">Index of the skin.</param>
    /// <param name="hat">Previews another hat.</param>
    public void RenderInit(
        HeroData hero,
        IReadOnlyList<HeroSkinId>? skins = null,
        int selected = 0,
        VanityItemId? hat = null,
        bool resetRotation = true
    )
    {
        // Set before Init because Place reads it in the callback.
        _selected = selected;
        ShowUpgrade(hero);
        if (_description.Exists())
            _description.Value = TextsManager.GetText(hero.description);
        _heroCard.SetHeroData(hero, null, true);
        if (resetRotation)
            _rotation.Reset();
        _characterRenderer = UIManager.Instance.CharacterRenderer3;
        // Without a renderer the texts, the price and the card are still updated, but no model is
        // set up.
        if (!_characterRenderer.Exists())
            return;
        CharacterRenderer stage = _characterRenderer;
        _renderCamera = stage.Object.GetBelow<Camera>(true);
        stage.ToggleEnvironmentProps(false);
        Rect size = _rawImage.Rect.Rect;
        // An empty list counts like null. The selected index refers to this list, so with the
        // single fallback skin only 0 fits.
        skins = skins is { Count: > 0 } ? skins : [Account.Instance.GetSelectedHeroSkin(hero.id)];
        stage.Init(
            () =>
            {
                Place();
                RenderUpdate();
            },
            EAssetGroup.IntermediateMenuUiCharacterRenderers,
            (int)size.Width,
            (int)size.Height,
            [.. skins.Select(skin => Describe(hero, skin, hat))]
        );
        // Called here as well as in the callback, so connecting the image doesn't depend on when
        // the callback runs.
        RenderUpdate();
    }

    private void ShowUpgrade(HeroData hero)
    {
        Account account = Account.Instance;
        int level = account.GetHeroLevel(hero.id),
            shards = account.GetHeroShards(hero.id);
        HeroData.UpgradeData next = Upgrades.Next(hero, level);
        // With a maximum of 20 and 50 shards required, a level 19 hero with 50 shards enables the
        // button and one with 49 disables it; at level 20 the button gives way to _topLevel. Soft
        // currency isn't part of this test and is only passed on as the price.
        bool canRise = level < _maxLevel && shards >= next.requiredShards;
        if (_progressBar.Exists())
        {
            _progressBar.SetValue(shards, next.requiredShards);
            _progressBar.Object.IsActive = level < _maxLevel;
        }
        UiElements.Show(_topLevel, level >= _maxLevel);
        if (!_upgradeButton.Exists())
            return;
        _upgradeButton.Object.IsActive = level < _maxLevel;
        _upgradeButton.SetText(level < 1 ? "hero_hire" : "hero_upgrade");
        _upgradeButton.SetType(
            canRise ? ButtonComponent.ButtonType.Enabled : ButtonComponent.ButtonType.Disabled
        );
        Upgrades.ShowPrice(_upgradeButton, next.requiredSoftCurrency, level < _maxLevel);
    }

    /// <summary>
    /// Within one RenderInit call only the skin differs between the characters; weapons, abilities
    /// and hat are the same. A null hat means the one the account has for this hero.
    /// </summary>
    private static CharacterRenderer.Character Describe(HeroData hero, HeroSkinId skin, VanityItemId? hat)
    {
        Account account = Account.Instance;
        return new()
        {
            heroId = hero.id,
            heroSkinId = skin,
            primaryWeaponId = hero.firstWeapon,
            primaryWeaponSkinId = account.GetSelectedWeaponSkin(hero.firstWeapon),
            secondaryWeaponId = hero.secondWeapon,
            secondaryWeaponSkinId = account.GetSelectedWeaponSkin(hero.secondWeapon),
            firstAbilityId = hero.firstAbility,
            secondAbilityId = hero.secondAbility,
            hatSkinId = hat ?? account.GetHeroVanity_Hat(hero.id),
        };
    }

    /// <summary>
    /// Before the renderer is initialised only the index is stored, and the callback of Init places
    /// that character later.
    /// </summary>
    public void SetSelected(int index)
    {
        _selected = index;
        if (_characterRenderer is { IsInitialized: true })
            Place();
    }

    /// <summary>
    /// Callers make sure that _characterRenderer is set. If the rotation has no angles, the default
    /// value is used.
    /// </summary>
    private void Place()
    {
        _characterRenderer!.PlaceCharacters([_selected], _specialRootIndex, _rotation.Angles ?? default);
        _characterRenderer.StartAnimation();
    }

    public void RenderUpdate()
    {
        if (!_characterRenderer.Exists())
            return;
        // Passed by ref so that the renderer can replace the texture while this component keeps
        // hold of the current one.
        _characterRenderer.UpdateRenderTexture(_rawImage, ref _renderTexture);
        if (_renderCamera.Exists())
            _renderCamera.Fov = _fovOverride;
    }

    /// <summary>
    /// The transform is fetched through a delegate, so it belongs to the character selected when
    /// the delegate runs, and it is null without a renderer.
    /// </summary>
    public void Pointer(PointerEvent e, PointerPhase phase) =>
        _rotation.Handle(e, phase, () => _characterRenderer.OrNull()?.GetSpecialTransform(_selected));
}
