using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A collision shape or, as a trigger, a shape that only detects overlaps. It belongs to the nearest <see
/// cref="Engine.Body"/> on its object or its ancestors; without one it is static and follows its object.
/// </summary>
public abstract class Collider : Component, IFollower
{
    protected const float Thinnest = 0.001f;

    // Smaller movements relative to the body are rounding errors.
    private const float SamePlace = 1e-4f;
    private const float SameTurn = 1 - 1e-6f;

    private RigidBody? _ground;
    private Vector3 _scale;
    private bool _isChanged;
    private uint _parentVersion;

    [Authored]
    public bool IsTrigger
    {
        get;
        set
        {
            if (field == value)
                return;
            // The physics library keeps lists by this setting, so the shape is removed before it changes.
            bool isInWorld = Shape != null;
            Leave();
            field = value;
            if (isInWorld)
                Join();
        }
    }

    public Body? Body
    {
        get
        {
            if (Shape == null)
                return Object.GetAbove<Body>(true);
            if (_parentVersion != SceneObject.ParentVersion)
                Physics.SyncShapes();
            return Home;
        }
    }

    /// <summary>This collider as a <see cref="Engine.Mover"/>, or null.</summary>
    public Mover? Mover => this as Mover;

    /// <summary>The bounding box in world space. Empty while the collider is disabled.</summary>
    public Bounds Bounds
    {
        get
        {
            Physics.SyncShapes();
            if (Shape == null)
                return new Bounds(Object.Position, Vector3.Zero);
            Shape.CalculateBoundingBox(
                Shape.RigidBody.Orientation,
                Shape.RigidBody.Position,
                out JBoundingBox box
            );
            return Bounds.FromMinMax(box.Min, box.Max);
        }
    }

    /// <summary>The shape in the physics library, while the collider is enabled.</summary>
    internal PlacedShape? Shape { get; private set; }

    /// <summary>The body that the shape belongs to.</summary>
    internal Body? Home { get; private set; }

    /// <summary>Whether it stops bodies. Triggers and movers don't.</summary>
    internal bool IsSolid => !IsTrigger && this is not Engine.Mover;

    internal bool HasIgnored { get; set; }

    /// <summary>The centre of the shape, in the object's local space.</summary>
    private protected abstract Vector3 Middle { get; }

    /// <summary>Creates or updates the shape. Null while there is no data for it.</summary>
    private protected abstract RigidBodyShape? Fit(Vector3 scale);

    /// <summary>The closest point of the collider, or the point itself if it is inside.</summary>
    public Vector3 ClosestPoint(Vector3 p)
    {
        Physics.SyncShapes();
        if (Shape == null)
            return Object.Position;
        bool isApart = Shape.Distance(
            SupportPrimitives.CreatePoint(),
            JQuaternion.Identity,
            p,
            out _,
            out JVector point,
            out _,
            out _
        );
        return isApart ? point : p;
    }

    protected override void OnEnabled() => Join();

    protected override void OnDisabled() => Leave();

    protected override void OnDestroyed() => Physics.Forget(this);

    /// <summary>To be called after a change of the shape.</summary>
    private protected void Changed()
    {
        if (Shape != null)
        {
            _isChanged = true;
            Physics.Note(Object);
        }
        else if (IsRunning)
            Join();
    }

    /// <summary>Attaches the collider to its current body, or to the static world.</summary>
    internal void Rejoin()
    {
        Leave();
        Join();
    }

    void IFollower.Follow()
    {
        if (Shape == null)
            return;
        if (_parentVersion != SceneObject.ParentVersion)
        {
            _parentVersion = SceneObject.ParentVersion;
            if (FindHome() != Home)
            {
                Rejoin();
                return;
            }
        }
        Vector3 scale = Object.WorldScale;
        bool isFitted = _isChanged || scale != _scale;
        if (isFitted)
        {
            _scale = scale;
            _isChanged = false;
            if (Fit(scale) != Shape.OriginalShape)
            {
                Rejoin();
                return;
            }
        }
        if (Home == null)
        {
            Stand(isFitted);
            return;
        }
        (Vector3 offset, Quaternion turn) = PlaceOn(Home);
        if (
            !isFitted
            && Vector3.DistanceSquared(offset, Shape.Offset) < SamePlace * SamePlace
            && MathF.Abs(Quaternion.Dot(turn, Shape.Turn)) > SameTurn
        )
            return;
        Shape.Put(offset, turn);
        Home.ShapeMoved(this, isFitted);
    }

    /// <summary>Repositions the shape after the body's centre of mass has changed.</summary>
    internal void Recentre()
    {
        (Vector3 offset, Quaternion turn) = PlaceOn(Home!);
        Shape!.Put(offset, turn);
    }

    private void Join()
    {
        _parentVersion = SceneObject.ParentVersion;
        _scale = Object.WorldScale;
        _isChanged = false;
        if (Fit(_scale) is not { } form)
            return;
        Home = FindHome();
        Shape = new PlacedShape(this, form);
        if (Home != null)
        {
            (Vector3 offset, Quaternion turn) = PlaceOn(Home);
            Shape.Put(offset, turn);
            Home.Take(this);
        }
        else
        {
            _ground = Physics.World.CreateRigidBody();
            _ground.MotionType = MotionType.Static;
            _ground.Friction = Engine.Body.UsualFriction;
            _ground.Data.Position = Object.ToWorld(Middle);
            _ground.Data.Orientation = Object.Rotation;
            _ground.AddShape(Shape, MassInertiaUpdateMode.Preserve);
        }
        Physics.Add(this);
    }

    private void Leave()
    {
        if (Shape == null)
            return;
        Physics.Drop(this);
        if (_ground is { IsValid: true })
            Physics.World.Remove(_ground);
        Home?.Lose(this);
        Home = null;
        _ground = null;
        Shape = null;
    }

    private Body? FindHome()
    {
        for (SceneObject? at = Object; at != null; at = at.Parent)
        {
            if (at.Followers == null)
                continue;
            foreach (IFollower follower in at.Followers)
            {
                if (follower is Body body)
                    return body;
            }
        }
        return null;
    }

    private void Stand(bool isFitted)
    {
        JVector position = Object.ToWorld(Middle);
        JQuaternion rotation = Object.Rotation;
        ref RigidBodyData at = ref _ground!.Data;
        // Moving a shape wakes the bodies that rest on it, so it is avoided.
        if (!isFitted && at.Position == position && at.Orientation == rotation)
            return;
        at.Position = position;
        _ground.Orientation = rotation;
    }

    private (Vector3 Offset, Quaternion Turn) PlaceOn(Body home)
    {
        if (home.Object == Object)
            return (Middle * _scale - home.CentreOfMass, Quaternion.Identity);
        Quaternion back = Quaternion.Inverse(home.Object.Rotation);
        Vector3 offset = Vector3.Transform(Object.ToWorld(Middle) - home.Object.Position, back);
        return (offset - home.CentreOfMass, Quaternion.Normalize(back * Object.Rotation));
    }
}
