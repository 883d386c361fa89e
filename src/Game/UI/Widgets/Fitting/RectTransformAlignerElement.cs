namespace Game.UI;

/// <summary>Takes part in an aligned row or column, unless it is to be left out.</summary>
public sealed class RectTransformAlignerElement : Component
{
    [Authored]
    private bool _ignore;

    public event Action<RectTransformAlignerElement>? onChange;

    public UiRect RectTransform => Object.Get<UiRect>()!;

    public bool Ignore
    {
        get => _ignore;
        set
        {
            if (_ignore == value)
                return;
            _ignore = value;
            onChange?.Invoke(this);
        }
    }
}
