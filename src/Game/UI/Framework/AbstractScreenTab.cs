/*
 * Runs a tab as a scrolling item list that makes room beside a clicked item for its details. Init
 * caches the items and MandatoryInit hands them to the list, so Init has to run first. Enable and
 * Disable switch the canvas and raycaster. A click leads through OnItemClick to the ShowItemData
 * coroutine, which HideItemData undoes; StartDetails lets one of the two run at a time. They share
 * ActiveDataIndex, which tells where the gap is, and _isBusy, which rejects clicks during an
 * animation.
 */
namespace Game.UI;

/// <summary>
/// A tab of a legacy screen: a list of items. The details of the clicked item open in a gap beside it.
/// </summary>
public abstract class AbstractScreenTab : Component
{
    [Authored]
    protected Canvas? _canvas;

    [Authored]
    protected Raycaster? _raycaster;

    /// <summary>Opens this tab.</summary>
    [Authored]
    protected CustomToggle? _toggle;

    [Authored]
    protected FadeGroup? _activeStateIndication;

    [Authored]
    protected FadeGroup? _newDataAlert;

    [Authored]
    protected InfiniteScrollContent? _itemsContent;

    [Authored]
    protected float _showTime;

    [Authored]
    protected bool _showPlayButton = true;

    [Authored]
    protected bool _showHomeButton = true;

    [Authored]
    protected bool _showBurgerMenu = true;

    [Authored]
    protected bool _showShopButton = true;

    [Authored]
    protected bool _shopButtonInteractable = true;

    [Authored]
    protected bool _shopButtonWide = true;

    [Authored]
    protected bool _shopButtonWideEvent;

    [Authored]
    protected bool _showSafeZoneGradients;

    /// <summary>The details of the selected item.</summary>
    [Authored]
    protected InfiniteScrollContent? _activeItemContent;

    [Authored]
    protected UiRect? _itemDataScrollRectTransform;

    /// <summary>Enabled only while details are open.</summary>
    [Authored]
    protected Mask? _itemDataViewportMask;

    /// <summary>Width of the gap for the details.</summary>
    [Authored]
    protected float _itemDataOffset;

    [Authored]
    protected Button? _hideItemDataButton;

    /// <summary>
    /// Spent twice when details open, first on the gap and then on the details: with 0.3 the tab
    /// stays busy for 0.6 seconds plus two frames.
    /// </summary>
    [Authored]
    protected float _itemDataShowTime;

    [Authored]
    protected Curve? _itemDataShowCurve;

    [Authored]
    protected float _itemDataHideTime;

    [Authored]
    protected Curve? _itemDataHideCurve;

    [Authored]
    protected AudioClipPlayer? _itemDataShowAudioPlayer;

    private object?[] _itemsData = [];
    private object?[]? _activeItemData;
    private Coroutine? _details;
    /// <summary>
    /// Set by Show, ShowItemData and HideItemData while they run. A stopped details routine leaves
    /// it true, and the routine that replaces it clears it at its own end.
    /// </summary>
    private bool _isBusy;

    public CustomToggle? Toggle => _toggle;
    public bool IsActive => _canvas is { IsEnabled: true };
    public bool ShowPlayButton => _showPlayButton;
    public bool ShowHomeButton => _showHomeButton;
    public bool ShowBurgerMenu => _showBurgerMenu;
    public bool ShowShopButton => _showShopButton;
    public bool ShowSafeZoneGradients => _showSafeZoneGradients;
    public bool ShopButtonInteracteble => _showShopButton && _shopButtonInteractable;
    /// <summary>
    /// Gives way to the event variant. With the button shown and both wide flags set, this is true
    /// while the event shop is closed and false while it is open.
    /// </summary>
    public bool ShopButtonWide => _showShopButton && _shopButtonWide && !ShopButtonWideEvent;
    public bool ShopButtonWideEvent => _shopButtonWideEvent && AbstractScreen.IsEventShopOpen;

    /// <summary>Index of the item whose details are open, or −1.</summary>
    public int ActiveDataIndex { get; private set; } = -1;
    public object?[] ItemsData => _itemsData;
    public bool Enabled { get; set; }

