namespace Utils;

/// <summary>Mirrors the places of a few elements, always from where they stood at first.</summary>
public sealed class FlipElements(UiRect[] rects)
{
    private readonly (UiRect rectTransform, Vector2 initialPosition)[] _elements =
    [
        .. rects.Select(rect => (rect, rect.AnchoredPosition)),
    ];

    public void FlipAnchors(bool flip)
    {
        foreach (var (rect, position) in _elements)
            rect.AnchoredPosition = flip ? position with { X = -position.X } : position;
    }
}
