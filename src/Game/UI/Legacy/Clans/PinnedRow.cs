namespace Game.UI;

/// <summary>The player's own row, pinned to the edge of a vertical list while it is scrolled out of view.</summary>
public sealed class PinnedRow : Component
{
    [Authored]
    private InfiniteScrollContent _list = null!;

    [Authored]
    private InfiniteScrollItemView _view = null!;

    private int _index = -1;

    public bool IsShown => _view.CanvasEnabled;

    /// <param name="index">Index in the list, or −1 if it isn't listed.</param>
    public void SetData(object? record, int index)
    {
        _index = index;
        if (index >= 0)
            _view.Data = record;
        Place();
    }

    public void Place()
    {
        if (_index < 0)
        {
            _view.CanvasEnabled = false;
            return;
        }
        float half = _list.GetItemSize(_index).Y / 2,
            length = _list.Viewport.Rect.Height,
            at = -(_list.RectTransform.AnchoredPosition + _list.GetItemLocalPosition(_index)).Y,
            seen = Math.Clamp(at, half, Math.Max(half, length - half));
        _view.CanvasEnabled = Math.Abs(seen - at) > 0.5f;
        _view.RectTransform.AnchoredPosition = new(_view.RectTransform.X, -seen);
    }
}
