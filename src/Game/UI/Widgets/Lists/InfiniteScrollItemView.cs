namespace Game.UI;

/// <summary>
/// Shows an item of a virtualized list and is reused for others while scrolling. It is hidden by its canvas and keeps
/// its data. Brightness and opacity are the product of a value set by the list and one set by the view.
/// </summary>
public class InfiniteScrollItemView : Component
{
    /// <summary>Graphics whose object name contains this keep their brightness when the view dims itself.</summary>
    private const string IgnoreSaturate = "ignore_saturate";

    /// <summary>Flipped in right-to-left languages.</summary>
    [Authored]
    private UiRect[] _flipableElements = [];

    [Authored]
    private UiRect _rectTransform = null!;

    /// <summary>Moved and scaled by the list, depending on the position in the viewport.</summary>
    [Authored]
    private UiRect? _body;

    [Authored]
    private CanvasGroup? _canvasGroup;

    [Authored]
    private Canvas _canvas = null!;

    private readonly List<Graphic> _graphics = [];
    private readonly List<bool> _ignoreItemDrivenSaturate = [];
    private readonly List<Canvas> _parentCanvases = [];
    private Raycaster? _raycaster;
    private FlipElements? _flipElements;
    private float _scrollDrivenSaturate = 1,
        _itemDrivenSaturate = 1,
        _scrollDrivenAlpha = 1,
        _itemDrivenAlpha = 1,
        _alphaChangeTime;

    protected bool _showVisualElements = true;

    /// <summary>The view was clicked.</summary>
    public event Action? onClick;
    protected bool HasClickHandler => onClick != null;

    /// <summary>The displayed data. Subclasses refresh the view when it is set.</summary>
    public virtual object? Data { get; set; }

    /// <summary>Index of the item in the list's data.</summary>
    public int DataIndex { get; set; }

    /// <summary>Assigns the data again even if it hasn't changed.</summary>
    public bool ForceUpdate { get; set; }
    public virtual bool IsBusy => false;
    public UiRect RectTransform => _rectTransform;
    public UiRect? Body => _body;
    public CanvasGroup? CanvasGroup => _canvasGroup;
    public Raycaster? Raycaster => _raycaster;

    public bool CanvasEnabled
    {
        get => _canvas.IsEnabled;
        set
        {
            if (_canvas.IsEnabled == value)
                return;
            _canvas.IsEnabled = value;
            if (value)
                OnCanvasEnabled();
            else
                OnCanvasDisabled();
        }
    }

    /// <summary>All canvases above the view are enabled.</summary>
    public bool IsVisible
    {
        get
        {
            foreach (Canvas canvas in _parentCanvases)
                if (!canvas.IsEnabled)
                    return false;
            return true;
        }
    }

    protected override void OnWake()
    {
        Object.GetAll(_graphics, Search.Below, true);
        foreach (Graphic graphic in _graphics)
            _ignoreItemDrivenSaturate.Add(graphic.Object.Name.Contains(IgnoreSaturate));
        Object.GetAll(_parentCanvases, Search.Above, true);
        _raycaster = _canvas.Object.Get<Raycaster>();
        if (_canvasGroup.Exists())
            (_canvasGroup.Alpha, _canvasGroup.Blocks) = (1, true);
        _flipElements = new(_flipableElements);
    }

    protected virtual void OnCanvasEnabled() =>
        _flipElements?.FlipAnchors(TextsManager.CurrentLanguage == TextsManager.Language.Arabic);

    protected virtual void OnCanvasDisabled() { }

    /// <summary>Called each frame, even while the view is hidden.</summary>
    public virtual void UpdateView() { }

    public virtual void DisableInteractiveElements() { }

    public virtual void SetVisualElementsActive(bool enable) => _showVisualElements = enable;

    /// <summary>Shows data without prices and buttons, for an item that is part of another item.</summary>
    /// <param name="isVisible">Whether the outer item is visible; only then previews are rendered.</param>
    internal void ShowReadOnly(object data, bool isVisible)
    {
        DisableInteractiveElements();
        SetVisualElementsActive(false);
        Data = data;
        CanvasEnabled = isVisible;
        UpdateView();
    }

    public void RaiseClick() => onClick?.Invoke();

    public void SetAlpha(float alpha)
    {
        _itemDrivenAlpha = alpha;
        ChangeAlpha();
    }

    public void FadeIn(float time) => Fade(1, time);

    public void FadeOut(float time) => Fade(0, time);

    private void Fade(float alpha, float time)
    {
        (_scrollDrivenAlpha, _alphaChangeTime) = (alpha, time);
        ChangeAlpha();
    }

    public void ScrollDrivenSaturate(float value)
    {
        _scrollDrivenSaturate = value;
        Saturate();
    }

    public void ItemDrivenSaturate(float value)
    {
        _itemDrivenSaturate = value;
        Saturate();
    }

    private void Saturate()
    {
        for (int i = 0; i < _graphics.Count; i++)
        {
            float light = _scrollDrivenSaturate * (_ignoreItemDrivenSaturate[i] ? 1 : _itemDrivenSaturate);
            _graphics[i].FadeTint(new(light, light, light, 1), 0, false, Channels.Rgb);
        }
        ChangeAlpha();
    }

    private void ChangeAlpha()
    {
        Color seen = new(1, 1, 1, _scrollDrivenAlpha * _itemDrivenAlpha);
        foreach (Graphic graphic in _graphics)
            graphic.FadeTint(seen, _alphaChangeTime, false, Channels.Alpha);
    }
}
