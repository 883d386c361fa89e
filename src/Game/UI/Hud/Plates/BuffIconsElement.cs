namespace Game.UI;

/// <summary>The icon of a buff above a character. It blinks before the buff ends.</summary>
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

    /// <summary>Maps the buff's progress to visibility: the icon is visible while the value is above 0.</summary>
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

    /// <param name="value">Elapsed fraction of the buff's duration.</param>
    public void UpdateIcon(float value)
    {
        Enabled = value <= Over;
        if (_currentBuffCanvasGroup.Exists())
            _currentBuffCanvasGroup.Alpha = Enabled && _blinckCurve.Evaluate(value) > 0 ? 1 : 0;
    }
}
