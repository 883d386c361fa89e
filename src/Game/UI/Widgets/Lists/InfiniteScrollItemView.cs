namespace Game.UI;

/// <summary>
/// An entry of a recycling list, filled anew as others scroll into view. It hides by its canvas and keeps its data.
/// Brightness and opacity have two hands on them: the list's and its own.
/// </summary>
public class InfiniteScrollItemView : Component
{
    /// <summary>Graphics with this in their object's name keep their brightness when the view dims itself.</summary>
    private const string IgnoreSaturate = "ignore_saturate";

    /// <summary>Mirrored in languages written from the right.</summary>
    [Authored]
    private UiRect[] _flipableElements = [];

    [Authored]
    private UiRect _rectTransform = null!;

    /// <summary>What the list moves and scales by the place in view.</summary>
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

    /// <summary>It was clicked.</summary>
    public event Action? onClick;
    protected bool HasClickHandler => onClick != null;

    /// <summary>What it shows. Views fill themselves when it is set.</summary>
    public virtual object? Data { get; set; }

    /// <summary>The entry's place in the list's data.</summary>
    public int DataIndex { get; set; }

    /// <summary>Wants its data anew although they are the same.</summary>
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

    /// <summary>Neither it nor anything around it is hidden.</summary>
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

    /// <summary>Each frame, shown or not.</summary>
    public virtual void UpdateView() { }

    public virtual void DisableInteractiveElements() { }

    public virtual void SetVisualElementsActive(bool enable) => _showVisualElements = enable;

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
