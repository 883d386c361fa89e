using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// Moves an upright capsule through the level: it slides along walls and climbs steps and ramps. Queries find the
/// capsule, but it causes no contacts and blocks neither bodies nor other movers.
/// </summary>
public sealed class Mover : CentredCollider
{
    // Minimum distance between capsule and walls.
    private const float Skin = 0.01f;
    private const int Slides = 3;
    private const int Pushes = 4;

    // The ground is detected by sweeping a flat disc: a sphere would slip off the edge of a step.
    private const float DiscShare = 0.6f;
    private const float DiscHalfHeight = 0.02f;

    // Higher steps require enough headroom.
    private const float NoticedClimb = 0.05f;

    private static readonly Collider[] Around = new Collider[32];

    private CapsuleShape? _form;

    [Authored]
    public float Radius
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = 0.35f;

    [Authored]
    public float Height
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = 1.8f;

    [Authored]
    public float StepHeight { get; set; } = 0.3f;

    /// <summary>The steepest slope that it climbs, in degrees.</summary>
    [Authored]
    public float MaxSlope { get; set; } = 45;

    /// <summary>The layers that block it.</summary>
    [Authored]
    public LayerMask Mask { get; set; } = LayerMask.All;

    /// <summary>The actual velocity of the last move, in metres per second.</summary>
    public Vector3 Velocity { get; private set; }

    public bool IsGrounded { get; private set; }

    private QueryFilter QueryFilter => new(Mask, false, this);

    private protected override RigidBodyShape Fit(Vector3 scale) =>
        Capsule.Fit(ref _form, Radius, Height, scale);

    public void Move(Vector3 by)
    {
        if (Shape == null)
            return;
        Physics.SyncShapes();
        Vector3 start = Object.Position;
        Trunk trunk = new(this);
        Vector3 foot = Object.ToWorld(Centre) - new Vector3(0, trunk.CentreHeight, 0);
        Vector3 from = foot;

        PushOut(trunk, ref foot);
        Vector3 before = foot;
        Slide(trunk, ref foot, by with { Y = 0 });
        if (by.Y > 0)
            Rise(trunk, ref foot, by.Y);
        else if (!Stand(trunk, ref foot, -by.Y, before))
        {
            // Too steep or not enough headroom: restore the previous position.
            foot = before;
            Stand(trunk, ref foot, -by.Y, null);
        }

        if (foot != from)
            Object.Position = start + (foot - from);
        Velocity = Clock.Delta > 0 ? (foot - from) / Clock.Delta : Vector3.Zero;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Velocity = Vector3.Zero;
        IsGrounded = false;
    }

    /// <summary>
    /// Resolves overlaps with colliders that moved into the capsule, or at a position that was set by code.
    /// </summary>
    private void PushOut(in Trunk trunk, ref Vector3 foot)
    {
        for (int i = 0; i < Pushes; i++)
        {
            Vector3 centre = trunk.Centre(foot);
            OverlapCast<ProbeForm> cast = new(trunk.Form, centre, trunk.Extents, QueryFilter, Around);
            Physics.Search(ref cast);
            if (cast.Count == 0)
                return;
            for (int k = 0; k < cast.Count; k++)
            {
                PlacedShape shape = Around[k].Shape!;
                ref RigidBodyData at = ref shape.RigidBody.Data;
                bool isInside = NarrowPhase.MprEpa(
                    trunk.Form,
                    shape,
                    JQuaternion.Identity,
                    at.Orientation,
                    trunk.Centre(foot),
                    at.Position,
                    out _,
                    out _,
                    out JVector normal,
                    out float depth
                );
                if (!isInside || depth <= 0)
                    continue;
                Vector3 way = -(Vector3)normal;
                // Never push down into the ground.
                way.Y = MathF.Max(way.Y, 0);
                if (way.LengthSquared() > 1e-6f)
                    foot += Vector3.Normalize(way) * (depth + Skin);
            }
            // Remaining references would keep an unloaded scene in memory.
            Array.Clear(Around, 0, cast.Count);
        }
    }

    /// <summary>Moves horizontally and slides along obstacles.</summary>
    private void Slide(in Trunk trunk, ref Vector3 foot, Vector3 way)
    {
        Vector3 wish = way;
        for (int i = 0; i < Slides; i++)
        {
            float length = way.Length();
            if (length < 1e-6f || Vector3.Dot(way, wish) <= 0)
                return;
            Vector3 direction = way / length;
            if (!Sweep(trunk, foot, direction, length + Skin, out Hit hit))
            {
                foot += way;
                return;
            }
            float free = Math.Clamp(hit.Distance - Skin, 0, length);
            foot += direction * free;
            way -= direction * free;
            Vector3 wall = hit.Normal with { Y = 0 };
            if (wall.LengthSquared() < 1e-6f)
                return;
            wall = Vector3.Normalize(wall);
            way -= wall * MathF.Min(Vector3.Dot(way, wall), 0);
        }
    }

    private void Rise(in Trunk trunk, ref Vector3 foot, float height)
    {
        IsGrounded = false;
        if (Sweep(trunk, foot, Vector3.UnitY, height + Skin, out Hit hit))
            height = Math.Clamp(hit.Distance - Skin, 0, height);
        foot.Y += height;
    }

