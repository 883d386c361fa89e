/*
 * Shows the clan's currency in the shop and counts the label towards a new amount. Enable sets it
 * at once, while Clan.onChanged, subscribed in Init and released in OnDestroyed, restarts the
 * timer. UpdateScreen then moves the value until _changeTime is reached.
 */
namespace Game.UI;

/// <summary>The clan's shop. Changes of the clan's currency are animated.</summary>
public sealed class ClanShopScreen : AbstractScreen
{
    [Authored]
    private Text _clanCurrencyLabel = null!;

    [Authored]
    private float _changeTime = 1;

    private float _timer;
    private long _currencyValue,
        _startCurrencyValue;

    public override void Init()
    {
        ShowBackButton = true;
        base.Init();
        Clan.onChanged += OnClanChanged;
    }

    protected override void OnDestroyed() => Clan.onChanged -= OnClanChanged;

    private void OnClanChanged()
    {
        OnDataChanged();
        SetCurrency(false);
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        SetCurrency(true);
    }

    public void SetCurrency(bool immediate)
    {
        // A timer at _changeTime means that no count is running; 0 starts one.
        _timer = immediate ? _changeTime : 0;
        // Starting from the amount on the label avoids a jump when another change arrives midway.
        _startCurrencyValue = _currencyValue;
        if (immediate)
            Show(Clan.ClanCurrency);
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        if (_timer >= _changeTime)
            return;
        // The cap ends the count, and the last step shows the real balance. Halfway from 100 to
        // 200 the label reads 150.
        _timer = Math.Min(_timer + Clock.Delta, _changeTime);
        Show(
            _timer >= _changeTime
                ? Clan.ClanCurrency
                : _startCurrencyValue
                    + (long)((Clan.ClanCurrency - _startCurrencyValue) * (double)(_timer / _changeTime))
        );
    }

    private void Show(long value)
    {
        _currencyValue = value;
        _clanCurrencyLabel.Value = UIConfig.FormatCurrencyWithColor(
            value,
            UIConfig.Instance.ClanCurrencyColorHex
        );
    }
}
