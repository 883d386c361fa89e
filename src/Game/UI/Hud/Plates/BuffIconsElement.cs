namespace Game.UI;

/// <summary>A buff on a character, as a small sign that blinks before its end.</summary>
public sealed class BuffIconsElement : Component
{
    private const float Over = 0.99f;

    [Authored]
    private Text _buffText = null!;

    [Authored]
    private CanvasGroup _buffCanvasGroup = null!;

    [Authored]
    private Text _debuffText = null!;

    [Authored]
    private CanvasGroup _debuffCanvasgroup = null!;

    /// <summary>Seen while above 0, over the buff's life.</summary>
    [Authored]
    private Curve _blinckCurve = new();

    private UiRect? _rectTransform;
    private CanvasGroup? _currentBuffCanvasGroup;

    public UiRect RectTransform => _rectTransform ??= Object.Get<UiRect>()!;
    public bool Enabled { get; set; }

    protected override void OnWake()
    {
        _buffText.Value = UIConfig.Instance.buffSign;
        _debuffText.Value = UIConfig.Instance.debuffSign;
        _buffCanvasGroup.Alpha = _debuffCanvasgroup.Alpha = 0;
    }

    public void SetIconVisuals(BuffData.Visuals visuals)
    {
        _buffCanvasGroup.Alpha = _debuffCanvasgroup.Alpha = 0;
        bool isBad = visuals.symbol == BuffData.BuffSymbol.Debuff;
        _currentBuffCanvasGroup = isBad ? _debuffCanvasgroup : _buffCanvasGroup;
        (isBad ? _debuffText : _buffText).Color = visuals.color;
    }

    /// <param name="value">How much of the buff has passed.</param>
    public void UpdateIcon(float value)
    {
        Enabled = value <= Over;
        if (_currentBuffCanvasGroup.Exists())
            _currentBuffCanvasGroup.Alpha = Enabled && _blinckCurve.Evaluate(value) > 0 ? 1 : 0;
    }
}
