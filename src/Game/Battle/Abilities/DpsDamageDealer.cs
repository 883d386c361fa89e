namespace Game;

/// <summary>Damages a target over time, once per second.</summary>
public sealed class DpsDamageDealer(Health healthToDamage, DpsDamageDealerInfo info)
{
    private const float FixedDamageInterval = 1;

    private float _damageIntervalTimer;
    private float _damageDurationTimer;
    private bool _isEnabled = true;

    public void Tick(float dt)
    {
        if (!_isEnabled)
            return;
        _damageIntervalTimer += dt;
        _damageDurationTimer += dt;
        if (_damageIntervalTimer >= FixedDamageInterval)
        {
            _damageIntervalTimer -= FixedDamageInterval;
            Damage(FixedDamageInterval);
        }
        if (_damageDurationTimer < info.damageDuration)
            return;
        _isEnabled = false;
        ApplyRemainingDamage();
    }

    /// <summary>
    /// Starts the damage again when the same source hits again. The damage per second and the duration don't change.
    /// </summary>
    public void Restart()
    {
        if (_isEnabled)
            ApplyRemainingDamage();
        _damageIntervalTimer = _damageDurationTimer = 0;
        _isEnabled = true;
    }

    private void ApplyRemainingDamage()
    {
        if (_damageIntervalTimer > 0)
            Damage(_damageIntervalTimer);
        _damageIntervalTimer = 0;
    }

    private void Damage(float seconds)
    {
        if (healthToDamage.Exists())
            healthToDamage.SetValue(
                healthToDamage.GetValue() - (int)(seconds * info.damagePerSecond),
                info.damageSource
            );
    }
}
