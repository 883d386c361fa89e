/*
 * Connects arrows, dots and a timer to a scrolling list. Arrows and timer only ask the content to
 * scroll; the current index changes in Select, which the snap event or UpdateToggles calls and
 * which also updates dots and arrows. The owner must call UpdateToggles after the pages change and
 * UpdateControl each frame.
 */
namespace Game.UI;

/// <summary>Page navigation for a list, with arrows and dots. Pages can change automatically.</summary>
public sealed class SliderControl : Component
{
    [Authored]
    private bool _allowAutoChange;

    /// <summary>Seconds until the next page is shown automatically.</summary>
    [Authored]
    private float _delay = 5;

    [Authored]
    private Button _buttonNext = null!;

    [Authored]
    private Button _buttonPrevious = null!;

    [Authored]
    private FadeGroup? _buttonNextFadeGroup;

    [Authored]
    private FadeGroup? _buttonPreviousFadeGroup;

    [Authored]
    private InfiniteScrollContent _content = null!;

    [Authored]
    private UiRect _rtToggles = null!;

    [Authored]
    private Toggle _toggleTemplate = null!;

    /// <summary>Distance between two dots.</summary>
    [Authored]
    private float _togglesPadding = 24;

    private readonly List<Toggle> _toggles = [];
    private int _currentElementIndex;
    private float _delayTimer;

    protected override void OnWake()
    {
        if (Object.Get<InfiniteScrollSnap>() is { } snap)
            snap.onSnapTargetChanged += OnSnapTargetChanged;
        // Dragging restarts the wait, so the page does not change by itself right after the player
        // moved the list.
        if (Object.Get<CustomScrollRect>() is { } view)
            view.onDrag += _ => _delayTimer = 0;
        _buttonNext.Clicked.Add(NextSlide);
        _buttonPrevious.Clicked.Add(PreviousSlide);
    }

    /// <summary>Call this after the pages have changed.</summary>
    /// <param name="index">The page to show first, or −1 for the current one.</param>
    public void UpdateToggles(int index)
    {
        int count = _content.DataCount;
        _buttonNext.Object.IsActive = _buttonPrevious.Object.IsActive = count > 1;
        // A single page needs no dots, so the list of dots is then empty.
        int dots = count > 1 ? count : 0;
        while (_toggles.Count < dots)
        {
            Toggle dot = _toggleTemplate.Clone(_rtToggles.Object);
            // Select only switches a dot on and leaves it to the group to switch off the previous
            // one.
            dot.Group = Object.Get<ToggleGroup>();
            _toggles.Add(dot);
        }
        while (_toggles.Count > dots)
        {
            _toggles[0].Object.Destroy();
            _toggles.RemoveAt(0);
        }
        // Centres the row around 0: three dots with a padding of 24 stand at −24, 0 and 24, two at
        // −12 and 12.
        for (int i = 0; i < dots; i++)
            _toggles[i].Object.Get<UiRect>()!.AnchoredPosition = new(
                _togglesPadding * (i - dots * 0.5f + 0.5f),
                0
            );
        if (index >= 0 && count > 0)
            Select(index);
    }

    /// <summary>Called by the owner each frame.</summary>
    public void UpdateControl()
    {
        if (!_allowAutoChange || _content.DataCount <= 1)
            return;
        // Only an accepted scroll resets the timer. If the content is busy when the delay ends,
        // the next frame tries again.
        _delayTimer += Clock.Delta;
        if (_delayTimer >= _delay)
            NextSlide();
    }

    public void NextSlide() => Go(1);

    public void PreviousSlide() => Go(-1);

    private void Go(int way)
    {
        int count = _content.DataCountAll;
        if (_content.IsBusy || count == 0)
            return;
        // Adding the count before the remainder keeps the index from going negative: with 5
        // entries, one step back from 0 leads to 4, and one step forward from 4 to 0.
        _content.ScrollTo((_currentElementIndex + way + count) % count);
        _delayTimer = 0;
    }

    private void OnSnapTargetChanged(InfiniteScrollItemView item)
    {
        // Ignores a repeated report of the same page, which would restart nothing but the dot and
        // the fades.
        if (item.DataIndex != _currentElementIndex)
            Select(item.DataIndex);
    }

    private void Select(int index)
    {
        int count = _content.DataCount;
        _currentElementIndex = index;
        // The index may exceed the number of pages, so the remainder finds the dot: with 3 pages,
        // index 4 marks dot 1. The checks prevent a division by zero and access to a dot that does
        // not exist, as with a single page.
        if (count > 0 && index % count < _toggles.Count)
            _toggles[index % count].IsOn = true;
        if (count <= 1)
            return;
        // The next arrow fades out on the last page and the previous arrow on the first: with 4
        // pages, at index 3 and index 0.
        _buttonNextFadeGroup.OrNull()?.SetActive(index + 1 != count, false, false);
        _buttonPreviousFadeGroup.OrNull()?.SetActive(index != 0, false, false);
    }
}