    /// <summary>
    /// A hidden tab reports false even if its closing animation still runs.
    /// </summary>
    public virtual bool IsBusy =>
        IsActive
        && (
            _isBusy
            || _itemsContent.OrNull() is { IsBusy: true }
            || _activeItemContent.OrNull() is { IsBusy: true }
        );

    protected abstract object?[] GetItemsData();

    /// <returns>Null or empty if the item has no details.</returns>
    protected abstract object?[]? GetActiveItemData(object? item);

    public abstract bool HasNewData { get; }

    /// <summary>Called once when the UI starts.</summary>
    public virtual void Init()
    {
        _itemsData = GetItemsData();
        ShowHideButton(false);
        _hideItemDataButton.OrNull()?.Clicked.Add(() => OnHideItemDataButtonClick(null, false));
        ShowMask(false);
        UpdateNewDataIndicator();
    }

    /// <summary>Called once before the screen is first shown.</summary>
    public virtual void MandatoryInit()
    {
        if (!_itemsContent.Exists())
            return;
        _itemsContent.SetData(_itemsData);
        _itemsContent.ResetPosition();
        // Adds a handler without removing an earlier one, so a second call would make one click
        // run OnItemClick twice.
        _itemsContent.onClick += (dataIndex, _) => OnItemClick(dataIndex);
    }

    public virtual void Enable(int dataId)
    {
        // Enabled still holds the previous state here, so enabling an open tab again starts no
        // second timed event. SetActive overwrites it and must come later.
        if (!Enabled)
            AnalyticsManager.Instance.StartTimedEvent(Object.Name);
        SetActive(true);
    }

    public virtual void Disable(bool immediately, Action? callback)
    {
        if (Enabled)
            AnalyticsManager.Instance.EndTimedEvent(Object.Name);
        // A hide that isn't immediate outlasts this method: the canvas goes off first, and the
        // callback comes when the routine ends.
        StartDetails(HideItemData(immediately, callback));
        SetActive(false);
    }

    protected void SetActive(bool enabled)
    {
        Enabled = enabled;
        if (_canvas.Exists())
            _canvas.IsEnabled = enabled;
        if (_raycaster.Exists())
            _raycaster.IsEnabled = enabled;
        _activeStateIndication.OrNull()?.SetActive(enabled, false, false);
        _itemsContent.OrNull()?.ResetDataProperties();
        UpdateTab();
    }

    /// <summary>Called each frame while the tab is visible.</summary>
    public virtual void UpdateTab()
    {
        _itemsContent.OrNull()?.UpdateContent();
        _activeItemContent.OrNull()?.UpdateContent();
    }

    public virtual void OnDataChanged()
    {
        object? open = ActiveDataIndex == -1 ? null : _itemsData.ElementAtOrDefault(ActiveDataIndex);
        _itemsData = GetItemsData();
        _itemsContent.OrNull()?.SetData(_itemsData, false);
        if (open != null)
        {
            int old = ActiveDataIndex;
            // Matches by reference, so GetItemsData has to return the same objects for items that
            // remain; an equal but rebuilt object counts as removed. If one item is inserted ahead
            // of open item 2, the index becomes 3.
            ActiveDataIndex = Array.FindLastIndex(_itemsData, item => ReferenceEquals(item, open));
            if (ActiveDataIndex == -1)
            {
                // The selected item no longer exists, so close its details and the gap.
                ActiveDataIndex = old;
                // The old index is back in place because HideItemData needs it to find the gap;
                // with −1 it would skip the closing steps.
                StartDetails(HideItemData(true, null));
            }
            else
            {
                _activeItemData = GetActiveItemData(open);
                _activeItemContent.OrNull()?.SetData(_activeItemData, false);
            }
        }
        UpdateNewDataIndicator();
    }

    /// <summary>Animates the items into view.</summary>
    public virtual IEnumerator<Wait> Show(Action? callback)
    {
        _isBusy = true;
        _itemsContent.OrNull()?.Show(_showTime);
        yield return Wait.Seconds(_showTime);
        _isBusy = false;
        callback?.Invoke();
    }

    public virtual void OnItemClick(int dataIndex)
    {
        // Clicks during an animation are dropped, not queued. The pattern fails for null as well
        // as for an empty array.
        if (!_isBusy && GetActiveItemData(_itemsData[dataIndex]) is { Length: > 0 })
            StartDetails(ShowItemData(dataIndex));
    }

