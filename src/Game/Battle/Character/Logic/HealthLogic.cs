using KNet;

namespace Game.CharacterLogic;

/// <summary>Health regeneration, and buffs that change health.</summary>
public sealed class HealthLogic : AbstractLogic
{
    /// <summary>Time between the last damage and the start of regeneration, in seconds.</summary>
    [Authored]
    private float _regenerationDelay = 3;

    /// <summary>Time for a full regeneration from 0 to the maximum, in seconds.</summary>
    [Authored]
    private float _regenerationTime = 6;

    /// <summary>The regenerated fraction of a point, which is added later.</summary>
    private float _healthAdd;

    public float RegenerationTime => _regenerationTime;

    /// <summary>For developers: regenerated points per second, without buffs.</summary>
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
