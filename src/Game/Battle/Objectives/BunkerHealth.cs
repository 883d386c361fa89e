namespace Game;

/// <summary>Shows a bunker's remaining health on two bars. They only ever decrease.</summary>
public sealed class BunkerHealth : Component
{
    [Authored]
    private Image _healthBar = null!;

    [Authored]
    private Image? _healthBarUI;

    private Health _health = null!;
    private float _startHealth;

    protected override void OnStart()
    {
        _health = Object.Get<Health>()!;
        _startHealth = _health.GetValue();
    }

    private float Percentage =>
        _startHealth > 0
            ? MathF.Round(_health.GetValue() / _startHealth * 100, MidpointRounding.ToEven)
            : 100;

    protected override void OnFrame()
    {
        if (Percentage < MathF.Round(_healthBar.FillAmount * 100, MidpointRounding.ToEven))
            SetBunkerHealthbar();
    }

    public void SetColor(Color color)
    {
        _healthBar.Color = color;
        if (_healthBarUI.Exists())
            _healthBarUI.Color = color;
    }

    public void SetBunkerHealthbar()
    {
        _healthBar.FillAmount = Percentage * 0.01f;
        if (_healthBarUI.Exists())
            _healthBarUI.FillAmount = _healthBar.FillAmount;
    }
}
