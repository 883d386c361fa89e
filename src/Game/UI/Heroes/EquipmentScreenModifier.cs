/*
 * Shows one stat as an icon, a title and a coloured percentage. SetData stores the parameter and
 * value and then lets SetFormat write the number; SetFormat can be called again alone to change
 * the arrow and colour of the stored value.
 */
namespace Game.UI2;

/// <summary>A stat modifier of an equipment item, in percent.</summary>
public sealed class EquipmentScreenModifier : Component
{
    [Authored]
    private SceneObject _root = null!;

    [Authored]
    private Image _icon = null!;

    [Authored]
    private Text _title = null!;

    [Authored]
    private Text _value = null!;

    public EquipItemParameter? EquipItemParameter { get; private set; }
    public float? ValueBase { get; private set; }

    /// <summary>
    /// Hides the row until SetData fills it.
    /// </summary>
    protected override void OnWake() => Clear();

    public void Clear()
    {
        _root.IsActive = false;
        EquipItemParameter = null;
        ValueBase = null;
    }

    public EquipmentScreenModifier SetData(
        EquipItemParameter parameter,
        float value,
        EquipItemModifierType kind
    )
    {
        _root.IsActive = true;
        if (EquipConfig.Instance.GetParameterDescription(parameter) is not { } description)
        {
            Logger.LogError("[EquipmentScreenModifier] No parameter description found");
            return this;
        }
        (EquipItemParameter, ValueBase) = (parameter, value);
        _icon.Sprite = description.icon;
        _title.Value = TextsManager.GetText(description.name);
        // SetFormat reads ValueBase, so the value has to be stored before this call.
        return SetFormat(kind);
    }

    public EquipmentScreenModifier SetFormat(EquipItemModifierType kind)
    {
        // After Clear there is no value, and the text and colour stay as they are.
        if (ValueBase is not { } value)
            return this;
        // Rounds to two decimals without trailing zeros: 12.346 gives 12.35 and 12.5 stays 12.5,
        // with the culture's decimal separator. The value is a percentage already, so it isn't
        // scaled.
        string number = (Math.Round(value * 100.0) / 100).ToString("G7", TextsManager.Culture);
        _value.Color = UIConfig.Instance.GetEquipmentModifierValueColor(kind);
        if (kind == EquipItemModifierType.Unknown)
            _value.Color = Color.White;
        // Other kinds keep the previous text and change only the colour.
        _value.Value = kind switch
        {
            EquipItemModifierType.AddPercent => $"▲{number}%",
            EquipItemModifierType.DecreasePercent => $"▼{number}%",
            EquipItemModifierType.Unknown => $"{number}%",
            _ => _value.Value,
        };
        return this;
    }
}
