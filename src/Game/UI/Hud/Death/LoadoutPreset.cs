/*
 * Draws one preset card from a PresetInfo: two weapons, one or two abilities and a rendered hero
 * portrait. Init stores the info, sets the caption and hooks up the button, but leaves the
 * pictures alone; they change when UpdateInfo runs. SetActive recolours the card and then calls
 * UpdateInfo itself with the last lock state. A click arrives in OnClicked, which passes it on
 * through onClick unless that lock state blocks it.
 */
namespace Game.UI;

/// <summary>Shows a preset's hero, weapons and abilities with their skins.</summary>
public sealed class LoadoutPreset : Component
{
    public readonly record struct PresetInfo(
        WeaponId primaryWeaponId,
        WeaponId secondaryWeaponId,
        AbilityId firstAbilityId,
        AbilityId secondAbilityId,
        HeroId heroId
    );

    [Authored]
    private UiRect _rectTransform = null!;

    [Authored]
    private Text _captionLabel = null!;

    [Authored]
    private Image _captionBackground = null!;

    [Authored]
    private Image _borderImage = null!;

    [Authored]
    private Text? _battlePointCostLabel;

    [Authored]
    private Picture _primaryWeaponIcon = null!;

    [Authored]
    private Picture _secondaryWeaponIcon = null!;

    [Authored]
    private Picture _firstAbilityIcon = null!;

    [Authored]
    private Picture _secondAbilityIcon = null!;

    [Authored]
    private Picture _singleAbilityIcon = null!;

    [Authored]
    private SceneObject _firstAbilityObject = null!;

    [Authored]
    private SceneObject _secondAbilityObject = null!;

    [Authored]
    private SceneObject _singleAbilityObject = null!;

    [Authored]
    private Picture _heroIcon = null!;

    [Authored]
    private Button _button = null!;

    [Authored]
    private Color _enableColor = Color.White;

    [Authored]
    private Color _disableColor = Color.White;

    [Authored]
    private SceneObject? _lockedObject;

    [Authored]
    private Text? _lockedLabel;

    private CharacterRenderer? _characterRenderer;
    private PresetInfo _info;
    private bool _locked;

    public event Action? onClick;

    public UiRect RectTransform => _rectTransform;
    /// <summary>
    /// Looks the renderer up again through UIManager once the cached one no longer exists. The
    /// result can still be null, which is why UpdateHero goes through OrNull.
    /// </summary>
    public CharacterRenderer? CharacterRenderer =>
        _characterRenderer.Exists()
            ? _characterRenderer
            : _characterRenderer = UIManager.Instance.CharacterRenderer2;

    public HeroId GetHeroId() => _info.heroId;

    public PresetInfo GetInfo() => _info;

    /// <summary>
    /// Takes the ids from the account at this moment. If the preset is edited later, call Init
    /// again and then UpdateInfo to show the change.
    /// </summary>
    public void Init(int index, bool isLoadoutScreen)
    {
        Account account = Account.Instance;
        _captionLabel.Object.IsActive = !isLoadoutScreen;
        Init(
            index,
            new PresetInfo(
                account.GetPresetPrimaryWeapon(index),
                account.GetPresetSecondaryWeapon(index),
                account.GetPresetFirstAbility(index),
                account.GetPresetSecondAbility(index),
                account.GetPresetHero(index)
            )
        );
    }

    public void Init(int index, PresetInfo info)
    {
        // Clearing first keeps a second Init from registering OnClicked twice, which would raise
        // onClick twice per click. Subscribers of onClick itself are not removed here.
        _button.Clicked.Clear();
        _button.Clicked.Add(OnClicked);
        // The index becomes part of the text key: 2 gives "loadout_preset_2".
        _captionLabel.Value = TextsManager.GetText("loadout_preset_" + index);
        _info = info;
    }

