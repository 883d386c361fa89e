/*
 * Plays a sound outside the server when one health change from a vehicle or physics impact costs
 * at least the threshold.
 */
using KNet;

namespace Game;

/// <summary>Plays a sound when the vehicle collides.</summary>
public sealed class VehicleDamageSound : Component
{
    [Authored]
    private Health _health = null!;

    [Authored]
    private int _healthThreshold;

    [Authored]
    private AudioClipPlayer _soundPlayer = null!;

    private int _oldValue;

    protected override void OnStart()
    {
        _oldValue = _health.GetValue();
        if (!NetworkEnviroment.IsServer)
            _health.onValueChanged += OnValueChanged;
    }

    private void OnValueChanged(Health.ChangeInfo change)
    {
        int lost = _oldValue - _health.GetValue();
        // Updated for other damage types too, so that a loss from bullets is not counted again in
        // the next collision.
        _oldValue = _health.GetValue();
        if (
            change.impactDealer.damageType is DamageType.Vehicle or DamageType.Physics
            && lost >= _healthThreshold
        )
            _soundPlayer.Play();
    }
}
