/*
 * Keeps the registry of live emitters and trails and turns them into instanced draw data. Trails
 * add and remove themselves as they are enabled and disabled. Advance moves the simulation on, and
 * the public Gather then reads the result for one view, filtering by layer and shadow use before a
 * private overload writes one pose and tint per particle or trail segment. Gather doesn't change
 * the simulation, so it can run for several views between two calls of Advance.
 */
using System.Numerics;

namespace Engine;

/// <summary>Advances all emitters and trails, and adds them to draw lists.</summary>
internal static class Particles
{
    /// <summary>
    /// Nothing checks for duplicates: an emitter added twice would advance and be drawn twice, and
    /// Remove takes out just one entry.
    /// </summary>
    private static readonly List<Emitter> Emitters = [];
    private static readonly List<Trail> Trails = [];
    private static readonly Material Plain = new();
    private static readonly Mesh Block = MakeBlock();
    private static readonly Mesh Ribbon = MakeRibbon();

    public static void Add(Emitter emitter) => Emitters.Add(emitter);

    public static void Remove(Emitter emitter) => Emitters.Remove(emitter);

    public static void Add(Trail trail) => Trails.Add(trail);

    public static void Remove(Trail trail) => Trails.Remove(trail);

    public static void Advance(float seconds)
    {
        // Nothing may be added to or removed from these lists while they are advanced, because
        // changing a List during foreach throws.
        foreach (Emitter emitter in Emitters)
            emitter.Advance(seconds);
        foreach (Trail trail in Trails)
            trail.Advance();
    }

    /// <summary>Adds the particles and trails that a view may show to its draw list.</summary>
    public static void Gather(DrawList into, int mask, bool shadows, Vector3 eye)
    {
        foreach (Emitter emitter in Emitters)
        {
            if (!emitter.IsShown || shadows && !emitter.Settings.CastsShadow)
                continue;
            // The check for particles also protects the private overload, which reads
            // particles[0]. The shift binds tighter than the &, so layer 3 tests bit 8 of the
            // mask.
            if (emitter.Particles.Length > 0 && (mask & 1 << emitter.Object.Layer) != 0)
                Gather(emitter, into, shadows, eye);
        }
        if (shadows)
            return;
        foreach (Trail trail in Trails)
        {
            if (trail.Count > 1 && (mask & 1 << trail.Object.Layer) != 0)
                Gather(trail, into, eye);
        }
    }

    private static void Gather(Emitter emitter, DrawList into, bool shadows, Vector3 eye)
    {
        EmitterSettings s = emitter.Settings;
        Material material = s.Material ?? Plain;
        Span<Particle> particles = emitter.Particles;
        // Local particles still need the emitter's transform; the others are already in world
        // space.
        Matrix4x4 world = s.IsLocal ? emitter.Object.World : Matrix4x4.Identity;
        Span<Instance> instances = into.AddCopies(
            s.Mesh ?? Block,
            material,
            particles.Length,
            shadows,
            Vector3.DistanceSquared(eye, Vector3.Transform(particles[0].Position, world))
        );
        for (int i = 0; i < instances.Length; i++)
        {
            ref readonly Particle p = ref particles[i];
            float age = p.Age / p.Life;
            // A missing curve or one without keys leaves the size unchanged.
            float size = p.Size * (s.SizeOverLife is { Keys.Count: > 0 } curve ? curve.Evaluate(age) : 1);
            float speed = p.Velocity.Length();
            // A stretched particle grows along its velocity: size 0.1, speed 5 and Stretch 0.02
            // give a length of 0.2. Below the minimum speed the direction is unreliable, so the
            // particle tumbles by its angle instead.
            Matrix4x4 pose =
                s.Stretch > 0 && speed > 0.01f
                    ? Matrix4x4.CreateScale(size, size, size + speed * s.Stretch)
                        * Matrix4x4.CreateFromQuaternion(Ease.Look(p.Velocity))
                    : Matrix4x4.CreateScale(size)
                        * Matrix4x4.CreateFromYawPitchRoll(
                            p.Angle / Ease.Degrees,
                            p.Angle * 0.7f / Ease.Degrees,
                            0
                        );
            // Set after scaling and rotating, so that neither moves the particle.
            pose.Translation = p.Position;
            instances[i].SetPose(s.IsLocal ? pose * world : pose);
            Color color = s.ColorOverLife == null ? p.Color : p.Color * s.ColorOverLife.Evaluate(age);
            // Multiplies, so the tint that the instance already has still counts.
            instances[i].Tint *= new Vector4(color.R, color.G, color.B, color.A);
        }
    }

    private static void Gather(Trail trail, DrawList into, Vector3 eye)
    {
        // Each strip joins two neighbouring points, so n points need n - 1 instances.
        Span<Instance> instances = into.AddCopies(
            Ribbon,
            trail.Material ?? Plain,
            trail.Count - 1,
            false,
            Vector3.DistanceSquared(eye, trail.Object.Position)
        );
        for (int i = 0; i < instances.Length; i++)
        {
            ((Vector3 from, _), (Vector3 to, float age)) = (trail[i], trail[i + 1]);
            Vector3 way = to - from;
            float length = way.Length();
            // Two points at the same place have no direction, and dividing by zero would put NaN
            // into the pose.
            Vector3 along = length > 1e-5f ? way / length : Vector3.UnitZ;
            // Perpendicular to both the segment and the line to the eye, so the strip turns its
            // flat side to the viewer. The product vanishes when the eye lies in line with the
            // segment.
            Vector3 across = Vector3.Cross(along, eye - to);
            across = across.LengthSquared() > 1e-8f ? Vector3.Normalize(across) : Vector3.UnitX;
            // Tapers towards the old end: with Width 0.1 and Seconds 0.5, a point 0.1 s old has
            // age 0.2 and gives 0.08.
            float width = trail.Width * (1 - age);
            (Vector3 x, Vector3 y, Vector3 z) = (
                across * width,
                Vector3.Cross(along, across),
                along * (length * 1.05f)
            );
            // The rows are the images of the ribbon's axes, then its start. The z row is 5% too
            // long, so neighbouring strips overlap and leave no gaps at bends.
            instances[i]
                .SetPose(
                    new Matrix4x4(
                        x.X,
                        x.Y,
                        x.Z,
                        0,
                        y.X,
                        y.Y,
                        y.Z,
                        0,
                        z.X,
                        z.Y,
                        z.Z,
                        0,
                        from.X,
                        from.Y,
                        from.Z,
                        1
                    )
                );
            Color color = trail.Fade?.Evaluate(age) ?? new Color(1, 1, 1, 1 - age);
            instances[i].Tint *= new Vector4(color.R, color.G, color.B, color.A);
        }
    }

    private static Mesh MakeBlock()
    {
        MeshBuilder builder = new();
        builder.Box(default, Vector3.One, 0.28f);
        return builder.Build("particle");
    }

    /// <summary>A flat strip of one metre along z, visible from both sides.</summary>
    private static Mesh MakeRibbon()
    {
        MeshBuilder builder = new();
        Vector3 a = new(-0.5f, 0, 0),
            b = new(-0.5f, 0, 1),
            c = new(0.5f, 0, 1),
            d = new(0.5f, 0, 0);
        builder.Quad(a, b, c, d);
        // The same corners in reverse order, facing the other way.
        builder.Quad(a, d, c, b);
        return builder.Build("trail");
    }
}
