/*
 * Launch fixes the direction and length of the flight, and each frame's update then moves the
 * rocket until a ray hits something or the length is used up. Explode ends the flight. A server
 * doesn't register for the update, so the rocket stays where it was launched there.
 */
namespace Game;

/// <summary>
/// A rocket that causes no damage. It flies straight and shows an explosion at its target, or at the first obstacle.
/// </summary>
public sealed class CosmeticRocket : FastBehaviour
{
    [Authored]
    public float distanceToIgnoreCollision = 1;

    /// <summary>Speed in metres per second.</summary>
    [Authored]
    public float Speed = 1;

    [Authored]
    public LayerMask CollisionMask;

    [Authored]
    private float _minDistanceToCheck = 0.1f;

    [Authored]
    public ObjectEffect ExplosionEffect = new();

    [Authored]
    public MissileTrail? TrailTemplate;

    [Authored]
    public float ObjectDestructionDelay = 1;

    public Vector3 Vec;

    private Vector3 _start;
    private float _distance;
    private float _distancePassed;
    private float _distPassedToTrace;
    private bool _dead;

    protected override void OnWake()
    {
        base.OnWake();
        if (!KNet.NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    public void Launch(Vector3 from, Vector3 to)
    {
        _start = Object.Position = from;
        _distance = Vector3.Distance(from, to);
        _distancePassed = 0;
        // Equal points would divide by zero, so any fixed direction serves.
        Vec = _distance > 0 ? (to - from) / _distance : Vector3.UnitZ;
        Object.LookAt(from + Vec);
        if (!TrailTemplate.Exists())
            return;
        MissileTrail trail = TrailTemplate.Clone();
        trail.OnSpawn(Object);
        trail.Show();
    }

    protected internal override void OnUpdateEvent()
    {
        if (_dead)
            return;
        float step = deltaTime * Speed;
        Object.Position += Vec * step;
        _distancePassed += step;
        _distPassedToTrace += step;
        if (_distancePassed > distanceToIgnoreCollision && _distPassedToTrace > _minDistanceToCheck)
        {
            // Subtracting keeps the remainder for the next check. The ray starts at the launch
            // point, so the stretch flown between two checks is covered too.
            _distPassedToTrace -= _minDistanceToCheck;
            if (Physics.Line(_start, Object.Position, CollisionMask, false, out Hit hit))
            {
                Object.Position = hit.Point;
                Explode();
                return;
            }
        }
        // The rocket may pass its target by up to one step: with 10 m to fly and steps of 0.3 m it
        // explodes at 10.2 m.
        if (_distancePassed > _distance)
            Explode();
    }

    private void Explode()
    {
        // The object outlives the explosion by ObjectDestructionDelay, and the flag keeps it from
        // moving or exploding again meanwhile.
        _dead = true;
        ExplosionEffect.Play(Object);
        Object.Destroy(ObjectDestructionDelay);
    }
}
