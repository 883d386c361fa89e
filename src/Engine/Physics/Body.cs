using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A rigid body, with all colliders on its object and below. A kinematic one follows its object instead of forces,
/// and pushes and carries what it touches.
/// </summary>
public sealed class Body : Component, IFollower
{
    internal const float UsualFriction = 0.6f;

    // Tolerance below which a kinematic body has reached its object.
    private const float SamePlace = 1e-5f;

    private readonly List<Collider> _colliders = [];
    private RigidBody? _raw;
    private Vector3? _centre;
    private Vector3 _velocity;
    private Vector3 _angularVelocity;
    private uint _writtenVersion;

    // The object's local pose before and after the last step.
    private Pose _before;
    private Pose _after;

    private int _solids;
    private bool _isUnweighed;
    private bool _isDriven;
    private bool _isMoving;

    // Not simulated yet, because its position may still be changed by the code that created it.
    private bool _isNew;

    [Authored]
    public float Mass
    {
        get;
        set
        {
            field = value;
            _isUnweighed = true;
        }
    } = 1;

    /// <summary>Metres per second. Only set it on dynamic bodies.</summary>
    public Vector3 Velocity
    {
        get => _raw?.Velocity ?? _velocity;
        set
        {
            _velocity = value;
            if (_raw != null && !IsKinematic)
                _raw.Velocity = value;
        }
    }

    /// <summary>Radians per second about the world's axes.</summary>
    public Vector3 AngularVelocity
    {
        get => _raw?.AngularVelocity ?? _angularVelocity;
        set
        {
            _angularVelocity = value;
            if (_raw != null && !IsKinematic)
                _raw.AngularVelocity = value;
        }
    }

    /// <summary>The centre of mass in the object's local space. By default that of the colliders.</summary>
    public Vector3 Centre
    {
        get
        {
            UpdateMass();
            return _centre ?? CentreOfMass;
        }
        set
        {
            _centre = value;
            _isUnweighed = true;
        }
    }

