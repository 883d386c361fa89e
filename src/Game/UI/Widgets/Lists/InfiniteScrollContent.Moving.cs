/*
 * Runs three timed movements of the list, each started by a public method and advanced by its own
 * Update method: automatic scrolling, showing and hiding. Show and Hide let Begin collect the
 * visible items and scale their delays to the requested time. UpdateShow then walks through these
 * items forwards and UpdateHide backwards, giving each a new offset and a fade. All three share
 * _timer, and they keep the player from scrolling until they are done.
 */
namespace Game.UI;

// Animations that show and hide the items one by one, and automatic scrolling.
public sealed partial class InfiniteScrollContent
{
    // The first curve maps an item's position in the list to its start time, the second one animates the item.
    [Authored]
    private Curve? _showMovementTimeCurve;

    [Authored]
    private Curve? _showMovementCurve;

    [Authored]
    private Curve? _hideMovementTimeCurve;

    [Authored]
    private Curve? _hideMovementCurve;

    [Authored]
    private float _manualScrollTime = 0.3f;

    [Authored]
    private Curve? _manualScrollMovementCurve;

    /// <summary>Active while the list is shown.</summary>
    [Authored]
    private SceneObject? _appearingObject;

    [Authored]
    private AudioClipPlayer? _itemAppearingAudioPlayer;

    /// <summary>
    /// Data indices of the items taking part, in ascending order. Begin fills it, and _currentItem
    /// is a position in this list, not a data index.
    /// </summary>
    private readonly List<int> _movingItems = [];
    private int _currentItem;
    /// <summary>
    /// Converts the delays read from the curve into seconds.
    /// </summary>
    private float _timeMult;
    /// <summary>
    /// Counts up during automatic scrolling, but down to the next item while showing or hiding.
    /// </summary>
    private float _timer;
    private bool _enableScroll;
    private Vector2 _manualScrollStart;
    private Vector2 _manualScrollTarget;

    public event Action? onManualScrollingEnd;

    public bool IsShowing { get; private set; }
    public bool IsHiding { get; private set; }
    public bool IsManualScrolling { get; private set; }

    private void ShowAppearingObject(bool show)
    {
        if (_appearingObject.Exists())
            _appearingObject.IsActive = show;
    }

    /// <summary>Scrolls so that the item comes first.</summary>
    /// <param name="enableScroll">Lets the player scroll again afterwards.</param>
    public void ScrollTo(int dataIndex, bool immediately = false, bool enableScroll = true) =>
        ScrollTo(GetRestingPosition(0) - GetRestingPosition(dataIndex), immediately, enableScroll);

    /// <summary>The item's position after all offset animations have finished.</summary>
    private Vector2 GetRestingPosition(int dataIndex) =>
        GetItemLocalPosition(dataIndex, _offsets.Take(dataIndex + 1).Sum(offset => offset.Target));

    /// <summary>
    /// Content 1000 high in a viewport of 400 scrolls to Y = 600. Content that fits stays at 0.
    /// </summary>
    public void ScrollToBottom(bool immediatly = false) =>
        ScrollTo(
            RectTransform.AnchoredPosition with
            {
                Y = Math.Max(0, RectTransform.Rect.Height - Viewport.Rect.Height),
            },
            immediatly,
            true
        );

    private void ScrollTo(Vector2 target, bool immediately, bool enableScroll)
    {
        (_manualScrollStart, _manualScrollTarget) = (RectTransform.AnchoredPosition, target);
        // An immediate jump doesn't raise onManualScrollingEnd and leaves the player's scrolling
        // as it is.
        if (immediately)
        {
            RectTransform.AnchoredPosition = target;
            return;
        }
        IsScrollRectEnabled = false;
        IsManualScrolling = true;
        _enableScroll = enableScroll;
        _timer = 0;
    }

    private void UpdateManualScroll()
    {
        if (!IsManualScrolling)
            return;
        _timer = Math.Min(_timer + Clock.Delta, _manualScrollTime);
        // With a scroll time of 0 the first update goes straight to the target.
        float part = _manualScrollTime > 0 ? _timer / _manualScrollTime : 1;
        RectTransform.AnchoredPosition = Vector2.Lerp(
            _manualScrollStart,
            _manualScrollTarget,
            Math.Clamp(_manualScrollMovementCurve?.Evaluate(part) ?? part, 0, 1)
        );
        if (_timer < _manualScrollTime)
            return;
        // Cleared before the event, so handlers already see the scrolling as finished.
        IsManualScrolling = false;
        onManualScrollingEnd?.Invoke();
        if (_enableScroll)
            IsScrollRectEnabled = true;
    }