    /// <summary>Redraws everything.</summary>
    public void UpdateInfo(bool locked)
    {
        _locked = locked;
        // Both objects are optional, and if either is missing neither is touched. The lock still
        // blocks clicks then, because that depends on _locked.
        if (_lockedObject.Exists() && _lockedLabel.Exists())
        {
            _lockedObject.IsActive = locked;
            _lockedLabel.Value = TextsManager.GetTextFormat(
                "gamescreen_locked_preset",
                PlayerProgressionConfig.Instance.MinLevelForLoadout,
                UIConfig.Instance.GoldColorHex
            );
        }
        UpdateWeapon(_primaryWeaponIcon, _info.primaryWeaponId);
        UpdateWeapon(_secondaryWeaponIcon, _info.secondaryWeaponId);
        HeroData? hero = GameDataConfig.Instance.GetHero(_info.heroId);
        // Without a hero this is false, so together with the null check below all three ability
        // objects are switched off.
        bool isSingle = hero?.abilityType == HeroData.AbilityType.SingleAbility;
        _firstAbilityObject.IsActive = _secondAbilityObject.IsActive = hero != null && !isSingle;
        _singleAbilityObject.IsActive = isSingle;
        // A hero with a single ability uses the first ability id in a separate icon; the second id
        // is ignored.
        if (isSingle)
            UpdateAbility(_singleAbilityIcon, _info.firstAbilityId);
        else if (hero != null)
        {
            UpdateAbility(_firstAbilityIcon, _info.firstAbilityId);
            UpdateAbility(_secondAbilityIcon, _info.secondAbilityId);
        }
        UpdateHero(hero);
    }

    /// <summary>
    /// An unknown weapon id yields a null geometry, which makes Draw hide the icon.
    /// </summary>
    private static void UpdateWeapon(Picture icon, WeaponId id) =>
        Draw(
            icon,
            GameDataConfig.Instance.GetWeapon(id)?.geometryId,
            Account.Instance.GetSelectedWeaponSkin(id)
        );

    private static void UpdateAbility(Picture icon, AbilityId id) =>
        Draw(icon, AbilitiesConfig.Instance.GetAbility(id)?.geometryId, default);

    private static void Draw(Picture icon, WeaponGeometryId? geometry, WeaponSkinId skin)
    {
        // Hides the icon when there is no model, so a picture from an earlier preset doesn't stay
        // visible.
        icon.Object.IsActive = geometry != null;
        if (geometry is { } model)
            ModelThumbnail.ReplaceItem(icon, model, skin);
    }

    private void UpdateHero(HeroData? hero)
    {
        _heroIcon.Object.IsActive = hero != null;
        if (hero == null)
        {
            if (_battlePointCostLabel.Exists())
                _battlePointCostLabel.Value = "";
            return;
        }
        // Gives the previous portrait back before requesting the next one, since each redraw with
        // a hero asks for a texture again. A texture that isn't a RenderTexture is passed as null.
        CharacterRenderer.OrNull()?.ReleaseTexture(_heroIcon.Texture as RenderTexture);
        Vector2 size = _heroIcon.Rect.Rect.Size;
        // The size is cut to whole pixels, so 127.9 becomes 127. Without a renderer the texture is
        // set to null.
        _heroIcon.Texture = CharacterRenderer
            .OrNull()
            ?.GetCharacterRenderTexture(
                Account.Instance.GetSelectedHeroSkin(hero.id),
                (int)size.X,
                (int)size.Y,
                CharacterRenderer.CameraType.Portrait,
                true
            );
    }

    /// <summary>Highlights the preset or removes the highlight.</summary>
    public void SetActive(bool flag, bool immediately = false)
    {
        // An active card has a black caption on the enable colour; an inactive one has the disable
        // colour on black.
        Color black = new(0, 0, 0);
        _captionLabel.Color = flag ? black : _disableColor;
        _borderImage.Color = flag ? _enableColor : _disableColor;
        _captionBackground.Color = flag ? _enableColor : black;
        // Passes the stored state so that highlighting doesn't change the lock. It is false until
        // UpdateInfo has been called with another value.
        UpdateInfo(_locked);
    }

    public void OnClicked()
    {
        if (!_locked)
            onClick?.Invoke();
    }
}
