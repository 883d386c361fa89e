namespace Utils;

/// <summary>Flips the positions of some UI elements, based on their original positions.</summary>
public sealed class FlipElements(UiRect[] rects)
{
    private readonly (UiRect rectTransform, Vector2 initialPosition)[] _elements =
    [
        .. rects.Select(rect => (rect, rect.AnchoredPosition)),
    ];

    public void FlipAnchors(bool flip)
    {
        foreach ((UiRect rect, Vector2 position) in _elements)
            rect.AnchoredPosition = flip ? position with { X = -position.X } : position;
    }
}
