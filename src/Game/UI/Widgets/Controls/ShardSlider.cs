namespace Game.UI2;

/// <summary>A progress bar that displays its value as text and changes colour when it is full.</summary>
public class ShardSlider : Slider
{
    /// <param name="from">Old fill amount.</param>
    /// <param name="to">New fill amount.</param>
    /// <param name="action">Callback for the end of the animation.</param>
    /// <param name="refill">Starts the animation at 0.</param>
    public delegate void SliderChange(float from, float to, Action? action, bool refill);

    /// <summary>Animates changes made with <see cref="SetValueWithAnim"/>.</summary>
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

    /// <summary>{0} is the value, {1} the maximum.</summary>
    [Authored]
    private string _textFormat = "{0}/{1}";

    // Dragging the handle changes the value as well.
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

    /// <summary>Sets the value without changing the colour.</summary>
    public float valueForText
    {
        set
        {
            Value = value;
            if (_valueText.Exists())
                _valueText.Value = string.Format(TextsManager.Culture, _textFormat, value, Max);
        }
    }

    public float maxValue
    {
        get => Max;
        set
        {
            Max = value;
            if (_maxValueText.Exists())
                _maxValueText.Value = value.ToString(TextsManager.Culture);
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
                _minValueText.Value = value.ToString(TextsManager.Culture);
        }
    }

    public void SetValueWithAnim(float newValue, Action? action = null, bool refill = false)
    {
        float old = value;
        value = newValue;
        // The callback must run even if nobody animates the change.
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
