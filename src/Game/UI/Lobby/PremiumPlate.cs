namespace Game.UI2;

/// <summary>Shows the remaining premium time.</summary>
public sealed class PremiumPlate : Component
{
    [Authored]
    private Text? _premiumTimer;

    [Authored]
    private Color _normalColor = Color.White;

    [Authored]
    private Color _expiredColor = Color.White;

    public void UpdateTimer()
    {
        if (!_premiumTimer.Exists())
            return;
        TimeSpan left = Account.Instance.PremiumExpirationTime - Clock.Utc.UtcDateTime;
        _premiumTimer.Color = left < TimeSpan.Zero ? _expiredColor : _normalColor;
        _premiumTimer.Value = TimeTexts.Short(left);
    }
}
