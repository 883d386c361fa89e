using System.Numerics;
using Jitter2.Dynamics;

namespace Engine;

// The simulation's own events come in another order in every process. What touches is read after the step instead.
public static partial class Physics
{
    private const uint LowMask = 0xF;

    private static readonly Contact Told = new();
    private static List<Touch> _touches = [];
    private static List<Touch> _lastTouches = [];

    private static void ResetContacts()
    {
        _touches.Clear();
        _lastTouches.Clear();
    }

    private static void TellContacts()
    {
        (_touches, _lastTouches) = (_lastTouches, _touches);
        _touches.Clear();
        foreach (var body in Bodies)
        {
            if (!body.IsKinematic)
                Gather(body);
        }
        _touches.Sort(Touch.ByAge);

        var old = 0;
        var kept = 0;
        for (var from = 0; from < _touches.Count; )
        {
            var first = _touches[from];
            var to = from + 1;
            while (to < _touches.Count && Touch.ByBodies(first, _touches[to]) == 0)
                to++;
            while (old < _lastTouches.Count && Touch.ByBodies(_lastTouches[old], first) < 0)
                old++;
            var isOld = old < _lastTouches.Count && Touch.ByBodies(_lastTouches[old], first) == 0;
            // What is about to meet already counts as touching for the simulation, without any impulse.
            if (isOld || Impulse(from, to) != Vector3.Zero)
            {
                _touches[kept++] = first;
                if (IsAwake(first.A) || IsAwake(first.B))
                    Tell(isOld ? Hook.ContactStay : Hook.ContactBegin, from, to);
            }
            from = to;
        }
        _touches.RemoveRange(kept, _touches.Count - kept);
    }

    private static void Gather(Body body)
    {
        var raw = body.Raw!;
        foreach (var arbiter in raw.Contacts)
        {
            // Two bodies that move both have it.
            if (arbiter.Body2 == raw && arbiter.Body1.MotionType == MotionType.Dynamic)
                continue;
            ref var data = ref arbiter.Handle.Data;
            if (data.UsageMask == 0)
                continue;
            var a = Owner(arbiter.Body1, data.Key.Key1);
            var b = Owner(arbiter.Body2, data.Key.Key2);
            if (a == null || b == null || !(Hears(a) || Hears(b)))
                continue;
            _touches.Add(Touch.Age(a) < Touch.Age(b) ? new Touch(a, b, arbiter) : new Touch(b, a, arbiter));
        }
    }

    private static Collider? Owner(RigidBody raw, ulong shape)
    {
        foreach (var s in raw.Shapes)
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
        var components = o.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i].Hears(Hook.ContactBegin | Hook.ContactStay))
                return true;
        }
        return false;
    }

    private static bool IsAwake(Collider c) => c.Home is { IsAwake: true };

    private static Vector3 Impulse(int from, int to)
    {
        var sum = Vector3.Zero;
        for (var i = from; i < to; i++)
        {
            var (a, _, arbiter) = _touches[i];
            ref var data = ref arbiter.Handle.Data;
            var impulse = Vector3.Zero;
            for (var k = 0; k < 4; k++)
            {
                if (IsUsed(data, k))
                    impulse += (Vector3)Point(ref data, k).Normal * Point(ref data, k).Impulse;
            }
            // It pushes the second body.
            sum += a.Shape!.RigidBody == arbiter.Body2 ? impulse : -impulse;
        }
        return sum;
    }

    private static void Tell(Hook hook, int from, int to)
    {
        var impulse = Impulse(from, to);
        Tell(hook, from, to, false, impulse);
        // A listener may have taken one side away, and its contacts with it.
        for (var i = from; i < to; i++)
        {
            if (_touches[i].A.Shape == null || _touches[i].B.Shape == null)
                return;
        }
        Tell(hook, from, to, true, -impulse);
    }

    private static void Tell(Hook hook, int from, int to, bool isSecond, Vector3 impulse)
    {
        var (own, other, _) = _touches[from];
        if (isSecond)
            (own, other) = (other, own);
        Told.Begin(own, other);
        Told.Impulse = impulse;
        for (var i = from; i < to; i++)
        {
            var (a, b, arbiter) = _touches[i];
            if (isSecond)
                (a, b) = (b, a);
            ref var data = ref arbiter.Handle.Data;
            var isBody2 = a.Shape!.RigidBody == arbiter.Body2;
            for (var k = 0; k < 4; k++)
            {
                if (!IsUsed(data, k))
                    continue;
                ref var point = ref Point(ref data, k);
                Vector3 place = arbiter.Body1.Position + point.RelativePosition1;
                Vector3 normal = point.Normal;
                Told.Add(new ContactPoint(place, isBody2 ? normal : -normal, a, b));
            }
        }
        Tell(hook, own, Told);
        Told.End();
    }

    // The upper bits tell what was solved in this step, the lower ones what still touches after it.
    private static bool IsUsed(in ContactData data, int point) =>
        (((data.UsageMask >> 4) | data.UsageMask) & LowMask & (1u << point)) != 0;

    private static ref ContactData.Contact Point(ref ContactData data, int point)
    {
        switch (point)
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
}
