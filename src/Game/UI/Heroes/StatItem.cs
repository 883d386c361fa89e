namespace Game.UI2;

/// <summary>A stat of a hero or weapon, and its difference to the next level.</summary>
public sealed class StatItem : AbstractStatItem
{
    [Authored]
    private Text _value = null!;

    [Authored]
    private Text? _addValue;

    [Authored]
    private UIStat _stat;

    /// <summary>Shows the direction of the change.</summary>
    [Authored]
    private Image? _arrow;

    /// <summary>Hides the item if the stat doesn't apply.</summary>
    [Authored]
    private bool _hideEmpty;

    private float _delta;
    private float _valueDelta;

    public UIStat StatType => _stat;

    /// <summary>Reads its own stat from the current and the next values.</summary>
    public void Set(Dictionary<UIStat, float> stats, Dictionary<UIStat, float>? next)
    {
        if (stats.TryGetValue(_stat, out float value))
            SetValue(value, next?.GetValueOrDefault(_stat, value) ?? value);
        else
            SetEmpty();
    }

    public void SetValue(float value, float newValue)
    {
        _valueDelta = value;
        Object.IsActive = true;
        _value.Value = FormatValue(value, false);
        if (!_addValue.Exists())
            return;
        _delta = GetDelta(value, newValue);
        ShowChange(_delta != 0);
        if (_delta == 0)
            return;
        _addValue.Value = FormatValue(_delta, true);
        bool isWorse =
            UIStatsLogic.GetStatEffect(_stat, value, newValue) == UIStatsLogic.UIStatEffect.Negative;
        _addValue.Color = isWorse ? UiKit.Red : UiKit.Green;
        if (_arrow.Exists())
            _arrow.Color = _addValue.Color;
    }

    public void SetEmpty()
    {
        Object.IsActive = !_hideEmpty;
        _value.Value = "0";
        ShowChange(false);
    }

    private void ShowChange(bool show)
    {
        UiElements.Show(_addValue, show);
        UiElements.Show(_arrow, show);
    }

    public void TryToUpdate()
    {
        if (!_addValue.Exists() || _delta == 0 && !_addValue.Object.IsActive)
            return;
        PlayAddValueAnimation(_addValue, _delta);
        PlayValueAnimation(_value, _delta, _valueDelta);
    }

    protected override void OnCounted()
    {
        _value.Value = Print(_valueDelta + _delta);
        ShowChange(false);
    }

    /// <summary>The difference between the rounded values, as displayed.</summary>
    public float GetDelta(float value, float newValue)
    {
        if (value == newValue)
            return 0;
        string format = UIConfig.Instance.GetUIStatFormat(_stat);
        int point = format.IndexOf('.'),
            places = point < 0 ? 0 : format[(point + 1)..].TakeWhile(c => c == '#').Count();
        double unit = Math.Pow(10, places);
        return (float)(Math.Round(newValue * unit) / unit - Math.Round(value * unit) / unit);
    }

    public string FormatValue(float value, bool sign)
    {
        string text = Print(value);
        if (value == 0)
            return text;
        if (!_arrow.Exists())
            return sign && value > 0 ? "+" + text : text;
        _arrow.Object.LocalAngles = new(0, 0, value < 0 ? 180 : 0);
        return text.Trim('-');
    }

    private string Print(float value)
    {
        string text = value.ToString(UIConfig.Instance.GetUIStatFormat(_stat), TextsManager.Culture);
        return text is "" or "-" ? "0" : text;
    }
}
