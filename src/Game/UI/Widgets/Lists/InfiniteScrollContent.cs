/*
 * Lays out a scrolling list of equally sized items with a small pool of views. UpdateContent
 * advances showing, hiding and manual scrolling; then FullUpdate measures an item, fits the pool
 * and the length of the content, and lets Place bind views to the items in the viewport. SetData
 * and ResetPosition enter at FullUpdate directly. The steps share _itemSize, StretchContentValue
 * and the arrays per item, so their order matters. A looped list jumps by one copy when an item at
 * the edge of an outer copy comes into view.
 */
namespace Game.UI;

/// <summary>
/// A virtualized list: shows any number of items in a few views, which are reused while scrolling. It belongs on the
/// content of a scroll view, and its owner calls <see cref="UpdateContent()"/> each frame while it is visible.
/// </summary>
public sealed partial class InfiniteScrollContent : Component
{
    private const int Copies = 3;

    [Authored]
    private ScrollView _scrollRect = null!;

    [Authored]
    private bool _findParentCanvasOnAwake;

    /// <summary>While it is disabled, the list skips its layout.</summary>
    [Authored]
    private Canvas? _parentCanvas;

    [Authored]
    private InfiniteScrollItemView _itemViewTemplate = null!;

    // Stretches items to the width or height of the scroll view.
    [Authored]
    private bool _stretchItemsByWidth;

    [Authored]
    private bool _stretchItemsByHeight;

    /// <summary>Space before the first and after the last item.</summary>
    [Authored]
    private float _margin;

    [Authored]
    private float _padding = 10;

    [Authored]
    private InfiniteScrollSnap? _centerSnap;

    /// <summary>Centres the items if they don't fill the viewport.</summary>
    [Authored]
    private bool _stretchContentToViewport;

    /// <summary>Scrolls endlessly: the first item follows the last one.</summary>
    [Authored]
    private bool _loopedContent;

    [Authored]
    private bool _scaleAndSaturate;

    // Functions of the item's position in the viewport, from 0 to 1.
    [Authored]
    private Curve? _scaleCurve;

    [Authored]
    private Curve? _alphaCurve;

    [Authored]
    private Curve? _offsetCurve;

    [Authored]
    private int _offsetMultiplier = 1;

    private readonly List<InfiniteScrollItemView> _items = [];
    private readonly List<InfiniteScrollItemView> _freeItems = [];
    private object?[]? _data;
    private DataProperty[] _offsets = [];
    private DataProperty[] _saturates = [];
    private UiRect? _rectTransform;
    private Vector2 _itemSize;
    private bool _isScrollRectEnabled = true;
    private bool _contentPosSwitched;
    private bool _delayedForceUpdate;

    /// <summary>A view was assigned to an item. Arguments: index of the item and index of the view.</summary>
    public event Action<int, int>? onDataSet;

    /// <summary>A view was clicked. Arguments: index of the item and index of the view.</summary>
    public event Action<int, int>? onClick;

    public ScrollView ScrollRect => _scrollRect;
    public UiRect Viewport => _scrollRect.Viewport;
    public UiRect RectTransform => _rectTransform ??= Object.Get<UiRect>() ?? Object.Add<UiRect>();
    public InfiniteScrollItemView ItemViewTemplate => _itemViewTemplate;
    public float Margin => _margin;
    public float Padding => _padding;
    public InfiniteScrollSnap? Snap => _centerSnap;
    public bool ScaleAndSaturate => _scaleAndSaturate;

    /// <summary>The padding that centres the items.</summary>
    public float StretchContentValue { get; private set; }

    /// <summary>Number of items passed to <see cref="SetData"/>; a looped list stores each one three times.</summary>
    public int DataCount => DataCountAll / (_loopedContent ? Copies : 1);
    public int DataCountAll => _data?.Length ?? 0;
    public object?[]? Data => _data;
    public IReadOnlyList<InfiniteScrollItemView> Items => _items;

    public bool IsScrollRectEnabled
    {
        get => _isScrollRectEnabled;
        set
        {
            _isScrollRectEnabled = value;
            UpdateScrollRectActive();
        }
    }

    public bool IsBusy => IsShowing || IsHiding || IsManualScrolling || _items.Exists(item => item.IsBusy);

    private bool IsHorizontal => _scrollRect.Horizontal;
    private bool IsCanvasOn => !_parentCanvas.Exists() || _parentCanvas.IsEnabled;
    private float ViewLength => Along(Viewport.Rect.Size);
    private float ItemLength => Along(_itemSize);

    private float Along(Vector2 size) => IsHorizontal ? size.X : size.Y;

