/*
 * Tells its aligner when the Ignore flag really changes, and only after storing the new value,
 * because the aligner reads the flag again while it handles the event.
 */
namespace Game.UI;

/// <summary>An element of a <see cref="RectTransformAligner"/>, which can be excluded.</summary>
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
