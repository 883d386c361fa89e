namespace Game.UI2;

/// <summary>A line that shows by how much a value changes.</summary>
public sealed class StatItemLevelUp : Component
{
    [Authored]
    private Text _name = null!;

    [Authored]
    private Text _oldValue = null!;

    [Authored]
    private Text _newValue = null!;

    [Authored]
    private Image _arrow = null!;

    public void SetData(string name, float value, float next)
    {
        _name.Value = TextsManager.GetText(LocalizationConfig.Instance.GetLocalizationKey(name)) ?? name;
        _oldValue.Value = value.ToString("G7", TextsManager.Culture);
        double change = Math.Round(next - value, 2);
        _newValue.Value = Math.Abs(change).ToString("G7", TextsManager.Culture);
        _arrow.Object.LocalAngles = new(0, 0, next > value ? 0 : 180);
    }
}