    protected override void OnWake()
    {
        // The canvas has to be known before the next assignment, whose setter reads it to enable
        // the scroll view.
        if (_findParentCanvasOnAwake)
            _parentCanvas = Object.GetAbove<Canvas>(true);
        IsScrollRectEnabled = true;
        ShowAppearingObject(false);
    }

    private void UpdateScrollRectActive() => _scrollRect.IsEnabled = _isScrollRectEnabled && IsCanvasOn;

    /// <param name="resetDataProperties">Resets the offsets and brightness of single items.</param>
    public void SetData(IReadOnlyList<object?>? data, bool resetDataProperties = true, bool updateSnap = true)
    {
        int stored = DataCountAll;
        if (data == null)
        {
            _data = null;
            _offsets = _saturates = [];
        }
        else
        {
            _data = _loopedContent ? [.. data, .. data, .. data] : [.. data];
            // Even if the caller keeps the properties, a change in length forces new ones, since
            // Place reads one entry per stored item.
            if (resetDataProperties || stored != data.Count || _offsets.Length != _data.Length)
                ResetDataProperties();
        }
        // With its canvas on, the list is laid out at once, with no time passing for blends.
        // Otherwise it waits for UpdateContent, which then forces the views to take their data
        // again.
        if (IsCanvasOn)
            FullUpdate(0, true, updateSnap);
        else
            _delayedForceUpdate = true;
        // Starts at the first item of the middle copy: with 5 items that is index 5 of 15, leaving
        // a whole copy on either side.
        if (_loopedContent && data is { Count: > 0 })
            ScrollTo(data.Count, true, false);
    }

    public void ResetDataProperties()
    {
        if (_data == null)
            return;
        _offsets = new DataProperty[_data.Length];
        _saturates = new DataProperty[_data.Length];
        for (int i = 0; i < _data.Length; i++)
        {
            _offsets[i] = new();
            _saturates[i] = new() { value = 1 };
        }
    }

    /// <summary>Shifts an item and all items after it.</summary>
    public void SetOffset(int dataIndex, float offset, float blendTime = 0, Curve? blendCurve = null)
    {
        // The cast turns a negative index into a huge number, so one comparison rejects both ends.
        // Without data the array is empty and the call does nothing. In a looped list the index
        // means a single copy of the item.
        if ((uint)dataIndex < _offsets.Length)
            _offsets[dataIndex].Init(offset, blendTime, blendCurve);
    }

    public void SetSaturate(int dataIndex, float saturate, float blendTime = 0, Curve? blendCurve = null)
    {
        if ((uint)dataIndex < _saturates.Length)
            _saturates[dataIndex].Init(saturate, blendTime, blendCurve);
    }

    public void ResetPosition()
    {
        RectTransform.AnchoredPosition = Vector2.Zero;
        _scrollRect.Velocity = Vector2.Zero;
        FullUpdate(0, false, true);
    }

    public Vector2 GetItemSize(int dataIndex) => _itemSize;

    /// <summary>The centre of an item, relative to the upper left corner of the content.</summary>
    public Vector2 GetItemLocalPosition(int dataIndex)
    {
        float shift = 0;
        for (int i = 0; i <= dataIndex && i < _offsets.Length; i++)
            shift += _offsets[i].value;
        return GetItemLocalPosition(dataIndex, shift);
    }

    private Vector2 GetItemLocalPosition(int dataIndex, float shift)
    {
        // With items of 100, a padding of 10 and a margin of 20, item 2 is centred at 220 + 50 +
        // 20 = 290. A snap in a viewport of 500 adds 200, so that without a margin item 0 is
        // centred at 250, the middle.
        float along =
            shift
            + dataIndex * (ItemLength + _padding)
            + ItemLength / 2
            + _margin
            + StretchContentValue / 2
            + (_centerSnap.Exists() ? (ViewLength - ItemLength) / 2 : 0);
        Vector2 view = Viewport.Rect.Size;
        return IsHorizontal ? new(along, -view.Y / 2) : new(view.X / 2, -along);
    }

    /// <summary>Called by the owner once per frame.</summary>
    public void UpdateContent()
    {
        UpdateShow();
        UpdateHide();
        UpdateManualScroll();
        // Snapping is left out while a manual scroll is running, so that the two don't compete for
        // the position.
        FullUpdate(Clock.Delta, _delayedForceUpdate, !IsManualScrolling);
        _delayedForceUpdate = false;
    }

