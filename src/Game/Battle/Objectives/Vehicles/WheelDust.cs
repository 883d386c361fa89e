/*
 * Works in two halves joined only by slot 0 of a synced boolean. The fixed step decides whether
 * the wheel raises dust and writes the slot; the frame update, which is not run on the server,
 * reads it and switches the particles. An instance may run either half, so neither may rely on the
 * other's fields.
 */
using KNet;

namespace Game;

/// <summary>Shows dust behind a wheel that rolls on matching ground.</summary>
public sealed class WheelDust : FastBehaviour
{
    /// <summary>
    /// In kilometres per hour, like the controller's Speed.
    /// </summary>
    private const float LeastSpeed = 1;

    [Authored]
    private VehicleController _controller = null!;

    [Authored]
    private SceneObject _dustEffectTemplate = null!;

    [Authored]
    private SceneObject _effectRoot = null!;

    /// <summary>Part of the name of dusty ground.</summary>
    [Authored]
    private string _groundName = "";

    [Authored]
    private SyncBoolVarComponent _syncBoolVarComponent = null!;

    private SceneObject? _dustEffectInstance;
    private KWheelCollider _wheelCollider = null!;
    /// <summary>
    /// Starts as true, so that a first synced value of false switches the new effect off.
    /// </summary>
    private bool _effectIsActive = true;

    protected override void OnWake()
    {
        base.OnWake();
        _wheelCollider = Object.Get<KWheelCollider>()!;
        if (!NetworkEnviroment.IsServer)
        {
            _dustEffectInstance = SceneObjectUtils.Instantiate(_dustEffectTemplate, _effectRoot);
            AddEvent(EventType.OnUpdate);
        }
        if (!NetworkEnviroment.IsClientBehaviour(Object.Get<NetworkIdentity>()))
            AddEvent(EventType.OnFixedUpdate);
    }

    /// <summary>
    /// A disabled collider, as on a destroyed wheel, ends the dust. The ground's name is matched
    /// with regard to case.
    /// </summary>
    protected internal override void OnFixedUpdateEvent() =>
        _syncBoolVarComponent.SetValue(
            0,
            _wheelCollider.IsEnabled
                && _controller.Speed > LeastSpeed
                && _wheelCollider is { HasContact: true, ContactCollider: { } ground }
                && ground.Object.Name.Contains(_groundName, StringComparison.Ordinal)
        );

    protected internal override void OnUpdateEvent()
    {
        // Acts only on a change, so the particle objects are not touched in each frame.
        if (_syncBoolVarComponent.GetValue(0) == _effectIsActive)
            return;
        _effectIsActive = !_effectIsActive;
        SceneObjectUtils.SetParticleSystemChildObjectsActive(_dustEffectInstance, _effectIsActive);
    }
}
