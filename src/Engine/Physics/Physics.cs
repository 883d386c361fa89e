using System.Numerics;
using Jitter2;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>The simulation and what can be asked of it.</summary>
public static partial class Physics
{
    private static readonly Vector3 UsualGravity = new(0, -9.81f, 0);

    private static readonly List<Body> Bodies = [];
    private static readonly List<Joint> Joints = [];
    private static readonly List<Collider> Triggers = [];
    private static readonly List<Collider> Found = [];
    private static readonly List<SceneObject> Noted = [];

    /// <summary>Switched off, nothing moves by itself and no contact or trigger is told; queries still work.</summary>
    public static bool IsRunning { get; set; } = true;

    public static Vector3 Gravity { get; set; } = UsualGravity;

    internal static World World { get; private set; } = MakeWorld();

    internal static void Reset()
    {
        World.Dispose();
        World = MakeWorld();
        Bodies.Clear();
        Joints.Clear();
        Triggers.Clear();
        Noted.Clear();
        IsRunning = true;
        Gravity = UsualGravity;
        ResetPairs();
        ResetTriggers();
        ResetContacts();
    }

    internal static void Advance()
    {
        Settle();
        if (!IsRunning)
            return;
        foreach (var body in Bodies)
            body.Prepare();
        foreach (var joint in Joints)
            joint.Prepare();
        World.Gravity = Gravity;
        World.Step(Clock.Step, false);
        foreach (var body in Bodies)
            body.Report();
        // One that reported late took along the bodies below it.
        foreach (var body in Bodies)
            body.Correct();
        BreakJoints();
        TellContacts();
        TellTriggers();
    }

    /// <summary>An object with followers moved; they hear of it before the next query or step.</summary>
    internal static void Note(SceneObject o)
    {
        if (o.IsNoted || o.Followers == null)
            return;
        o.IsNoted = true;
        Noted.Add(o);
    }

    /// <summary>Brings all shapes to the places of their objects.</summary>
    internal static void Settle()
    {
        if (Noted.Count == 0)
            return;
        // Following can note more objects.
        for (var i = 0; i < Noted.Count; i++)
        {
            var o = Noted[i];
            o.IsNoted = false;
            if (o.Followers is not { } followers)
                continue;
            // Backwards: one that changes its home leaves the list and comes back at its end.
            for (var k = followers.Count - 1; k >= 0; k--)
                followers[k].Follow();
        }
        Noted.Clear();
    }

    internal static void Add(Body body)
    {
        Bodies.Add(body);
        Follow(body.Object, body);
    }

    internal static void Drop(Body body)
    {
        foreach (var joint in Joints)
            joint.Release(body);
        Bodies.Remove(body);
        Unfollow(body.Object, body);
    }

    internal static void Add(Collider c)
    {
        if (c.IsTrigger)
            Triggers.Add(c);
        Follow(c.Object, c);
    }

    internal static void Drop(Collider c)
    {
        Triggers.Remove(c);
        Unfollow(c.Object, c);
    }

    internal static void Add(Joint joint) => Joints.Add(joint);

    internal static void Drop(Joint joint) => Joints.Remove(joint);

    /// <summary>A body came or went: colliders below find their home anew.</summary>
    internal static void RejoinBelow(SceneObject o)
    {
        Found.Clear();
        o.CollectBelow(Found, false);
        foreach (var c in Found)
        {
            if (c.Shape != null)
                c.Rejoin();
        }
        Found.Clear();
    }

    private static void Follow(SceneObject o, IFollower follower)
    {
        o.Followers ??= new List<IFollower>(1);
        o.Followers.Add(follower);
        // Only a pose that was read reports its changes.
        _ = o.World;
    }

    private static void Unfollow(SceneObject o, IFollower follower)
    {
        o.Followers!.Remove(follower);
        if (o.Followers.Count == 0)
            o.Followers = null;
    }

    private static World MakeWorld()
    {
        var world = new World { SolveMode = SolveMode.Deterministic, BroadPhaseFilter = new PairFilter() };
        world.DynamicTree.Filter = PairFilter.CanMeet;
        return world;
    }
}