    public virtual void OnHideItemDataButtonClick(Action? callback, bool immediately)
    {
        // A refused request is dropped and its callback isn't invoked. An immediate one goes ahead
        // even while the UI is busy.
        if (immediately || !UIManager.Instance.IsBusy)
            StartDetails(HideItemData(immediately, callback));
    }

    public virtual void UpdateNewDataIndicator() =>
        _newDataAlert.OrNull()?.SetActive(HasNewData, true, false);

    public virtual void OnScreenEnable() { }

    public virtual void OnScreenDisable() { }

    /// <summary>Runs an open or close animation and cancels the previous one.</summary>
    private void StartDetails(IEnumerator<Wait> routine)
    {
        _details?.Stop();
        _details = Run(routine);
    }

    private IEnumerator<Wait> ShowItemData(int dataIndex)
    {
        InfiniteScrollContent items = _itemsContent!;
        _isBusy = true;
        _itemDataShowAudioPlayer.OrNull()?.Play();
        // The gap is an offset on the position after the item: item 3 uses index 4. Clicking the
        // open item again skips this step, as its gap is the one to be opened below.
        if (ActiveDataIndex != -1 && ActiveDataIndex != dataIndex)
            items.SetOffset(ActiveDataIndex + 1, 0, _itemDataShowTime, _itemDataHideCurve);
        // Set before the first wait, so that a hide that interrupts the opening knows which gap to
        // close.
        ActiveDataIndex = dataIndex;
        ShowHideButton(true);
        items.IsScrollRectEnabled = false;
        items.ScrollTo(dataIndex, false, false);
        items.SetOffset(dataIndex + 1, _itemDataOffset, _itemDataShowTime, _itemDataShowCurve);
        yield return Wait.Seconds(_itemDataShowTime);
        yield return Wait.Frame;
        ShowMask(true);
        // Adds half of item width, gap and padding together to the item's position. For an item at
        // 100 with width 200, a gap of 300, padding 20 and a list X of −50, the result is 100 +
        // 260 − 50 = 310.
        if (_itemDataScrollRectTransform.Exists())
            _itemDataScrollRectTransform.X =
                items.GetItemLocalPosition(dataIndex).X
                + (items.GetItemSize(dataIndex).X + _itemDataOffset + items.Padding) / 2
                + items.RectTransform.X;
        _activeItemData = GetActiveItemData(_itemsData[dataIndex]);
        if (_activeItemContent.Exists())
        {
            _activeItemContent.SetData(_activeItemData);
            _activeItemContent.ResetPosition();
            _activeItemContent.Show(_itemDataShowTime);
        }
        yield return Wait.Seconds(_itemDataShowTime);
        yield return Wait.Frame;
        _isBusy = false;
    }

    private IEnumerator<Wait> HideItemData(bool immediately, Action? callback)
    {
        _isBusy = true;
        ShowHideButton(false);
        // With immediately set no wait is reached, so the routine runs to its end in a single
        // step. Otherwise the details get this time first, and then the gap gets it again.
        float time = immediately ? 0 : _itemDataHideTime;
        if (ActiveDataIndex != -1)
        {
            _activeItemContent.OrNull()?.Hide(time);
            if (!immediately)
            {
                yield return Wait.Seconds(time);
                yield return Wait.Frame;
            }
            _itemsContent.OrNull()?.SetOffset(ActiveDataIndex + 1, 0, time, _itemDataHideCurve);
            if (!immediately)
            {
                yield return Wait.Seconds(time);
                yield return Wait.Frame;
            }
        }
        if (_itemsContent.Exists())
            _itemsContent.IsScrollRectEnabled = true;
        ShowMask(false);
        // Cleared after the gap's offset was reset, which needs the index, and before the
        // callback, which thus finds no item open.
        ActiveDataIndex = -1;
        _isBusy = false;
        callback?.Invoke();
    }

    private void ShowHideButton(bool show)
    {
        if (_hideItemDataButton.Exists())
            _hideItemDataButton.Object.IsActive = show;
    }

    private void ShowMask(bool show)
    {
        if (_itemDataViewportMask.Exists())
            _itemDataViewportMask.IsEnabled = show;
    }
}