    private void FullUpdate(float dt, bool force, bool updateSnap)
    {
        UpdateScrollRectActive();
        Vector2 view = UiRectOf(_scrollRect).Rect.Size,
            own = UiRectOf(_itemViewTemplate).Rect.Size;
        _itemSize = new(_stretchItemsByWidth ? view.X : own.X, _stretchItemsByHeight ? view.Y : own.Y);
        foreach (DataProperty offset in _offsets)
            offset.Update(dt);
        foreach (DataProperty saturate in _saturates)
            saturate.Update(dt);
        AdjustPool();
        AdjustLength();
        Place(force, true);
        foreach (InfiniteScrollItemView item in _items)
            item.UpdateView();
        // Follows Place because the snap measures how far the enabled views are from the centre.
        // It may move the content, and the curves below already use the new position.
        if (updateSnap)
            _centerSnap.OrNull()?.UpdateSnap();
        if (_scaleAndSaturate)
            ApplyCurves();
    }

    private static UiRect UiRectOf(Component component) => component.Object.Get<UiRect>()!;

    /// <summary>Creates enough views for the viewport, and two more.</summary>
    private void AdjustPool()
    {
        // A viewport of 500 and items of 120 give 5 + 2 = 7 views; the extra ones cover items cut
        // off at the edges. An item length of zero gives no views instead of dividing by zero.
        int wanted = ItemLength > 0 ? (int)MathF.Ceiling(ViewLength / ItemLength) + 2 : 0;
        while (_items.Count < wanted)
        {
            InfiniteScrollItemView item = _itemViewTemplate.Clone(Object);
            item.Object.IsActive = true;
            // Both indexes are looked up at the click, since the view may show another item by
            // then.
            item.onClick += () => onClick?.Invoke(item.DataIndex, _items.IndexOf(item));
            _items.Add(item);
        }
        while (_items.Count > wanted)
        {
            _items[^1].Object.Destroy();
            _items.RemoveAt(_items.Count - 1);
        }
        foreach (InfiniteScrollItemView item in _items)
            item.RectTransform.Size = _itemSize;
        _centerSnap.OrNull()?.SetTargets(_items);
    }

    private void AdjustLength()
    {
        if (_data == null)
            return;
        float shift = 0;
        foreach (DataProperty offset in _offsets)
            shift += offset.value;
        // No padding follows the last item, hence one is subtracted: 3 items of 100, a padding of
        // 10 and a margin of 20 take 40 - 10 + 330 = 360. In a viewport of 500, stretching adds
        // 140, and GetItemLocalPosition puts half of it, 70, before the first item.
        float length =
            (_centerSnap.Exists() ? ViewLength - ItemLength : 0)
            + 2 * _margin
            - _padding
            + _data.Length * (ItemLength + _padding);
        if (_stretchContentToViewport)
        {
            StretchContentValue = Math.Max(0, ViewLength - length);
            length += StretchContentValue;
        }
        length += shift;
        UiRect content = RectTransform;
        Vector2 at = content.AnchoredPosition;
        // With the content anchored at the upper left, its position tells how far it is scrolled,
        // which IsOutside and ApplyCurves rely on. That position is kept along the list and zeroed
        // across it.
        content.Pivot = content.AnchorMin = new(0, 1);
        content.AnchorMax = content.AnchorMin;
        Vector2 view = Viewport.Rect.Size;
        content.Size = IsHorizontal ? new(length, view.Y) : new(view.X, length);
        content.AnchoredPosition = IsHorizontal ? new(at.X, 0) : new(0, at.Y);
    }

    /// <summary>Predicts the position one frame ahead.</summary>
    private bool IsOutside(Vector2 position)
    {
        Vector2 at = RectTransform.AnchoredPosition + position + _scrollRect.Velocity * Clock.Delta;
        float along = IsHorizontal ? at.X : -at.Y;
        // An item that only touches an edge is outside: in a viewport of 500, one of 100 is
        // skipped if its centre is at -50 or 550.
        return along + ItemLength / 2 <= 0 || ViewLength <= along - ItemLength / 2;
    }

    private void Place(bool force, bool switchContent)
    {
        _freeItems.Clear();
        _freeItems.AddRange(_items);
        if (force)
            foreach (InfiniteScrollItemView item in _items)
                item.ForceUpdate = true;
        float shift = 0;
        for (int i = 0; i < DataCountAll; i++)
        {
            shift += _offsets[i].value;
            Vector2 position = GetItemLocalPosition(i, shift);
            if (IsOutside(position))
                continue;
            if (_freeItems.Count == 0)
            {
                Logger.LogError("Something wrong with calculations! Items pool size less then needed");
                continue;
            }
            InfiniteScrollItemView item = Choose(_data![i]);
            _freeItems.Remove(item);
            item.DataIndex = i;
            // Comes before Switch, so that the view has its data when OnCanvasEnabled runs.
            Bind(item, i);
            if (Vector2.Distance(item.RectTransform.AnchoredPosition, position) > 0.0001f)
            {
                item.RectTransform.AnchorMin = item.RectTransform.AnchorMax = new(0, 1);
                item.RectTransform.AnchoredPosition = position;
                // Only a view that has just moved can trigger a jump. The jump lays out the whole
                // list itself and refills _freeItems, so this pass must end here.
                if (_loopedContent && switchContent && TryToSwitchCopy(i))
                    return;
            }
            Switch(item, IsCanvasOn);
            // Items outside the viewport don't get here, so this loop leaves their brightness
            // marked until a view shows them.
            if (!_saturates[i].changed)
                continue;
            item.ScrollDrivenSaturate(_saturates[i].value);
            _saturates[i].changed = false;
        }
        // The remaining views are hidden but keep their Data, so Choose can find them if the item
        // returns.
        foreach (InfiniteScrollItemView item in _freeItems)
            Switch(item, false);
    }

