using KNet;

namespace Game.CharacterLogic;

/// <summary>Regeneration, and buffs that change health over time.</summary>
public sealed class HealthLogic : AbstractLogic
{
    /// <summary>Seconds without damage before regeneration starts.</summary>
    [Authored]
    private float _regenerationDelay = 3;

    /// <summary>Seconds to regenerate from zero to full health.</summary>
    [Authored]
    private float _regenerationTime = 6;

    /// <summary>Accumulated healing of less than one health point.</summary>
    private float _healthAdd;

    public float RegenerationTime => _regenerationTime;

    /// <summary>Debug information: regenerated points per second, without buffs.</summary>
    public float EquipDebugGetHealthRegenPerSecond() =>
        _c.modificators.HealthRegenerationMult * _c.Health.GetMaxValue() / _regenerationTime;

    public override void ServerUpdate(bool fullUpdate)
    {
        base.ServerUpdate(fullUpdate);
        Regenerate(_c.Health);
        ApplyHealthBuffs(_c.Health);
    }

    private void Regenerate(Health health)
    {
        int sinceDamage = NetworkEnviroment.TimeManager.CurrentTime - health.DealtDamageTiming;
        if (health.IsDead || sinceDamage < _regenerationDelay * 1000)
        {
            _healthAdd = 0;
            return;
        }
        float factor = _c.modificators.HealthRegenerationMult;
        if (_c.buffLogic.Exists())
            factor *= _c.buffLogic.GetAbilityBuffedMultiplier(BuffData.Type.HealthRegenMultiplier);
        _healthAdd += Clock.Step * (factor * health.GetMaxValue() / _regenerationTime);
        int add = (int)MathF.Floor(_healthAdd);
        _healthAdd -= add;
        if (health.GetValue() < health.GetMaxValue())
            health.SetValue(health.GetValue() + add, ImpactDealer.empty);
    }

    private void ApplyHealthBuffs(Health health)
    {
        if (!_c.buffLogic.Exists())
            return;
        int value = health.GetValue();
        int buffed = (int)
            _c.buffLogic.GetBuffedValue(
                value,
                health.GetMaxValue(),
                BuffData.Type.Health,
                out ImpactDealer dealer
            );
        if (buffed != value)
            health.SetValue(buffed, dealer);
    }
}
