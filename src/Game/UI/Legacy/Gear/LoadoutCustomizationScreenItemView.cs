namespace Game.UI;

/// <summary>Something to put into a set, unless another set has it.</summary>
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

    /// <summary>Ground, shade and frame of the chosen one; each keeps its opacity.</summary>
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

    public void SetAdviceActive(bool active) => UI2.Part.Show(_advice, active);

    protected static string GetUsedIn(string preset) =>
        $"{ViewTools.Text("loadout_preset_used_in")} {preset}";

    /// <param name="used">Says where it is in use; none if it is free.</param>
    protected void Mark(string? used, Color color)
    {
        _alreadyUsedLabel.IsEnabled = used != null;
        _alreadyUsedLabel.Value = used ?? "";
        _border.Color = color;
        foreach (Image image in _selected)
            image.Color = color.WithAlpha(image.Color.A);
    }
}
