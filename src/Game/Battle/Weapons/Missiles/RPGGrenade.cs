/*
 * Pushes itself forward in physics steps and explodes when its trigger meets an obstacle other
 * than the thrower. The blast is placed at the position recorded in the last step, before the
 * contact. Init clears that record, because a reused missile would otherwise keep one from its
 * previous flight.
 */
namespace Game;

/// <summary>A grenade that accelerates by itself and explodes at the first contact.</summary>
public sealed class RPGGrenade : AbstractMissile
{
    [Authored]
    private float Force;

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

    protected internal override void OnTriggerEnterEvent(Collider other)
    {
        if (IsObstacle(other) && !IsThrower(other))
            Explode(_prevPosition);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        base.OnFixedUpdateEvent();
        _prevPosition = Object.Position;
        if (Force != 0)
            Body!.Push(Object.Forward * Force, PushKind.Force);
    }
}
