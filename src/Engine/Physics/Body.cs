using System.Numerics;

namespace Engine;

/// <summary>
/// What moves by the laws of physics, with all colliders on its object and below. A kinematic one goes where its object
/// is put instead, and pushes and carries what it meets.
/// </summary>
public sealed class Body : Component
{
    [Authored]
    public float Mass { get; set; } = 1;

    /// <summary>Metres a second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Radians a second about each axis of the world.</summary>
    public Vector3 AngularVelocity { get; set; }

    /// <summary>The centre of mass, seen from the object. By default that of the colliders.</summary>
    public Vector3 Centre { get; set; }

    [Authored]
    public bool IsKinematic { get; set; }

    /// <summary>Also meets what it would pass within one step.</summary>
    [Authored]
    public bool IsContinuous { get; set; }

    /// <summary>Switched off it collides with nothing; triggers and queries still find it.</summary>
    [Authored]
    public bool DetectsContacts { get; set; } = true;

    [Authored]
    public float Friction { get; set; } = 0.6f;

    /// <summary>The part of its speed that a body loses each second.</summary>
    [Authored]
    public float Drag { get; set; }

    [Authored]
    public float AngularDrag { get; set; } = 0.05f;

    public bool IsAwake => false;

    [Pending("wakes a resting body")]
    public void Wake() { }

    /// <summary>Pushes at a point of the world, else at the centre of mass.</summary>
    [Pending("pushes")]
    public void Push(Vector3 amount, PushKind kind, Vector3? at = null) { }

    [Pending("turns")]
    public void Twist(Vector3 amount, PushKind kind) { }

    /// <summary>An impulse away from a point, full there and zero at a radius. Lift lowers the point, so that things fly up.</summary>
    [Pending("blasts away")]
    public void Blast(float strength, Vector3 from, float radius, float lift) { }

    /// <summary>Jumps there without pushing what is on the way.</summary>
    [Pending("jumps")]
    public void Place(Vector3 position, Quaternion rotation) { }

    /// <summary>How fast a point of the world moves that is fixed to this body.</summary>
    [Pending("the speed of a point")]
    public Vector3 VelocityAt(Vector3 p) => default;

    [Pending("the nearest point on the space it takes")]
    public Vector3 ClosestOnBounds(Vector3 p) => p;
}
