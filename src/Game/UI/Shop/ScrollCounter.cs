/*
 * Writes the new number at once and shifts it by its own height, then slides it back to its place
 * over a third of a second.
 */
namespace Game.UI2;

/// <summary>A number that rolls to its new value.</summary>
public sealed class ScrollCounter : Component
{
    private const float RollTime = 1 / 3f;

    [Authored]
    private Text _number = null!;

    /// <summary>Overrides the font size if greater than 0.</summary>
    [Authored]
    public float FontSize;

    /// <summary>
    /// Progress of the roll from 0 to 1. Starting at 1 keeps OnFrame idle until UpdateCounter is
    /// called.
    /// </summary>
    private float _way = 1;

    public void UpdateCounter(int number)
    {
        _number.Value = number.ToString();
        if (FontSize > 0)
            _number.Size = (int)FontSize;
        _way = 0;
        Place();
    }

    protected override void OnFrame()
    {
        if (_way >= 1)
            return;
        // The cap makes the last step end at exactly 0 offset.
        _way = Math.Min(_way + Clock.RealDelta / RollTime, 1);
        Place();
    }

    /// <summary>
    /// Halfway, the offset is minus half the height.
    /// </summary>
    private void Place()
    {
        UiRect rect = _number.Rect;
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = (_way - 1) * rect.Rect.Height };
    }
}