    private static void Switch(InfiniteScrollItemView item, bool on)
    {
        item.CanvasEnabled = on;
        if (item.Raycaster.Exists())
            item.Raycaster.IsEnabled = on;
    }

    /// <summary>Prefers the view that already shows the item, otherwise takes an invisible one.</summary>
    private InfiniteScrollItemView Choose(object? entry) =>
        _freeItems.Find(item => ReferenceEquals(item.Data, entry))
        ?? _freeItems.Find(item =>
            !item.CanvasEnabled || item.Data == null || IsOutside(item.RectTransform.AnchoredPosition)
        )
        ?? _freeItems[0];

    /// <summary>
    /// A view that already holds the same object is left alone unless an update is forced. A null
    /// entry is assigned each time, but without raising onDataSet.
    /// </summary>
    private void Bind(InfiniteScrollItemView item, int index)
    {
        object? entry = _data![index];
        if (!item.ForceUpdate && entry != null && ReferenceEquals(item.Data, entry))
            return;
        item.Data = entry;
        item.ForceUpdate = false;
        // The view still has the brightness of the item it showed before.
        _saturates[index].changed = true;
        if (entry != null)
            onDataSet?.Invoke(index, _items.IndexOf(item));
    }

    /// <summary>
    /// At the end of a looped list, shifts the content by one copy of the items, which is invisible to the player.
    /// </summary>
    private bool TryToSwitchCopy(int index)
    {
        if (_contentPosSwitched)
        {
            _contentPosSwitched = false;
            return false;
        }
        int count = DataCount;
        // With 5 items, indexes 0 and 4 are the ends of the first copy and jump forward to 5 and
        // 9; 10 and 14 are the ends of the last one and jump back to the same two.
        int way =
            index == 0 || index == count - 1 ? 1
            : index == 2 * count || index == 3 * count - 1 ? -1
            : 0;
        if (way == 0)
            return false;
        // 5 items of 100 with a padding of 10 give 550. Scrolling forward moves the content left
        // or up, hence the opposite signs below.
        float length = count * (ItemLength + _padding) * way;
        Vector2 jump = IsHorizontal ? new(-length, 0) : new(0, length);
        RectTransform.AnchoredPosition += jump;
        // Shifted along with the content, so that a manual scroll under way keeps its remaining
        // distance.
        _manualScrollStart += jump;
        _manualScrollTarget += jump;
        // The views now stand for other indexes with the same data, so Bind reports them only if
        // forced. The second argument keeps this pass from switching again.
        Place(true, false);
        if (_scrollRect is CustomScrollRect { OnDragPointer: { } drag } view)
            view.Pointer(drag, PointerPhase.BeginDrag);
        _contentPosSwitched = true;
        return true;
    }

    private void ApplyCurves()
    {
        foreach (InfiniteScrollItemView item in _items)
        {
            if (!item.CanvasEnabled || item.Body is not { } body || ViewLength <= 0)
                continue;
            Vector2 at = RectTransform.AnchoredPosition + item.RectTransform.AnchoredPosition;
            // Runs from 0 at the start of the viewport to 1 at its end: a centre at 125 of 500
            // gives 0.25. Centres beyond an edge use the value at that edge.
            float part = Math.Clamp(IsHorizontal ? at.X : -at.Y, 0, ViewLength) / ViewLength;
            float offset = (_offsetCurve?.Evaluate(part) ?? 0) * _offsetMultiplier;
            // Moves the body and not the view, whose own position Place compares and the snap
            // measures.
            body.AnchoredPosition = IsHorizontal
                ? body.AnchoredPosition with
                {
                    X = offset,
                }
                : body.AnchoredPosition with
                {
                    Y = offset,
                };
            float scale = _scaleCurve?.Evaluate(part) ?? 1;
            body.Object.LocalScale = new(scale, scale, 1);
            if (item.CanvasGroup.Exists())
                item.CanvasGroup.Alpha = _alphaCurve?.Evaluate(part) ?? 1;
        }
    }
}
