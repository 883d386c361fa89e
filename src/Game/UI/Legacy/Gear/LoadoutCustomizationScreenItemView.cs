namespace Game.UI;

/// <summary>An item to choose for a preset, unless another preset uses it.</summary>
public abstract class LoadoutCustomizationScreenItemView : InfiniteScrollItemView
{
    [Authored]
    private FadeGroup[] _focusGroups = [];

    [Authored]
    private Image? _alert;

    [Authored]
    private SceneObject? _advice;

    [Authored]
    private Button _button = null!;

    [Authored]
    private Text _alreadyUsedLabel = null!;

    [Authored]
    private Image _border = null!;

    /// <summary>Background, shadow and frame of the selected item. Tinting keeps their opacity.</summary>
    [Authored]
    private Image[] _selected = [];

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(RaiseClick);
    }

    public void SetFocusActive(bool active, bool immediately)
    {
        foreach (FadeGroup group in _focusGroups)
            if (group.Object.IsActiveInTree)
                group.SetActive(active, immediately);
    }

    public void SetAlertActive(bool active)
    {
        if (_alert.Exists())
            _alert.IsEnabled = active;
    }

    public void SetAdviceActive(bool active) => UiElements.Show(_advice, active);

    protected static string GetUsedIn(string preset) =>
        $"{TextsManager.GetText("loadout_preset_used_in")} {preset}";

    /// <param name="used">Text that says which preset uses the item; null if it is free.</param>
    protected void Mark(string? used, Color color)
    {
        _alreadyUsedLabel.IsEnabled = used != null;
        _alreadyUsedLabel.Value = used ?? "";
        _border.Color = color;
        foreach (Image image in _selected)
            image.Color = color.WithAlpha(image.Color.A);
    }
}
