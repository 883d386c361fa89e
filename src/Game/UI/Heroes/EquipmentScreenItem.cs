/*
 * Draws one equipment item, or the empty state when there is none. SetData switches the cell on
 * through SetEnabled and then fills it, while SetEnabled(false) drops the item, the selection and
 * the click handlers, so one cell can be reused for different items.
 */
using System.Globalization;

namespace Game.UI2;

/// <summary>An equipment item in the list, in a slot or in the details.</summary>
public sealed class EquipmentScreenItem : Component
{
    [Authored]
    private Image _icon = null!;

    [Authored]
    private Image _rarity = null!;

    [Authored]
    private Text? _name;

    [Authored]
    private Text _level = null!;

    [Authored]
    private SceneObject? _selectedBorder;

    /// <summary>Shown if the hero can't wear the item.</summary>
    [Authored]
    private SceneObject? _disabledBorder;

    [Authored]
    private SceneObject? _root;

    /// <summary>Shown if there is no item.</summary>
    [Authored]
    private SceneObject? _empty;

    [Authored]
    private Button? _button;

    [Authored]
    private Color _disabledColor = new(1, 0, 0, 1);

    [Authored]
    private Color _defaultLevelColor = Color.White;

    /// <summary>
    /// Null while the cell is disabled; EquipmentScreen reads its pick from here.
    /// </summary>
    public EquipItemData? EquipItemData { get; private set; }

    public EquipmentScreenItem SetData(
        EquipItemData item,
        bool isClassRight,
        bool isLevelReached,
        bool isTypeFree,
        Action? clicked = null
    )
    {
        // Must come before the handler is added: SetEnabled clears the button's handlers, so a
        // reused cell reacts with the latest callback only.
        SetEnabled(true);
        if (clicked != null && _button.Exists())
        {
            _button.Clicked.Add(clicked);
            _button.Object.Name = $"EquipItem_{item.id.value}";
        }
        EquipItemData = item;
        Sprite? icon = item.Icon;
        _icon.IsEnabled = icon.Exists();
        _icon.Sprite = icon;
        _rarity.Color = UIConfig.Instance.GetEquipmentRarityColor(item.rarity);
        if (_name.Exists())
            _name.Value = TextsManager.GetText(item.name);
        // An item with a minimum level of 0 shows 1.
        _level.Value = Math.Max(item.minHeroLevel, 1).ToString(CultureInfo.InvariantCulture);
        // A level that is too low or a taken type changes this colour; a wrong class shows only in
        // the border below.
        _level.Color = isTypeFree && isLevelReached ? _defaultLevelColor : _disabledColor;
        UiElements.Show(_disabledBorder, !(isClassRight && isLevelReached && isTypeFree));
        return this;
    }

    /// <summary>
    /// Disabling also clears the selection, so a caller that wants a border on an empty cell calls
    /// SetSelected afterwards.
    /// </summary>
    public void SetEnabled(bool enabled)
    {
        (_root ?? Object).IsActive = enabled;
        UiElements.Show(_name, enabled);
        UiElements.Show(_empty, !enabled);
        if (!enabled)
        {
            SetSelected(false);
            EquipItemData = null;
        }
        if (!_button.Exists())
            return;
        _button.Clicked.Clear();
        _button.Object.IsActive = enabled;
    }

    public void SetSelected(bool selected) => UiElements.Show(_selectedBorder, selected);
}
