using Game.UI2;
using Layout = Game.LocalSettings.UILayoutData;

namespace Game.UI;

/// <summary>Lets the player drag the battle controls to new positions.</summary>
public sealed class UILayoutScreenTab : LegacyViewTab
{
    [Authored]
    private Button _confirmButton = null!;

    [Authored]
    private Button _resetButton = null!;

    [Authored]
    private SceneObject _layoutRoot = null!;

    [Authored]
    private UiRect _abilitiesButton = null!;

    [Authored]
    private UiRect _contextButton = null!;

    [Authored]
    private UiRect _crounchButton = null!;

    [Authored]
    private UiRect _dashButton = null!;

    [Authored]
    private UiRect _switchWeaponButton = null!;

    [Authored]
    private UiRect _reloadButton = null!;

    [Authored]
    private UiRect _joystick = null!;

    [Authored]
    private UiRect _controllableAbilityButton = null!;

    [Authored]
    private UiRect _alternativeCarControls = null!;

    private Layout _defaultLayout;
    private Vector2 _defalutAltCarControls;

    /// <summary>The layout of the battle screen is the default.</summary>
    public override void Init()
    {
        _defaultLayout = SettingsScreenControlsSettingsTab.ToLayout(
            SettingsScreenControlsSettingsTab.ReadDefaultLayout()
        ) with
        {
            controllableAbilityButtonPosition = new(_controllableAbilityButton.AnchoredPosition, 1),
        };
        _defalutAltCarControls = _alternativeCarControls.AnchoredPosition;
        if (LocalSettings.Instance.AlternativeCarControlsPosition == Vector2.Zero)
            LocalSettings.Instance.AlternativeCarControlsPosition = _defalutAltCarControls;
    }

    public override void MandatoryInit()
    {
        _confirmButton.Clicked.Add(SaveLayout);
        _resetButton.Clicked.Add(() => LoadLayout(_defaultLayout, _defalutAltCarControls));
    }

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        // Positions that aren't stored are the default ones.
        LoadLayout(_defaultLayout, _defalutAltCarControls);
        LoadLayout(Stored, LocalSettings.Instance.AlternativeCarControlsPosition);
        _layoutRoot.IsActive = true;
        _alternativeCarControls.Object.IsActive = LocalSettings.Instance.AlternativeCarControls;
    }

    public override void Disable(bool immediately, Action? callback)
    {
        base.Disable(immediately, callback);
        _layoutRoot.IsActive = false;
    }

    /// <summary>Keeps the joystick within the screen.</summary>
    public override void UpdateTab()
    {
        float room = _layoutRoot.Get<UiRect>()!.Rect.Width;
        float width = _joystick.Rect.Width;
        if (_joystick.X + width / 2 > room / 2)
            _joystick.X = (room - width) / 2;
    }

    private Layout Stored =>
        LocalSettings.Instance.UiLayoutData is { isCustom: true } stored ? stored : _defaultLayout;

    public void LoadLayout(Layout layout, Vector2 carControls)
    {
        Place(_abilitiesButton, layout.abilitiesButton);
        Place(_contextButton, layout.contextButtonPosition);
        Place(_crounchButton, layout.crounchButtonPosition);
        Place(_dashButton, layout.dashButtonPosition);
        Place(_switchWeaponButton, layout.switchWeaponButtonPosition);
        Place(_reloadButton, layout.reloadButtonPosition);
        Place(_joystick, layout.joystickPosition);
        Place(_controllableAbilityButton, layout.controllableAbilityButtonPosition);
        _alternativeCarControls.AnchoredPosition = carControls;
    }

    /// <summary>Keeps sizes and the controls that can't be moved here.</summary>
    public void SaveLayout()
    {
        Layout layout = Stored;
        layout.isCustom = true;
        Take(_abilitiesButton, ref layout.abilitiesButton);
        Take(_contextButton, ref layout.contextButtonPosition);
        Take(_crounchButton, ref layout.crounchButtonPosition);
        Take(_dashButton, ref layout.dashButtonPosition);
        Take(_switchWeaponButton, ref layout.switchWeaponButtonPosition);
        Take(_reloadButton, ref layout.reloadButtonPosition);
        Take(_joystick, ref layout.joystickPosition);
        Take(_controllableAbilityButton, ref layout.controllableAbilityButtonPosition);
        LocalSettings.Instance.UiLayoutData = layout;
        LocalSettings.Instance.AlternativeCarControlsPosition = _alternativeCarControls.AnchoredPosition;
        UIManager.Instance.ActivateOptionsScreen(0);
    }

    /// <summary>Controls that the battle screen doesn't have have size 0 and keep the template's position.</summary>
    private static void Place(UiRect control, Vector3 place)
    {
        if (place.Z > 0)
            control.AnchoredPosition = new(place.X, place.Y);
    }

    private static void Take(UiRect control, ref Vector3 place) =>
        place = new(control.AnchoredPosition, place.Z > 0 ? place.Z : 1);
}
