using System.Globalization;

namespace Game.UI2;

/// <summary>A slider or bar that writes its numbers and changes colour when it is full.</summary>
public class ShardSlider : Slider
{
    /// <param name="from">The part that was full.</param>
    /// <param name="to">The part that is full now.</param>
    /// <param name="action">To be run when the change has been shown.</param>
    /// <param name="refill">Fills from nothing.</param>
    public delegate void SliderChange(float from, float to, Action? action, bool refill);

    /// <summary>Shows changes made with <see cref="SetValueWithAnim"/>.</summary>
    public event SliderChange? OnSliderChangeAction;

    [Authored]
    private Image? _fillImage;

    [Authored]
    private Color _finishedColor = Color.White;

    [Authored]
    private Color _regularColor = Color.White;

    [Authored]
    private Text? _maxValueText;

    [Authored]
    private Text? _minValueText;

    [Authored]
    private Text? _valueText;

    /// <summary>{0} is the value, {1} the most.</summary>
    [Authored]
    private string _textFormat = "{0}/{1}";

    // The handle moves it too.
    protected override void OnWake()
    {
        base.OnWake();
        if (IsInteractable)
            Changed.Add(now => valueForText = now);
    }

    public float value
    {
        get => Value;
        set
        {
            valueForText = value;
            UpdateColor();
        }
    }

    /// <summary>Keeps the colour.</summary>
    public float valueForText
    {
        set
        {
            Value = value;
            if (_valueText.Exists())
                _valueText.Value = string.Format(CultureInfo.CurrentCulture, _textFormat, value, Max);
        }
    }

    public float maxValue
    {
        get => Max;
        set
        {
            Max = value;
            if (_maxValueText.Exists())
                _maxValueText.Value = value.ToString(CultureInfo.InvariantCulture);
            UpdateColor();
        }
    }

    public float minValue
    {
        get => Min;
        set
        {
            Min = value;
            if (_minValueText.Exists())
                _minValueText.Value = value.ToString(CultureInfo.InvariantCulture);
        }
    }

    public void SetValueWithAnim(float newValue, Action? action = null, bool refill = false)
    {
        float old = value;
        value = newValue;
        // What comes next must not depend on somebody showing the change.
        if (OnSliderChangeAction != null)
            OnSliderChangeAction(Part(old), Part(newValue), action, refill);
        else
            action?.Invoke();

        float Part(float of) => Max > 0 ? of / Max : 0;
    }

    private void UpdateColor()
    {
        if (_fillImage.Exists())
            _fillImage.Color = value >= Max ? _finishedColor : _regularColor;
    }
}
