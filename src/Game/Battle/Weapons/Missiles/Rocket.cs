namespace Game;

/// <summary>A missile that accelerates by itself.</summary>
public sealed class Rocket : AbstractMissile
{
    [Authored]
    private float _forceMult = 100;

    /// <summary>The direction of acceleration in the rocket's local coordinates.</summary>
    [Authored]
    private Vector3 _direction = Vector3.UnitZ;

    /// <summary>If set, the rocket explodes on the ground below the object that it touches.</summary>
    [Authored]
    private bool _explodeToGround;

    private Vector3? _prevPosition;

    protected override void OnWake()
    {
        base.OnWake();
        if (!IsPresenting)
            AddEvent(EventType.OnTriggerEnter);
    }

    public override void Init()
    {
        base.Init();
        _prevPosition = null;
    }

    /// <summary>Makes the rocket fly in the direction in which it points.</summary>
    public void UseDirectionFromObject() => _direction = Vector3.UnitZ;

    /// <summary>
    /// Explodes on the ground below a position. If the ground is too far below, the rocket continues to fly.
    /// </summary>
    public void ExplodeToGround(Vector3 position)
    {
        const float deepest = 10;
        LayerMask ground = GameplayConfig.Instance.projectileWeaponRaycastLayer;
        if (Physics.Ray(position, -Vector3.UnitY, deepest, ground, false, out Hit hit))
            Explode(hit.Point);
    }

    protected internal override void OnTriggerEnterEvent(Collider other)
    {
        if (!IsObstacle(other) || IsThrower(other))
            return;
        if (!_explodeToGround)
            Explode(_prevPosition);
        else if (_prevPosition is { } last)
            ExplodeToGround(last);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        base.OnFixedUpdateEvent();
        if (_direction != Vector3.Zero)
            Body!.Push(Object.DirectionToWorld(Vector3.Normalize(_direction)) * _forceMult, PushKind.Force);
        _prevPosition = Object.Position;
    }
}