    /// <summary>Shows the items one by one.</summary>
    /// <param name="time">Seconds until the last item is in place.</param>
    public void Show(float time)
    {
        IsScrollRectEnabled = false;
        ResetDataProperties();
        FullUpdate(0, true, true);
        // Showing and hiding use the same counters, so only one of them can run.
        (IsShowing, IsHiding) = (true, false);
        Begin(time, _showMovementTimeCurve);
        foreach (InfiniteScrollItemView item in _items)
        {
            if (!item.CanvasEnabled)
                continue;
            // Each visible item starts transparent and displaced beyond the view's length, and
            // UpdateShow brings it back to offset 0.
            item.FadeOut(0);
            SetOffset(item.DataIndex, ViewLength + ItemLength / 2);
        }
        _currentItem = 0;
        FullUpdate(0, true, true);
    }

    /// <summary>Hides the items one by one, starting with the last.</summary>
    public void Hide(float time)
    {
        IsScrollRectEnabled = false;
        FullUpdate(0, false, true);
        (IsShowing, IsHiding) = (false, true);
        Begin(time, _hideMovementTimeCurve);
        // This must follow Begin, which fills the list. If no item is visible it is -1, and
        // UpdateHide finishes on its first call.
        _currentItem = _movingItems.Count - 1;
    }

    private void Begin(float time, Curve? delays)
    {
        _timer = 0;
        _movingItems.Clear();
        foreach (InfiniteScrollItemView item in _items)
            if (item.CanvasEnabled)
                _movingItems.Add(item.DataIndex);
        // Puts the items in data order, whatever the order of their views.
        _movingItems.Sort();
        float sum = 0;
        for (int i = 0; i < _movingItems.Count; i++)
            sum += Delay(delays, i);
        // Makes the delays add up to the requested time. Four items without a curve have delays of
        // 0.25 with a sum of 1, so a time of 2 gives a factor of 2 and 0.5 seconds for each item.
        // A sum of 0 falls back to 1 to avoid the division.
        _timeMult = sum > 0 ? time / sum : 1;
    }

    /// <summary>
    /// The curve is read at 0, 0.25, 0.5 and 0.75 for four items, so its end at 1 is not used. The
    /// list must not be empty here.
    /// </summary>
    private float Delay(Curve? delays, int item) =>
        delays?.Evaluate((float)item / _movingItems.Count) ?? 1f / _movingItems.Count;

    private void UpdateShow()
    {
        if (!IsShowing)
            return;
        ShowAppearingObject(true);
        // Waits until the previous item's time is over. At most one item starts per call.
        if (_timer > 0)
        {
            _timer -= Clock.Delta;
            return;
        }
        // Reached only after the last item's delay has run out, so its movement has had its full
        // time.
        if (_currentItem >= _movingItems.Count)
        {
            IsShowing = false;
            IsScrollRectEnabled = true;
            // Fades in all views, including those that were not visible when Show began.
            foreach (InfiniteScrollItemView item in _items)
                item.FadeIn(0);
            return;
        }
        int entry = _movingItems[_currentItem];
        // The same number is the item's animation time and the wait before the next one, so the
        // items move one after another.
        _timer = Delay(_showMovementTimeCurve, _currentItem) * _timeMult;
        SetOffset(entry, 0, _timer, _showMovementCurve);
        foreach (InfiniteScrollItemView item in _items)
            if (item.DataIndex == entry)
                item.FadeIn(_timer);
        _currentItem++;
        _itemAppearingAudioPlayer.OrNull()?.Play();
    }

    private void UpdateHide()
    {
        if (!IsHiding)
            return;
        _timer -= Clock.Delta;
        // A loop, so that items with a delay of 0 start in the same call instead of costing a
        // frame each.
        while (_timer <= 0)
        {
            // The position drops below 0 once the first item of the list has been started, and
            // this runs after its delay.
            if (_currentItem < 0)
            {
                IsHiding = false;
                IsScrollRectEnabled = true;
                ShowAppearingObject(false);
                return;
            }
            int entry = _movingItems[_currentItem];
            _timer = Delay(_hideMovementTimeCurve, _currentItem) * _timeMult;
            // One view length plus one item length moves the item further out than the starting
            // offset used by Show.
            SetOffset(entry, ViewLength + ItemLength, _timer, _hideMovementCurve);
            foreach (InfiniteScrollItemView item in _items)
                if (item.DataIndex == entry)
                    item.FadeOut(_timer);
            _currentItem--;
        }
    }
}
