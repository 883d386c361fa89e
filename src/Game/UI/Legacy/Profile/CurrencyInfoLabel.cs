namespace Game.UI;

/// <summary>Shows the amount of a currency and animates changes.</summary>
public sealed class CurrencyInfoLabel : Component, IPointerTarget
{
    [Authored]
    private Button? _button;

    [Authored]
    private PriceType _currencyType;

    [Authored]
    private Text _currencyLabel = null!;

    [Authored]
    private float _changeTime;

    private float _timer;
    private long _currencyValue;
    private long _startCurrencyValue;
    private long _targetCurrencyValue;

    public PointerPhase Phases => PointerPhase.Down;

    protected override void OnStart()
    {
        SetCurrency(true);
        Account.OnChanged += SetCurrency;
        _button
            .OrNull()
            ?.Clicked.Add(() => UIManager.Instance.ActivateKitScreen(GetKitsTab(_currencyType), -1, false));
    }

    protected override void OnDestroyed() => Account.OnChanged -= SetCurrency;

    internal static int GetKitsTab(PriceType type) =>
        type switch
        {
            PriceType.Soft => 2,
            PriceType.Hard => 1,
            PriceType.Event => 4,
            _ => 0,
        };

    public void SetCurrency() => SetCurrency(false);

    public void SetCurrency(bool immediate)
    {
        _startCurrencyValue = _currencyValue;
        _timer = 0;
        _targetCurrencyValue = _currencyType switch
        {
            PriceType.Soft => Account.Instance.SoftCurrency,
            PriceType.Hard => Account.Instance.HardCurrency,
            _ => Account.Instance.EventCurrency,
        };
        if (!immediate && _changeTime > 0)
            return;
        _timer = _changeTime;
        Show(_targetCurrencyValue);
    }

    protected override void OnFrame()
    {
        if (_timer >= _changeTime || UIManager.Instance.IsBusy)
            return;
        _timer = Math.Min(_timer + Clock.Delta, _changeTime);
        Show(
            _timer >= _changeTime
                ? _targetCurrencyValue
                : _startCurrencyValue
                    + (long)((_targetCurrencyValue - _startCurrencyValue) * (_timer / _changeTime))
        );
    }

    private void Show(long value)
    {
        _currencyValue = value;
        _currencyLabel.Value = value.ToString();
    }

    public void Pointer(PointerEvent e, PointerPhase phase) =>
        AnalyticsManager.Instance.UIElementClick(
            _currencyType switch
            {
                PriceType.Soft => "iconSoftCurrency",
                PriceType.Hard => "iconHardCurrency",
                _ => "iconEventCurrency",
            }
        );
}
