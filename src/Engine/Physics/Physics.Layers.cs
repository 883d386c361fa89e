using Jitter2.Dynamics;

namespace Engine;

// Which colliders can collide. Contacts that are no longer allowed are removed explicitly, because a resting body
// would otherwise stay in the air.
public static partial class Physics
{
    public const int LayerCount = 32;

    private static readonly uint[] Meets = new uint[LayerCount];
    private static readonly HashSet<(long, long)> Ignored = [];
    private static readonly List<Arbiter> Ending = [];

    /// <summary>Disables or enables collisions between two colliders.</summary>
    public static void Ignore(Collider a, Collider b, bool ignore = true)
    {
        if (a == b || !a.Exists() || !b.Exists())
            return;
        if (!ignore)
        {
            Ignored.Remove(Pair(a, b));
            return;
        }
        if (!Ignored.Add(Pair(a, b)))
            return;
        a.HasIgnored = b.HasIgnored = true;
        EndContacts(a);
    }

    public static bool IsIgnored(Collider a, Collider b) =>
        a.HasIgnored && b.HasIgnored && Ignored.Contains(Pair(a, b));

    public static bool LayersCollide(int a, int b) => (Meets[a & 31] & (1u << b)) != 0;

    public static void SetLayersCollide(int a, int b, bool yes)
    {
        if (LayersCollide(a, b) == yes)
            return;
        Meets[a & 31] ^= 1u << b;
        if ((a & 31) != (b & 31))
            Meets[b & 31] ^= 1u << a;
        if (yes)
            return;
        foreach (Body body in Bodies)
            EndContacts(body.Raw!);
    }

    internal static bool CanMeet(Collider a, Collider b) =>
        LayersCollide(a.Object.Layer, b.Object.Layer) && !IsIgnored(a, b);

    internal static void LayerChanged(SceneObject o)
    {
        if (o.Followers == null)
            return;
        foreach (IFollower follower in o.Followers)
        {
            if (follower is Collider c)
                EndContacts(c);
        }
    }

    /// <summary>
    /// Removes the contacts of a body and wakes both sides. Allowed contacts are created again in the next step.
    /// </summary>
    internal static void EndContacts(RigidBody raw)
    {
        Ending.Clear();
        foreach (Arbiter arbiter in raw.Contacts)
            Ending.Add(arbiter);
        foreach (Arbiter arbiter in Ending)
            World.Remove(arbiter);
        Ending.Clear();
    }

    internal static void Forget(Collider c)
    {
        if (c.HasIgnored)
            Ignored.RemoveWhere(pair => pair.Item1 == c.Age || pair.Item2 == c.Age);
    }

    private static void EndContacts(Collider c)
    {
        if (c.Shape?.RigidBody is { } raw)
            EndContacts(raw);
    }

    private static (long, long) Pair(Collider a, Collider b) =>
        a.Age < b.Age ? (a.Age, b.Age) : (b.Age, a.Age);

    private static void ResetPairs()
    {
        Ignored.Clear();
        Array.Fill(Meets, uint.MaxValue);
    }
}
