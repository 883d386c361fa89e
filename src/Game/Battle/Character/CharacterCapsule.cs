/*
 * Keeps a capsule collider in proportion to a mover and passes its trigger contacts on as events.
 * Waking records the ratios between the two shapes; each fixed update multiplies the mover's
 * current size by them and resizes the capsule where the authored flags allow it.
 */
using KNet;

namespace Game;

/// <summary>A collider that adapts to the size of the character's mover and reports what it touches.</summary>
public sealed class CharacterCapsule : FastBehaviour
{
    [Authored]
    private Mover _reference = null!;

    [Authored]
    private bool _serverOnly;

    [Authored]
    private bool _triggerEnterEvent;

    [Authored]
    private bool _triggerStayEvent;

    [Authored]
    private bool _updateHeight;

    [Authored]
    private bool _updateRadius;

    /// <summary>The collider isn't changed for differences smaller than this, in metres.</summary>
    [Authored]
    private float _updateEpsilon = 0.01f;

    private ColliderMaterial? _material;
    private Capsule _capsule = null!;

    // The ratios between the sizes of collider and mover in the prefab.
    private float _heightRelationCoeff;
    private float _radiusRelationCoeff;
    private float _centerRelationCoeff;

    public event Action<Collider>? onOverlapEnter;
    public event Action<Collider>? onOverlapStay;
    public event Action<Collider>? onOverlapExit;

    public ColliderMaterial? Material => _material;
    public Capsule Capsule => _capsule;

    protected override void OnWake()
    {
        base.OnWake();
        // A server-only capsule stops here on clients: it gets no engine events, and Capsule and
        // Material stay null.
        if (_serverOnly && NetworkEnviroment.IsClient)
            return;
        AddEvent(EventType.OnFixedUpdate);
        _capsule = Object.Get<Capsule>()!;
        _material = Object.Get<ColliderMaterial>();
        if (_triggerEnterEvent)
        {
            AddEvent(EventType.OnTriggerEnter);
            AddEvent(EventType.OnTriggerExit);
        }
        if (_triggerStayEvent)
            AddEvent(EventType.OnTriggerStay);
        // Measured once: a capsule of 2 m on a mover of 1.6 m gives 1.25, so a mover lowered to 1
        // m later gives 1.25 m.
        _heightRelationCoeff = _capsule.Height / _reference.Height;
        _radiusRelationCoeff = _capsule.Radius / _reference.Radius;
        // The vertical offset between the centres is kept as a share of the capsule's height, so
        // it scales with it.
        _centerRelationCoeff = (_capsule.Centre.Y - _reference.Centre.Y) / _capsule.Height;
    }

    protected internal override void OnFixedUpdateEvent()
    {
        float height = _reference.Height * _heightRelationCoeff,
            radius = _reference.Radius * _radiusRelationCoeff;
        // Compared with the capsule's present size, not the last step's, so slow changes add up
        // until they exceed the limit.
        bool isHeightNew = _updateHeight && MathF.Abs(height - _capsule.Height) > _updateEpsilon,
            isRadiusNew = _updateRadius && MathF.Abs(radius - _capsule.Radius) > _updateEpsilon;
        if (isHeightNew)
            _capsule.Height = height;
        if (isRadiusNew)
            _capsule.Radius = radius;
        // Must follow the height's assignment, which it reads. A shift of the mover's centre alone
        // doesn't move the capsule.
        if (isHeightNew || isRadiusNew)
            _capsule.Centre = new(0, _centerRelationCoeff * _capsule.Height + _reference.Centre.Y, 0);
    }

    protected internal override void OnTriggerEnterEvent(Collider other) => onOverlapEnter?.Invoke(other);

    protected internal override void OnTriggerStayEvent(Collider other) => onOverlapStay?.Invoke(other);

    protected internal override void OnTriggerExitEvent(Collider other) => onOverlapExit?.Invoke(other);
}
