namespace Game.UI;

/// <summary>Shows an option outside a list.</summary>
public sealed class FixedOption : Component
{
    [Authored]
    private OptionsToggleScrollItemView _row = null!;

    [Authored]
    private OptionsToggleScrollItemView.ItemData _option = new();

    protected override void OnStart() => _row.Data = _option;
}
