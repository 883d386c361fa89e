/*
 * Ties a wheel's collider and looks to its health through two events subscribed in OnWake. Each
 * health change selects a preset and applies its radius, friction and visual. Death switches the
 * collider off, hides the presets and lets the broken wheel go as a separate object.
 */
using KNet;

namespace Game;

/// <summary>A wheel that takes damage: it looks and rolls worse until it comes off.</summary>
public sealed class VehicleWheel : Component
{
    [Authored]
    private Health _health = null!;

    [Authored]
    private KWheelCollider _wheelCollider = null!;

    [Authored]
    private Sphere? _bulletsTriggerCollider;

    /// <summary>In order of damage, intact wheel first.</summary>
    [Authored]
    private BrokenPreset[] _presets = [];

    [Authored]
    private SceneObject? _brokenWheel;

    [Authored]
    private SceneObject? _brokenWheelRoot;

    public struct BrokenPreset()
    {
        public SceneObject visual = null!;
        public float wheelRadius;
        public KWheelCollider.FrictionSettings wheelFriction = new();
    }

    protected override void OnWake()
    {
        // The events are still subscribed below, so the visuals follow the health here too.
        if (NetworkEnviroment.IsClientBehaviour(Object.Get<NetworkIdentity>()))
            _wheelCollider.IsEnabled = false;
        _health.onDeath += OnDeath;
        _health.onValueChanged += OnValueChanged;
    }

    private void HideAll()
    {
        foreach (BrokenPreset preset in _presets)
            preset.visual.IsActive = false;
    }

    private void OnValueChanged(Health.ChangeInfo change)
    {
        if (_presets.Length == 0)
            return;
        HideAll();
        // Splits the lost health evenly over the presets. With four of them, 100% health gives -1,
        // which is clamped to 0; 75% gives 0, 50% gives 1 and 0% gives 3.
        int worst = _presets.Length - 1,
            index = (int)MathF.Ceiling((1 - change.percent) * _presets.Length) - 1;
        BrokenPreset preset = _presets[Math.Clamp(index, 0, worst)];
        _wheelCollider.radius = preset.wheelRadius;
        _wheelCollider.CurrentFrictionSettings = preset.wheelFriction;
        // Keeps the area that bullets can hit the same size as the shrunken wheel.
        if (_bulletsTriggerCollider.Exists())
            _bulletsTriggerCollider.Radius = preset.wheelRadius;
        preset.visual.IsActive = true;
    }

    private void OnDeath(Health.DeathInfo info)
    {
        _wheelCollider.IsEnabled = false;
        HideAll();
        if (!_brokenWheel.Exists())
            return;
        _brokenWheel.IsActive = true;
        // Detached so that it no longer moves with the vehicle, then put at the root's place if
        // there is one.
        _brokenWheel.SetParent(null, true);
        if (_brokenWheelRoot.Exists())
            (_brokenWheel.Position, _brokenWheel.Rotation) = (
                _brokenWheelRoot.Position,
                _brokenWheelRoot.Rotation
            );
    }
}
