/*
 * Loads items through the abstract methods of a subclass and, if _useFilter is set, lists those of
 * one kind. GetItemsData keeps the full list in _all, which Enable and HasNewData read, so both
 * see what the last load returned. A filter button leads to SetFilter, which stores the kind and
 * then calls OnDataChanged to refresh the list.
 */
namespace Game.UI;

/// <summary>A list of equipment with buttons that filter it by kind.</summary>
/// <typeparam name="T">The property to filter by.</typeparam>
public abstract class GearFilterTab<T> : AbstractScreenTab
    where T : struct
{
    public sealed class FilterButton
    {
        public T kind;
        public CustomToggle toggle = null!;
        public FadeGroup? alert;
    }

    [Authored]
    private bool _useFilter;

    [Authored]
    private FilterButton[] _filterButtons = [];

    private T _currentFilter;

    /// <summary>All items, unfiltered.</summary>
    protected object[] _all = [];

    protected abstract object[] GetAll();

    protected abstract T GetKind(object item);

    protected abstract int GetId(object item);

    protected abstract bool IsNew(object item);

    protected abstract void Recommend(object item, bool isRecommended);

    protected override object?[] GetItemsData()
    {
        _all = GetAll();
        return _useFilter ? Array.FindAll(_all, item => GetKind(item).Equals(_currentFilter)) : _all;
    }

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        if (!_useFilter)
            return;
        if (_filterButtons.Length == 0)
        {
            Logger.LogWarning("Add filter buttons if you want to use a filter!");
            return;
        }
        // The filter changes in the callback, after the open item's details have been hidden. The
        // call goes to the base class directly, so an override of OnHideItemDataButtonClick in a
        // subclass does not run here.
        foreach (FilterButton button in _filterButtons)
            button.toggle.Button.Clicked.Add(() =>
                base.OnHideItemDataButtonClick(() => SetFilter(button.kind, true), true)
            );
        // Needs init, because _currentFilter starts at the default of T. If the first button has
        // that very kind, SetFilter would otherwise return before marking its toggle.
        SetFilter(_filterButtons[0].kind, false, true);
    }

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        // The filter is switched before the loop, which searches ItemsData and would miss an item
        // of another kind. An id of -1 leaves the filter as it is.
        if (dataId != -1 && _useFilter && Array.Find(_all, item => GetId(item) == dataId) is { } wanted)
            SetFilter(GetKind(wanted), false);
        for (int i = 0; i < ItemsData.Length; i++)
        {
            bool isWanted = GetId(ItemsData[i]!) == dataId;
            // Called for the other items too, which removes the mark from an item recommended
            // earlier.
            Recommend(ItemsData[i]!, isWanted);
            if (isWanted)
                _itemsContent.OrNull()?.ScrollTo(i, true);
        }
    }

    public void SetFilter(T kind, bool forceScroll, bool init = false)
    {
        if (!_useFilter || !init && kind.Equals(_currentFilter))
            return;
        // Stored before OnDataChanged, because GetItemsData filters by it.
        _currentFilter = kind;
        foreach (FilterButton button in _filterButtons)
            button.toggle.SetActive(button.kind.Equals(kind), false);
        OnDataChanged();
        if (!forceScroll)
            return;
        _itemsContent.OrNull()?.ScrollTo(0, true);
        Run(Show(null));
    }

    /// <summary>
    /// Reading this also updates the alerts on the filter buttons. It goes through the unfiltered
    /// items, so a button can announce something new in a kind that is not on display.
    /// </summary>
    public override bool HasNewData
    {
        get
        {
            HashSet<T> kinds = [.. _all.Where(IsNew).Select(GetKind)];
            foreach (FilterButton button in _filterButtons)
                button.alert.OrNull()?.SetActive(kinds.Contains(button.kind), false, false);
            return kinds.Count > 0;
        }
    }
}
