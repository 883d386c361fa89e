/*
 * Init collects the child elements and subscribes to them, and UpdateAlignment places those that
 * count at the moment. The layout is computed again at the start, when an element's Ignore flag
 * changes, and when the window switches between wide and narrow. Children added or removed later
 * are only noticed through Align. Forget undoes the subscriptions before each new collection and
 * on destruction.
 */
namespace Game.UI;

/// <summary>Centres its active elements in a row or column.</summary>
public sealed class RectTransformAligner : Component
{
    public enum AlignType
    {
        Vertical,
        Horizontal,
    }

    [Authored]
    private AlignType _type;

    /// <summary>Space between elements.</summary>
    [Authored]
    private float _padding;

    private readonly List<RectTransformAlignerElement> _elements = [];
    private UiRect? _root;
    private CustomCanvasScaler? _scaler;

    protected override void OnWake()
    {
        Init();
        if (!_root.Exists() || UIManager.Instance.OrNull()?.CanvasScaler is not { } scaler)
            return;
        // Kept so that OnDestroyed unsubscribes from the same scaler, even if the UI manager is
        // gone by then.
        _scaler = scaler;
        scaler.onMatchChanged += OnCanvasMatchChanged;
    }

    protected override void OnStart() => UpdateAlignment();

    protected override void OnDestroyed()
    {
        if (_scaler.Exists())
            _scaler.onMatchChanged -= OnCanvasMatchChanged;
        Forget();
    }

    /// <summary>Collects the elements again and aligns them.</summary>
    public void Align()
    {
        Init();
        UpdateAlignment();
    }

    private void Init()
    {
        // Without this, a second Init would list the elements twice and subscribe to them twice.
        Forget();
        _root = Object.Get<UiRect>();
        foreach (SceneObject child in Object.Children)
        {
            if (child.Get<RectTransformAlignerElement>() is not { } element)
                continue;
            _elements.Add(element);
            element.onChange += OnElementChange;
        }
    }

    private void Forget()
    {
        foreach (RectTransformAlignerElement element in _elements)
            element.onChange -= OnElementChange;
        _elements.Clear();
    }

    private void OnCanvasMatchChanged(bool wideScreen) => UpdateAlignment();

    private void OnElementChange(RectTransformAlignerElement element) => UpdateAlignment();

    public void UpdateAlignment()
    {
        if (!_root.Exists())
            return;
        bool isRow = _type == AlignType.Horizontal;
        List<UiRect> shown = [];
        float length = 0;
        foreach (RectTransformAlignerElement element in _elements)
        {
            // Skipped elements take up no space and no padding, and keep their old position.
            if (!element.Exists() || element.Ignore || !element.Object.IsActive)
                continue;
            UiRect rect = element.RectTransform;
            // Pins elements to the left edge of a row or the top edge of a column, so that their
            // position is simply the distance from that edge.
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = isRow ? new(0, 0.5f) : new(0.5f, 1);
            length += Extent(rect) + (shown.Count > 0 ? _padding : 0);
            shown.Add(rect);
        }
        // In a root of 100, elements of 20 and 30 with padding 10 have a length of 60. They start
        // at 20 and 50, leaving 20 free at both ends. If the elements are too long, this is
        // negative and they stick out equally on both sides.
        float at = (Extent(_root) - length) / 2;
        foreach (UiRect rect in shown)
        {
            rect.AnchoredPosition = isRow ? new(at, 0) : new(0, -at);
            at += Extent(rect) + _padding;
        }

        float Extent(UiRect rect) => isRow ? rect.Rect.Width : rect.Rect.Height;
    }
}