    /// <summary>
    /// Places the capsule on the ground, or lets it fall. False if it climbed from the given position and can't stay
    /// there.
    /// </summary>
    private bool Stand(in Trunk trunk, ref Vector3 foot, float fall, Vector3? before)
    {
        float radius = trunk.Radius * DiscShare;
        SupportPrimitives.Cylinder disc = SupportPrimitives.CreateCylinder(radius, DiscHalfHeight);
        // Starts above the highest step, because a sweep ignores what it overlaps at its start.
        float top = trunk.Step + Skin;
        // If it was on the ground before, it follows steps and ramps down.
        float reach = top + fall + (IsGrounded ? trunk.Step : 0);
        Hit hit = default;
        SweepCast<SupportPrimitives.Cylinder> cast = new(
            disc,
            foot + new Vector3(0, top + DiscHalfHeight, 0),
            new Vector3(radius, DiscHalfHeight, radius),
            -Vector3.UnitY,
            reach,
            false,
            QueryFilter,
            new Span<Hit>(ref hit)
        );
        Physics.Search(ref cast);
        if (cast.Count == 0)
        {
            IsGrounded = false;
            foot.Y -= fall;
            return true;
        }

        float ground = foot.Y + top - hit.Distance;
        if (IsTooSteep(hit.Normal) && !IsStep(trunk, hit))
        {
            if (before is { } start && ground > start.Y + 1e-4f)
            {
                if (Vector3.Dot(hit.Normal with { Y = 0 }, foot - start) <= 0)
                    return false;
                // Walks off a dome, whose steep side is now behind it: only the ground below its centre counts.
                float lowest = foot.Y - fall;
                bool lands = FindUnderCentre(trunk, foot, reach, out Hit floor) && floor.Point.Y >= lowest;
                IsGrounded = lands && !IsTooSteep(floor.Normal);
                foot.Y = lands ? floor.Point.Y : lowest;
                return true;
            }
            // Slides down slopes that are too steep.
            IsGrounded = false;
            float height = MathF.Max(ground, foot.Y - fall);
            float sunk = foot.Y - height;
            foot.Y = height;
            Slide(trunk, ref foot, (hit.Normal with { Y = 0 }) * MathF.Max(fall - sunk, 0));
            return true;
        }
        if (hit.Normal.Y < 0.999f)
            ground = UnderFoot(trunk, foot, reach, ground, radius);
        if (
            ground - foot.Y > NoticedClimb
            && before != null
            && Sweep(trunk, foot, Vector3.UnitY, ground - foot.Y, out _)
        )
            return false;
        IsGrounded = true;
        foot.Y = ground;
        return true;
    }

    private bool IsTooSteep(Vector3 normal) => normal.Y < Trig.Cos(MaxSlope / Ease.Degrees);

    /// <summary>
    /// Whether the disc only touches the side of a step, such as the end of a ramp that stands out of the floor by a
    /// millimetre. Then there is ground to stand on right behind the point.
    /// </summary>
    private bool IsStep(in Trunk trunk, in Hit side)
    {
        const float depth = 0.02f;
        Vector3 above = side.Point - Vector3.Normalize(side.Normal with { Y = 0 }) * depth;
        above.Y += trunk.Step;
        Hit top = default;
        RayCast cast = new(above, -Vector3.UnitY, trunk.Step + depth, QueryFilter, new Span<Hit>(ref top));
        Physics.Search(ref cast);
        return cast.Count > 0 && !IsTooSteep(top.Normal);
    }

    /// <summary>On a slope the disc's edge touches first, but the ground below its centre counts.</summary>
    private float UnderFoot(in Trunk trunk, Vector3 foot, float reach, float ground, float radius)
    {
        float lowest = ground - radius * Trig.Tan(MathF.Min(MaxSlope, 80) / Ease.Degrees);
        return FindUnderCentre(trunk, foot, reach + radius, out Hit hit)
            ? Math.Clamp(hit.Point.Y, lowest, ground)
            : ground;
    }

    private bool FindUnderCentre(in Trunk trunk, Vector3 foot, float reach, out Hit hit)
    {
        hit = default;
        Vector3 from = foot + new Vector3(0, trunk.Step, 0);
        RayCast cast = new(from, -Vector3.UnitY, reach, QueryFilter, new Span<Hit>(ref hit));
        Physics.Search(ref cast);
        return cast.Count > 0;
    }

    private bool Sweep(in Trunk trunk, Vector3 foot, Vector3 direction, float length, out Hit hit)
    {
        hit = default;
        SweepCast<ProbeForm> cast = new(
            trunk.Form,
            trunk.Centre(foot),
            trunk.Extents,
            direction,
            length,
            false,
            QueryFilter,
            new Span<Hit>(ref hit)
        );
        Physics.Search(ref cast);
        return cast.Count > 0;
    }

    /// <summary>The capsule without its lower part, so that it passes over steps that can be climbed.</summary>
    private readonly struct Trunk
    {
        public readonly float CentreHeight;
        public readonly float Radius;
        public readonly float Step;
        public readonly ProbeForm Form;
        public readonly Vector3 Extents;
        private readonly Vector3 _middle;

        public Trunk(Mover mover)
        {
            Vector3 scale = Vector3.Abs(mover.Object.WorldScale);
            CentreHeight = MathF.Max(mover.Height * scale.Y, 0.1f) / 2;
            Radius = mover.Radius * MathF.Max(scale.X, scale.Z);
            Step = MathF.Max(mover.StepHeight * scale.Y, Skin);
            // A low capsule keeps its width and step height: a rolling character must not end up in a gap or inside a
            // ramp.
            float height = MathF.Max(2 * CentreHeight, 2 * Radius + Step);
            float bottom = Step + Skin;
            float half = MathF.Max((height - bottom) / 2 - Radius, 0);
            _middle = new Vector3(0, (height + bottom) / 2, 0);
            Form = new ProbeForm(new Vector3(0, half, 0), Radius);
            Extents = new Vector3(Radius, half + Radius, Radius);
        }

        public Vector3 Centre(Vector3 foot) => foot + _middle;
    }
}
