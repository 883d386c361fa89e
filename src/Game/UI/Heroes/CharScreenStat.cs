namespace Game.UI2;

/// <summary>A stat of a hero and its value at the next level.</summary>
public sealed class CharScreenStat : Component
{
    [Authored]
    private Image _statIcon = null!;

    [Authored]
    private Text _statName = null!;

    [Authored]
    private Text _statValue = null!;

    [Authored]
    private Image _nextIcon = null!;

    [Authored]
    private Text _nextValue = null!;

    public void SetData(Sprite? icon, string name, string value, string? next)
    {
        _statIcon.Sprite = icon;
        _statName.Value = name;
        _statValue.Value = value;
        UiElements.Show(_nextIcon, next != null);
        _nextValue.Value = next ?? "";
    }
}
