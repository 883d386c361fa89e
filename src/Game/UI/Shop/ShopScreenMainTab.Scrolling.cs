namespace Game.UI2;

// Synchronizes the scroll position and the category buttons.
public sealed partial class ShopScreenMainTab
{
    /// <summary>The last scroll position that was set by code.</summary>
    private float _restingPlace;

    private float ScrollPlace
    {
        get => _itemsList.Content.AnchoredPosition.X;
        set
        {
            float least = Math.Min(_itemsList.Viewport.Rect.Width - _itemsList.Content.Rect.Width, 0);
            _itemsList.Content.AnchoredPosition = _itemsList.Content.AnchoredPosition with
            {
                X = _restingPlace = Math.Clamp(value, least, 0),
            };
        }
    }

    public void ScrollTo(EShopCategory category, bool immediately, bool selectToggle)
    {
        // Positions are only known once the list has its cards.
        if (_positions.FindIndex(point => point.Category == category) is var at && at < 0)
            return;
        if (selectToggle)
            SwitchToggle(category);
        _itemsList.Velocity = Vector2.Zero;
        _smoothScroll?.Stop();
        _isBusy = false;
        float target = _navigationOffset - _positions[at].Start;
        if (immediately)
            ScrollPlace = target;
        else
            _smoothScroll = Run(SmoothScrollTo(target));
    }

    /// <summary>Stops as soon as the player scrolls.</summary>
    private IEnumerator<Wait> SmoothScrollTo(float target)
    {
        _isBusy = true;
        float start = ScrollPlace,
            current = start,
            time = Math.Abs(start - target) / (2 * _itemsList.Content.Rect.Width) + 0.1f,
            passed = 0;
        while (passed < time && MathF.Abs(ScrollPlace - current) < 0.5f)
        {
            passed = Math.Min(passed + Clock.RealDelta, time);
            float part = passed / time;
            ScrollPlace = Ease.Lerp(start, target, part * part * (3 - 2 * part));
            current = ScrollPlace;
            yield return Wait.Frame;
        }
        _isBusy = false;
    }

    private void UpdateToggles()
    {
        // The last categories can't be scrolled to the front, so keep the selection until the player scrolls.
        if (_isBusy || ScrollPlace == _restingPlace)
            return;
        float place = _itemsList.Normalized.X * _itemsList.Content.Rect.Width;
        int at = _positions.FindLastIndex(point => place + _navigationOffset >= point.Start);
        if (at >= 0)
            SwitchToggle(_positions[at].Category);
    }

    /// <summary>Selects a category button without scrolling.</summary>
    private void SwitchToggle(EShopCategory category)
    {
        bool wasBusy = _isBusy;
        _isBusy = true;
        if (Array.Find(_categories, c => c.category == category) is { } entry)
            entry.toggle.IsOn = true;
        _isBusy = wasBusy;
    }

    /// <summary>Highlights the free chest once a day, unless it was claimed.</summary>
    private void FocusFreeChest(ShopCard card)
    {
        ShopDailyCard.UpdateFadeFocusTimeOut(TimeSpan.FromDays(1));
        _isBusy = true;
        _itemsList.IsEnabled = false;
        Rect place = Place(card.Object);
        SwitchToggle(card.Item!.itemCategory);
        ScrollPlace = (_itemsList.Viewport.Rect.Width - place.Width) / 2 - place.X;
        // Disable the layout so that the other cards stay in place while this one is moved.
        _rootLayout.IsEnabled = false;
        _freeChestCardIndex = card.Object.Index;
        card.Object.SetParent(_focusFade.Object, true);
        _focusFade.SetActive(true);
    }

    /// <summary>Also called by a click beside the chest.</summary>
    public void FocusFadeHide()
    {
        if (!_focusFade.Enabled)
            return;
        _focusFade.SetActive(false);
        if (_freeChest.Exists())
        {
            _freeChest.Object.SetParent(_itemsList.Content.Object, true);
            _freeChest.Object.Index = _freeChestCardIndex;
        }
        _itemsList.IsEnabled = _rootLayout.IsEnabled = true;
        _isBusy = false;
    }
}