    [Authored]
    public bool IsKinematic
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (_raw == null)
                return;
            _raw.MotionType = value ? MotionType.Kinematic : MotionType.Dynamic;
            _isDriven = false;
            if (value)
                Halt();
            else
                PutThere();
        }
    }

    /// <summary>Continuous collision detection: also collides with what it would pass within one step.</summary>
    [Authored]
    public bool IsContinuous
    {
        get;
        set
        {
            field = value;
            if (_raw != null)
                _raw.EnableCcd = value;
        }
    }

    /// <summary>If false it collides with nothing, but triggers and queries still detect it.</summary>
    [Authored]
    public bool DetectsContacts
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (_raw != null)
                Physics.EndContacts(_raw);
        }
    } = true;

    [Authored]
    public float Friction
    {
        get;
        set
        {
            field = value;
            if (_raw != null)
                _raw.Friction = MathF.Max(value, 0);
        }
    } = UsualFriction;

    /// <summary>Linear damping: the fraction of its velocity that the body loses per second.</summary>
    [Authored]
    public float Drag
    {
        get;
        set
        {
            field = value;
            SetDamping();
        }
    }

    [Authored]
    public float AngularDrag
    {
        get;
        set
        {
            field = value;
            SetDamping();
        }
    } = 0.3f;

    public bool IsAwake => _raw is { IsActive: true };

    /// <summary>The body of the physics library, while this component is enabled.</summary>
    internal RigidBody? Raw => _raw;

    /// <summary>Relative to the object, in its rotation but without its scale.</summary>
    internal Vector3 CentreOfMass { get; private set; }

    /// <summary>The simulation knows where the object is.</summary>
    internal bool IsInPlace => Object.PoseVersion == _writtenVersion && !_isNew;

    /// <summary>Bodies connected by joints, with which it doesn't collide.</summary>
    internal List<Body> Jointed { get; } = [];

    public void Wake() => _raw?.SetActivationState(true);

    /// <summary>Stops simulating the body and those joined to it until something touches, pushes or wakes them.</summary>
    public void Sleep()
    {
        Velocity = AngularVelocity = Vector3.Zero;
        _raw?.SetActivationState(false);
    }

    /// <summary>Applies a force or impulse at a point in world space, or at the centre of mass.</summary>
    public void Push(Vector3 amount, PushKind kind, Vector3? at = null)
    {
        if (_raw == null || IsKinematic)
            return;
        UpdateMass();
        // Applied as an impulse, because the library would apply a force one step later.
        if (kind is PushKind.Force or PushKind.Acceleration)
            amount *= Clock.Step;
        if (kind is PushKind.Acceleration or PushKind.Velocity)
            amount *= _raw.Mass;
        if (at is { } point)
            _raw.ApplyImpulse(amount, point);
        else
            _raw.ApplyImpulse(amount);
    }

    public void Twist(Vector3 amount, PushKind kind)
    {
        if (_raw == null || IsKinematic)
            return;
        UpdateMass();
        if (kind is PushKind.Force or PushKind.Acceleration)
            amount *= Clock.Step;
        if (kind is PushKind.Force or PushKind.Impulse)
            amount = JVector.Transform(amount, _raw.Data.InverseInertiaWorld);
        _raw.AngularVelocity += amount;
    }

    /// <summary>
    /// Applies an explosion: an impulse away from a point, which decreases to zero at the radius. Lift lowers the
    /// point, so that objects fly up.
    /// </summary>
    public void Blast(float strength, Vector3 from, float radius, float lift)
    {
        if (_raw == null || IsKinematic || radius <= 0)
            return;
        Vector3 nearest = ClosestPoint(from);
        float share = 1 - Vector3.Distance(nearest, from) / radius;
        if (share <= 0)
            return;
        from.Y -= lift;
        Vector3 way = (Vector3)_raw.Position - from;
        way = way.LengthSquared() > 1e-8f ? Vector3.Normalize(way) : Vector3.UnitY;
        Push(way * (strength * share), PushKind.Impulse, nearest);
    }

    /// <summary>Teleports the body without pushing what is in between.</summary>
    public void Place(Vector3 position, Quaternion rotation)
    {
        Object.SetWorldPose(position, rotation);
        if (_raw == null)
            return;
        PutThere();
        _isDriven = false;
        if (IsKinematic)
            Halt();
    }

    /// <summary>The velocity of a point of the body, in world space.</summary>
    public Vector3 VelocityAt(Vector3 p) =>
        _raw == null
            ? _velocity
            : (Vector3)_raw.Velocity + Vector3.Cross(_raw.AngularVelocity, p - (Vector3)_raw.Position);

    /// <summary>The closest point on the bounding box of all solid colliders.</summary>
    public Vector3 ClosestOnBounds(Vector3 p)
    {
        Bounds? bounds = null;
        foreach (Collider c in _colliders)
        {
            if (c.IsSolid)
                bounds = bounds?.Including(c.Bounds) ?? c.Bounds;
        }
        return bounds?.ClosestPoint(p) ?? Object.Position;
    }

    protected override void OnEnabled()
    {
        _raw = Physics.World.CreateRigidBody();
        _raw.MotionType = IsKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        _raw.Friction = MathF.Max(Friction, 0);
        _raw.EnableCcd = IsContinuous;
        SetDamping();
        _isUnweighed = _isNew = true;
        _before = _after = default;
        PutThere();
        if (!IsKinematic)
        {
            _raw.Velocity = _velocity;
            _raw.AngularVelocity = _angularVelocity;
        }
        Physics.Add(this);
        Physics.RejoinBelow(Object);
    }

    protected override void OnDisabled()
    {
        if (_raw == null)
            return;
        _velocity = _angularVelocity = default;
        Physics.Drop(this);
        if (_raw.IsValid)
            Physics.World.Remove(_raw);
        _raw = null;
        _isDriven = _isMoving = false;
        // If only this component is removed, its colliders stay as static ones.
        if (Object.IsActiveInTree)
            Physics.RejoinBelow(Object);
    }

    internal void Take(Collider c)
    {
        _raw!.AddShape(c.Shape!, MassInertiaUpdateMode.Preserve);
        _colliders.Add(c);
        CountSolids();
    }

    internal void Lose(Collider c)
    {
        if (c.Shape!.RigidBody == _raw && _raw != null)
            _raw.RemoveShape(c.Shape, MassInertiaUpdateMode.Preserve);
        _colliders.Remove(c);
        CountSolids();
    }

    /// <summary>Called when a collider has moved relative to the body or changed its size.</summary>
    internal void ShapeMoved(Collider c, bool isFitted)
    {
        Physics.World.DynamicTree.Update(c.Shape!);
        if (!c.IsSolid)
            return;
        _isUnweighed |= isFitted;
        _raw!.ClearContactCache();
        Wake();
    }

    void IFollower.Follow()
    {
        if (_raw == null || Object.PoseVersion == _writtenVersion)
            return;
        if (IsKinematic && _solids > 0 && !_isNew)
            _isDriven = true;
        else
            PutThere();
    }

    /// <summary>Called before a step: updates the mass and moves a kinematic body towards its object.</summary>
    internal void Prepare()
    {
        UpdateMass();
        if (_isNew)
            _before = Object.LocalPose;
        _isNew = false;
        if (!IsKinematic)
            return;
        if (!_isDriven)
        {
            if (_isMoving)
                Halt();
            return;
        }
        _isDriven = false;
        (Vector3 position, Quaternion rotation) = Aim();
        ref RigidBodyData at = ref _raw!.Data;
        Vector3 way = position - (Vector3)at.Position;
        Quaternion turn = rotation * Quaternion.Inverse(at.Orientation);
        if (turn.W < 0)
            turn = -turn;
        Vector3 axis = new(turn.X, turn.Y, turn.Z);
        float sine = axis.Length();
        float angle = 2 * Trig.Atan2(sine, turn.W);
        _isMoving = way.LengthSquared() > SamePlace * SamePlace || angle > SamePlace;
        if (!_isMoving)
        {
            Halt();
            return;
        }
        _raw.Velocity = way / Clock.Step;
        _raw.AngularVelocity = sine > 1e-9f ? axis * (angle / sine / Clock.Step) : Vector3.Zero;
    }

    /// <summary>Called after a step: moves the object to the body's new position.</summary>
    internal void Report()
    {
        if (IsKinematic || !_raw!.IsActive)
            return;
        ref RigidBodyData at = ref _raw.Data;
        Quaternion rotation = at.Orientation;
        Object.SetWorldPose((Vector3)at.Position - Vector3.Transform(CentreOfMass, rotation), rotation);
        _writtenVersion = Object.PoseVersion;
    }

    /// <summary>Called before all other code of a step, which may move a kinematic body.</summary>
    internal void BeginStep() => _before = Object.LocalPose;

    internal void EndStep() => _after = Object.LocalPose;

    /// <summary>Whether the last step has moved the object, and nothing else has since.</summary>
    internal bool HasMoved(out Pose from, out Pose to)
    {
        (from, to) = (_before, _after);
        return from != to && Object.LocalPose == to;
    }

    /// <summary>Keeps the simulation from following the last movement of the object.</summary>
    internal void Stay() => _writtenVersion = Object.PoseVersion;

    private void CountSolids()
    {
        _isUnweighed = true;
        _solids = 0;
        foreach (Collider c in _colliders)
            _solids += c.IsSolid ? 1 : 0;
    }

    /// <summary>Moves the object again if an ancestor has moved it meanwhile.</summary>
    internal void Correct()
    {
        if (Object.PoseVersion != _writtenVersion)
            Report();
    }

    private Vector3 ClosestPoint(Vector3 p)
    {
        Vector3 nearest = (Vector3)_raw!.Position;
        float least = float.MaxValue;
        foreach (Collider c in _colliders)
        {
            if (!c.IsSolid)
                continue;
            Vector3 point = c.ClosestPoint(p);
            float distance = Vector3.DistanceSquared(point, p);
            if (distance >= least)
                continue;
            least = distance;
            nearest = point;
        }
        return nearest;
    }

    private (Vector3 Position, Quaternion Rotation) Aim()
    {
        Quaternion rotation = Object.Rotation;
        return (Object.Position + Vector3.Transform(CentreOfMass, rotation), rotation);
    }

    private void PutThere()
    {
        (Vector3 position, Quaternion rotation) = Aim();
        _raw!.Data.Position = position;
        _raw.Orientation = rotation;
        _writtenVersion = Object.PoseVersion;
    }

    private void Halt()
    {
        _isMoving = false;
        _raw!.Velocity = Vector3.Zero;
        _raw.AngularVelocity = Vector3.Zero;
    }

    private void SetDamping()
    {
        if (_raw != null)
            _raw.Damping = (Math.Clamp(Drag * Clock.Step, 0, 1), Math.Clamp(AngularDrag * Clock.Step, 0, 1));
    }

    /// <summary>Recalculates mass, centre of mass and inertia after a change.</summary>
    private void UpdateMass()
    {
        if (!_isUnweighed || _raw == null)
            return;
        _isUnweighed = false;
        float mass = MathF.Max(Mass, 1e-4f);
        (Vector3 moment, float weight) = (Vector3.Zero, 0f);
        foreach (Collider c in _colliders)
        {
            if (!c.IsSolid)
                continue;
            c.Shape!.CalculateMassInertia(out _, out JVector middle, out float part);
            moment += (Vector3)middle * part;
            weight += part;
        }
        Vector3 centre =
            _centre is { } set ? set * Object.WorldScale
            : weight > 0 ? CentreOfMass + moment / weight
            : Vector3.Zero;
        if (Vector3.DistanceSquared(centre, CentreOfMass) > 1e-10f)
            Recentre(centre);
        // Without colliders it has the inertia of a sphere with a radius of half a metre.
        JSymmetricMatrix inertia = JSymmetricMatrix.Identity * (0.1f * mass);
        if (weight > 0)
        {
            JSymmetricMatrix sum = JSymmetricMatrix.Zero;
            foreach (Collider c in _colliders)
            {
                if (!c.IsSolid)
                    continue;
                c.Shape!.CalculateMassInertia(out JSymmetricMatrix part, out _, out _);
                sum += part;
            }
            inertia = sum * (mass / weight);
        }
        _raw.SetMassInertia(inertia, mass);
    }

    private void Recentre(Vector3 centre)
    {
        Quaternion rotation = _raw!.Orientation;
        Vector3 shift = Vector3.Transform(centre - CentreOfMass, rotation);
        Vector3 velocity = VelocityAt((Vector3)_raw.Position + shift);
        CentreOfMass = centre;
        foreach (Collider c in _colliders)
            c.Recentre();
        _raw.Position += (JVector)shift;
        if (!IsKinematic)
            _raw.Velocity = velocity;
    }
}
