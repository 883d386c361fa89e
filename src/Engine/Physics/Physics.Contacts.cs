using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Engine;

// The physics library raises its own events in a non-deterministic order. So contacts are read after the step, and
// all of them before any hook is called, because a hook may destroy objects.
public static partial class Physics
{
    private static readonly Contact Current = new();
    private static readonly List<ContactPoint> Points = [];
    private static List<ContactPair> _touches = [];
    private static List<(long, long)> _touching = [];
    private static List<(long, long)> _lastTouching = [];

    private static void ResetContacts()
    {
        Points.Clear();
        _touches.Clear();
        _touching.Clear();
        _lastTouching.Clear();
    }

    private static void ReportContacts()
    {
        (_touching, _lastTouching) = (_lastTouching, _touching);
        _touching.Clear();
        _touches.Clear();
        Points.Clear();
        foreach (Body body in Bodies)
        {
            if (!body.IsKinematic)
                Gather(body.Raw!);
        }
        _touches.Sort(ContactPair.ByAge);

        // One group per pair of bodies. Both lists of pairs are sorted.
        int old = 0;
        for (int from = 0, to; from < _touches.Count; from = to)
        {
            ContactPair first = _touches[from];
            (long, long) pair = (ContactPair.BodyAge(first.A), ContactPair.BodyAge(first.B));
            Vector3 impulse = first.Impulse;
            for (to = from + 1; to < _touches.Count && ContactPair.ByBodies(first, _touches[to]) == 0; to++)
                impulse += _touches[to].Impulse;
            while (old < _lastTouching.Count && _lastTouching[old].CompareTo(pair) < 0)
                old++;
            bool isOld = old < _lastTouching.Count && _lastTouching[old] == pair;
            // The library also reports contacts that are only predicted; these have no impulse.
            if (!isOld && impulse == Vector3.Zero)
                continue;
            _touching.Add(pair);
            if (!IsAwake(first.A) && !IsAwake(first.B))
                continue;
            Hook hook = isOld ? Hook.ContactStay : Hook.ContactBegin;
            Report(hook, from, to, impulse, false);
            Report(hook, from, to, -impulse, true);
        }
    }

    private static void Gather(RigidBody raw)
    {
        foreach (Arbiter arbiter in raw.Contacts)
        {
            // Contacts of two dynamic bodies are listed for both of them.
            if (arbiter.Body2 == raw && arbiter.Body1.MotionType == MotionType.Dynamic)
                continue;
            ref ContactData data = ref arbiter.Handle.Data;
            // The upper bits mark points that were solved in this step, the lower ones those that still touch after
            // it.
            uint used = (data.UsageMask >> 4) | data.UsageMask;
            if (used == 0)
                continue;
            Collider? one = Owner(arbiter.Body1, data.Key.Key1);
            Collider? two = Owner(arbiter.Body2, data.Key.Key2);
            if (one == null || two == null || !(Hears(one) || Hears(two)))
                continue;
            int start = Points.Count;
            Vector3 middle = arbiter.Body1.Position;
            Vector3 impulse = Vector3.Zero;
            for (int i = 0; i < 4; i++)
            {
                if ((used & (1u << i)) == 0)
                    continue;
                ref ContactData.Contact point = ref Point(ref data, i);
                // The normal points towards the second body.
                Vector3 normal = point.Normal;
                impulse += normal * point.Impulse;
                Points.Add(new ContactPoint(middle + (Vector3)point.RelativePosition1, -normal, one, two));
            }
            int count = Points.Count - start;
            _touches.Add(
                ContactPair.BodyAge(one) < ContactPair.BodyAge(two)
                    ? new ContactPair(one, two, -impulse, start, count)
                    : new ContactPair(two, one, impulse, start, count)
            );
        }
    }

    private static ref ContactData.Contact Point(ref ContactData data, int index)
    {
        switch (index)
        {
            case 0:
                return ref data.Contact0;
            case 1:
                return ref data.Contact1;
            case 2:
                return ref data.Contact2;
            default:
                return ref data.Contact3;
        }
    }

    private static Collider? Owner(RigidBody raw, ulong shape)
    {
        foreach (RigidBodyShape s in raw.Shapes)
        {
            if (s.ShapeId == shape)
                return ((PlacedShape)s).Owner;
        }
        return null;
    }

    private static bool Hears(Collider c) =>
        Hears(c.Object) || (c.Home != null && c.Home.Object != c.Object && Hears(c.Home.Object));

    private static bool Hears(SceneObject o)
    {
        IReadOnlyList<Component> components = o.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i].Hears(Hook.ContactBegin | Hook.ContactStay))
                return true;
        }
        return false;
    }

    private static bool IsAwake(Collider c) => c.Home is { IsAwake: true };

    /// <summary>Calls the hooks on one side of a group of contacts.</summary>
    private static void Report(Hook hook, int from, int to, Vector3 impulse, bool isSecond)
    {
        Current.Begin(impulse);
        for (int i = from; i < to; i++)
        {
            ContactPair touch = _touches[i];
            // An earlier hook may have disabled one of them.
            if (!touch.IsInWorld)
                continue;
            Collider own = isSecond ? touch.B : touch.A;
            for (int k = 0; k < touch.PointCount; k++)
            {
                ContactPoint point = Points[touch.FirstPoint + k];
                Current.Add(
                    point.Own == own
                        ? point
                        : new ContactPoint(point.Place, -point.Normal, own, isSecond ? touch.A : touch.B)
                );
            }
        }
        if (Current.Points.Length > 0)
            Report(hook, Current.Own, Current);
        Current.End();
    }
}
