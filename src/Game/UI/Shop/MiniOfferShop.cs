/*
 * Shows the sale offers as cards side by side and moves their parent to change the page. Init must
 * run first: it fetches the offers, fills the cards from a pool and goes to page 0. OnFrame counts
 * down and starts ScrollTo for the next page, while Pointer handles swipes and clicks. Both end in
 * GoTo, which keeps the page number, the position and the breadcrumbs in agreement.
 */
namespace Game.UI2;

/// <summary>A carousel of shop offers in the lobby. Pages change automatically or by swiping.</summary>
public sealed class MiniOfferShop : Component, IPointerTarget
{
    [Authored]
    private float _pageTime = 6;

    [Authored]
    private float _pageTransitionTime = 0.3f;

    /// <summary>Parent of the cards, which are placed side by side.</summary>
    [Authored]
    private UiRect _content = null!;

    [Authored]
    private ShopOfferCard _offerTemplate = null!;

    /// <summary>One per page.</summary>
    [Authored]
    private Image[] _breadcrumbs = [];

    /// <summary>
    /// Holds one card more than there are offers, unless there are fewer than two.
    /// </summary>
    private readonly List<ShopOfferCard> _cards = [];
    private List<ShopItem> _shopItems = [];
    private PoolContainer<ShopOfferCard>? _pool;
    private AbstractScreen2? _parentScreen;
    private Coroutine? _move;
    private int _currentPage;
    private bool _isDragged;
    private float _scrollTimer;
    /// <summary>
    /// Negative width of a card, because the content moves left to show later pages: page 2 with
    /// cards of 400 is at -800.
    /// </summary>
    private float _pageStep;

    public PointerPhase Phases =>
        PointerPhase.BeginDrag | PointerPhase.Drag | PointerPhase.EndDrag | PointerPhase.Click;

    public void Init(AbstractScreen2 parentScreen)
    {
        _pool ??= new(_offerTemplate, 2);
        _pageStep = -_offerTemplate.Object.Get<UiRect>()!.Width;
        // A scroll still running from before would otherwise move the new content off page 0.
        _move?.Stop();
        // Init can run again, so the old cards go back to the pool before new ones are taken.
        foreach (ShopOfferCard card in _cards)
            _pool.StoreItem(card);
        _cards.Clear();
        _parentScreen = parentScreen;
        ShopManager.Instance.UpdateData();
        ShopManager.GetItemsOfCategory(EShopCategory.Sale, out _shopItems);
        _shopItems.RemoveAll(item => item.showAlreadyPurchasedOverlay || item.currentKit == null);
        Object.IsActive = _shopItems.Count > 0 && GameUI.GetScreen(UIScreens.ShopScreen).Exists();
        // A copy of the first card at the end makes the carousel endless.
        for (int i = 0; i < _shopItems.Count + (_shopItems.Count > 1 ? 1 : 0); i++)
        {
            ShopOfferCard card = _pool.GetItem(_content.Object);
            _cards.Add(card);
            // The modulo gives the additional last card the first offer: with 3 offers, card 3
            // shows offer 0.
            card.SetData(_shopItems[i % _shopItems.Count], null, _ => ShowInside());
            card.Object.Get<UiRect>()!.AnchoredPosition = new(-_pageStep * i, 0);
        }
        _scrollTimer = _pageTime;
        GoTo(0);
    }

    private void GoTo(int page)
    {
        _currentPage = page;
        _content.AnchoredPosition = new(_pageStep * page, 0);
        UpdateBreadcrumbs();
    }

    public void UpdateBreadcrumbs()
    {
        for (int i = 0; i < _breadcrumbs.Length; i++)
        {
            // The copy at the end gets no breadcrumb: 3 offers make 4 cards and 3 breadcrumbs. A
            // single card shows none.
            _breadcrumbs[i].Object.IsActive = i < _cards.Count - 1;
            _breadcrumbs[i].Color = Color.White.WithAlpha(i == _currentPage ? 1 : 0.35f);
        }
    }

    protected override void OnFrame()
    {
        // The countdown pauses during a drag, while the parent screen is disabled and when there
        // is no second page.
        if (_isDragged || _parentScreen is not { isScreenEnabled: true } || _cards.Count < 2)
            return;
        _scrollTimer -= Clock.Delta;
        if (_scrollTimer > 0)
            return;
        _scrollTimer = _pageTime;
        _move = Run(ScrollTo(_pageTransitionTime));
    }

    private IEnumerator<Wait> ScrollTo(float time)
    {
        float start = _content.AnchoredPosition.X;
        for (float passed = 0; passed < time; passed += Clock.Delta)
        {
            // The finger takes over the position, and the end of the drag selects the page.
            if (_isDragged)
                yield break;
            _content.AnchoredPosition = new(start + _pageStep * passed / time, 0);
            yield return Wait.Frame;
        }
        // The loop stops short of the full step, so GoTo sets the exact position.
        GoTo(_currentPage + 1);
        if (_currentPage < _cards.Count - 1)
            yield break;
        // The copy of the first card stays for one frame, then the content jumps back to the real
        // one, which looks the same.
        yield return Wait.Frame;
        GoTo(0);
    }

    public void Pointer(PointerEvent e, PointerPhase phase)
    {
        switch (phase)
        {
            case PointerPhase.BeginDrag:
                _isDragged = true;
                break;
            case PointerPhase.Drag:
                float x = _content.AnchoredPosition.X + e.Delta.X / UIManager.Instance.CanvasScaler.Scale;
                // Dragging ends at the last real offer and never reaches the copy: 3 offers with
                // cards of 400 allow -800 to 0.
                _content.AnchoredPosition = new(Math.Clamp(x, _pageStep * (_shopItems.Count - 1), 0), 0);
                break;
            case PointerPhase.EndDrag:
                _isDragged = false;
                _scrollTimer = _pageTime;
                // Moving the finger to the left leads to the next page. The distance doesn't
                // matter, and the clamp stops at the first and last offer.
                int way = e.PressPosition.X > e.Position.X ? 1 : -1;
                GoTo(Math.Clamp(_currentPage + way, 0, _shopItems.Count - 1));
                break;
            case PointerPhase.Click when !_isDragged:
                ShowInside();
                break;
        }
    }

    /// <summary>
    /// The modulo is needed while the copy is the current page, whose number equals the count of
    /// offers.
    /// </summary>
    private void ShowInside() =>
        ShopScreen.WhatsInside(_shopItems[_currentPage % _shopItems.Count], null, true);
}
