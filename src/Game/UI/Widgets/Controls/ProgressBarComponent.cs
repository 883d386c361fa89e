/*
 * Passes a value and its maximum to the slider, then picks the background, arrow and text colour
 * for the full or the unfinished state. The images and the text are optional and skipped when
 * missing.
 */
namespace Game.UI2;

/// <summary>A progress bar with a different look when it is full.</summary>
public sealed class ProgressBarComponent : Component
{
    [Authored]
    private ShardSlider _shardSlider = null!;

    [Authored]
    private Image? _background;

    [Authored]
    private Image? _arrow;

    [Authored]
    private Text? _text;

    [Authored]
    private Sprite? _defaultBackground;

    [Authored]
    private Sprite? _fullyBackground;

    [Authored]
    private Sprite? _defaultArrow;

    [Authored]
    private Sprite? _fullyArrow;

    [Authored]
    private Color _defaultTextColor = Color.White;

    [Authored]
    private Color _fullyTextColor = Color.White;

    public void SetValue(float value, float maxValue, Material? material = null)
    {
        // The maximum goes first because setting the value formats the text with the current
        // maximum. In the other order, going from 5/10 to 12/20 would show 12/10.
        _shardSlider.maxValue = maxValue;
        _shardSlider.value = value;
        // A value above the maximum counts as full, and so does 0 of 0.
        bool isFull = value >= maxValue;
        Dress(_background, isFull ? _fullyBackground : _defaultBackground);
        Dress(_arrow, isFull ? _fullyArrow : _defaultArrow);
        if (!_text.Exists())
            return;
        _text.Color = isFull ? _fullyTextColor : _defaultTextColor;
        // Assigned even when null, so a call without a material removes the one set earlier.
        _text.Material = material;

        void Dress(Image? image, Sprite? sprite)
        {
            if (!image.Exists())
                return;
            image.Sprite = sprite;
            image.Material = material;
        }
    }
}
