using System.Numerics;
using Jitter2;

namespace Engine;

/// <summary>The physics simulation and its queries.</summary>
public static partial class Physics
{
    private static readonly Vector3 UsualGravity = new(0, -9.81f, 0);

    private static readonly List<Body> Bodies = [];
    private static readonly List<Joint> Joints = [];
    private static readonly List<Collider> Triggers = [];
    private static readonly List<Collider> Found = [];
    private static readonly List<SceneObject> Noted = [];

    /// <summary>
    /// If false, no steps are simulated and no contacts or triggers are reported; queries still work.
    /// </summary>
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
        Shown.Clear();
        Interpolated = null;
        IsRunning = true;
        Gravity = UsualGravity;
        ResetPairs();
        ResetTriggers();
        ResetContacts();
    }

    internal static void Advance()
    {
        SyncShapes();
        if (!IsRunning)
            return;
        foreach (Body body in Bodies)
            body.Prepare();
        foreach (Joint joint in Joints)
            joint.Prepare();
        World.Gravity = Gravity;
        World.Step(Clock.Step, false);
        foreach (Body body in Bodies)
            body.Report();
        // Bodies that moved their objects also moved the bodies below, which have to be corrected.
        foreach (Body body in Bodies)
            body.Correct();
        BreakJoints();
        ReportContacts();
        ReportTriggers();
    }

    /// <summary>
    /// Queues an object with bodies or colliders that has moved; they are updated before the next query or step.
    /// </summary>
    internal static void Note(SceneObject o)
    {
        if (o.IsNoted || o.Followers == null)
            return;
        o.IsNoted = true;
        Noted.Add(o);
    }

    /// <summary>Moves all shapes to the positions of their objects.</summary>
    internal static void SyncShapes()
    {
        if (Noted.Count == 0)
            return;
        // The loop can add more objects to the list.
        for (int i = 0; i < Noted.Count; i++)
        {
            SceneObject o = Noted[i];
            o.IsNoted = false;
            if (o.Followers is not { } followers)
                continue;
            // Iterated backwards, because a collider that changes its body is removed and added at the end.
            for (int k = followers.Count - 1; k >= 0; k--)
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
        foreach (Joint joint in Joints)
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

    /// <summary>Called when a body was added or removed: colliders below are attached again.</summary>
    internal static void RejoinBelow(SceneObject o)
    {
        Found.Clear();
        o.CollectBelow(Found, false);
        foreach (Collider c in Found)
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
        // A pose reports changes only after it was read.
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
        World world = new() { SolveMode = SolveMode.Deterministic, BroadPhaseFilter = new PairFilter() };
        world.DynamicTree.Filter = PairFilter.CanMeet;
        return world;
    }
}
