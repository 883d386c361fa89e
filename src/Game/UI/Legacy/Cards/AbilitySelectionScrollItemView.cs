namespace Game.UI;

/// <summary>An ability offered for a place in the loadout, or nothing for it.</summary>
public sealed class AbilitySelectionScrollItemView : LoadoutCustomizationScreenItemView
{
    public sealed class AbilitySelectionScrollItemData
    {
        /// <summary>Without an id: leave the place empty.</summary>
        public AbilityData abilityData = new();

        /// <summary>The other place has it.</summary>
        public bool alreadySelected;
    }

    [Authored]
    private Button _button = null!;

    [Authored]
    private Picture _abilityView = null!;

    [Authored]
    private Image? _alreadyUsedBack;

    [Authored]
    private Text _alreadyUsedLabel = null!;

    [Authored]
    private Image _border = null!;

    [Authored]
    private Image _selectedBackground = null!;

    [Authored]
    private Image _selectedFade = null!;

    [Authored]
    private Image _selectedBorder = null!;

    private LentPicture _preview = null!;
    private AbilityData? _data;

    public event Action<AbilityData>? onAbilitySelectionClick;

    private bool IsEmpty => _data is not { id.value: not 0 };

    public override object? Data
    {
        get => base.Data;
        set
        {
            base.Data = value;
            if (value is AbilitySelectionScrollItemData data)
                OnDataSet(data);
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        _preview = new(_abilityView);
        _button.Clicked.Add(() =>
        {
            RaiseClick();
            if (_data != null)
                onAbilitySelectionClick?.Invoke(_data);
        });
    }

    protected override void OnDestroyed() => _preview?.Release();

    private void OnDataSet(AbilitySelectionScrollItemData data)
    {
        _data = data.abilityData;
        if (_alreadyUsedBack.Exists())
            _alreadyUsedBack.IsEnabled = false;
        _alreadyUsedLabel.IsEnabled = !IsEmpty && data.alreadySelected;
        _alreadyUsedLabel.Value = TextsManager.GetText("loadout_preset_already_in_use") ?? "";
        _selectedBackground.IsEnabled = _selectedBorder.IsEnabled = true;
        _selectedFade.IsEnabled = !IsEmpty;
        Color color = data.alreadySelected
            ? UIConfig.Instance.redColor
            : UIConfig.Instance.GetRarityColorSet(_data.rarity).color;
        _border.Color = color;
        foreach (Image part in (ReadOnlySpan<Image>)[_selectedBackground, _selectedFade, _selectedBorder])
            part.Color = color with { A = part.Color.A };
        UpdateAbilityView();
    }

    private void UpdateAbilityView()
    {
        if (IsEmpty)
            _preview.Release();
        else
            _preview.ShowItem(_data!.geometryId);
    }

    protected override void OnCanvasEnabled()
    {
        base.OnCanvasEnabled();
        UpdateAbilityView();
    }

    protected override void OnCanvasDisabled() => _preview.Release();
}
