/// <summary>Icon and label of a slider.</summary>
public sealed class SliderElement : Component
{
    [Authored]
    private Image _image = null!;

    [Authored]
    private Game.LocalizationText _text = null!;

    public Sprite? Image
    {
        get => _image.Sprite;
        set => _image.Sprite = value;
    }

    public string Caption
    {
        get => _text.Value;
        set => _text.Value = value;
    }
}
