using System.Numerics;

namespace Engine.Tests;

public class QueryTests : AppTest
{
    private static readonly Vector3 Ahead = Vector3.UnitZ;

    [Fact]
    public void Rays_and_sweeps_find_what_is_in_the_way_in_order()
    {
        Box far = TestWorld.Block(new Vector3(0, 0, 8), Vector3.One);
        Box near = TestWorld.Block(new Vector3(0, 0, 4), Vector3.One);
        Box twin = TestWorld.Block(new Vector3(0, 0, 4), Vector3.One);
        Box zone = TestWorld.Block(new Vector3(0, 0, 2), Vector3.One);
        zone.IsTrigger = true;
        Box other = TestWorld.Block(new Vector3(0, 0, 3), Vector3.One);
        other.Object.Layer = 5;
        Box around = TestWorld.Block(Vector3.Zero, new Vector3(2));
        Hit[] hits = new Hit[10];
        const int mask = ~(1 << 5);

        Assert.True(Physics.Ray(Vector3.Zero, Ahead * 3, 10, mask, false, out Hit hit));
        Assert.Equal((near, 3.5f, -Ahead), (hit.Collider, hit.Distance, hit.Normal));
        Assert.Equal(new Vector3(0, 0, 3.5f), hit.Point);
        Assert.True(Physics.Ray(Vector3.Zero, Ahead, 10, mask, true, out hit));
        Assert.Equal(zone, hit.Collider);
        Assert.False(Physics.Ray(Vector3.Zero, Ahead, 3.4f, mask, false, out _));
        Assert.Equal(5, Physics.RayAll(Vector3.Zero, Ahead, 10, -1, true, hits));
        Assert.Equal([zone, other, near, twin, far], hits.Take(5).Select(h => h.Collider));
        // If the buffer is too small, the nearest hits are kept.
        Assert.Equal(2, Physics.RayAll(Vector3.Zero, Ahead, 10, -1, true, hits.AsSpan(0, 2)));
        Assert.Equal(other, hits[1].Collider);

        Probe ball = Probe.Sphere(Vector3.Zero, 0.25f);
        Assert.True(Physics.Sweep(ball, Ahead, 10, mask, false, out hit));
        Assert.Equal(near, hit.Collider);
        Assert.Equal(3.25f, hit.Distance, 0.001f);
        Assert.Equal(-1, hit.Normal.Z, 0.001f);
        Assert.Equal(3.5f, hit.Point.Z, 0.001f);
        Assert.Equal(4, Physics.SweepAll(ball, Ahead, 10, mask, false, hits));
        Assert.Equal((around, 0f), (hits[0].Collider, hits[0].Distance));
        Probe log = Probe.Capsule(new Vector3(-3, 0.6f, 0), new Vector3(3, 0.6f, 0), 0.2f);
        Assert.True(Physics.Sweep(log, Ahead, 10, 1 << 5, false, out hit));
        Assert.Equal(2.327f, hit.Distance, 0.01f);

        Collider[] found = new Collider[10];
        Assert.Equal(3, Physics.Overlap(Probe.Sphere(new Vector3(0, 0, 3), 0.6f), -1, false, found));
        Assert.Equal([near, twin, other], found.Take(3));
        Assert.False(Physics.Touches(Probe.Sphere(new Vector3(0, 0, 6), 0.6f), -1, true));
        Assert.True(Physics.Touches(Probe.Sphere(new Vector3(0, 0, 6), 1.6f), -1, true));
    }

    [Fact]
    public void Queries_see_what_moved_or_changed_a_second_ago()
    {
        Box box = TestWorld.Block(new Vector3(0, 0, 4), Vector3.One);
        SceneObject parent = new("Parent");
        box.Object.SetParent(parent, true);
        parent.Position = new Vector3(0, 0, 10);
        Assert.True(Physics.Ray(Vector3.Zero, Ahead, 100, -1, false, out Hit hit));
        Assert.Equal(13.5f, hit.Distance, 0.001f);
        box.Size = new Vector3(1, 1, 3);
        box.Object.LocalScale = new Vector3(1, 1, 2);
        Assert.True(Physics.Ray(Vector3.Zero, Ahead, 100, -1, false, out hit));
        Assert.Equal(11, hit.Distance, 0.001f);
        Assert.Equal(new Vector3(0, 0, 17), box.Bounds.Max with { X = 0, Y = 0 });
        Assert.Equal(new Vector3(0.5f, 0, 14), box.ClosestPoint(new Vector3(7, 0, 14)));

        // A rotated collider of a rotated body.
        Body body = parent.Add<Body>();
        body.IsKinematic = true;
        Assert.Equal(body, box.Body);
        parent.Angles = new Vector3(0, 90, 0);
        Assert.True(Physics.Ray(new Vector3(4, 5, 10), -Vector3.UnitY, 100, -1, false, out hit));
        Assert.Equal((box, body), (hit.Collider, hit.Body!));
        parent.IsActive = false;
        Assert.False(Physics.Ray(new Vector3(4, 5, 10), -Vector3.UnitY, 100, -1, false, out _));
    }

    [Fact]
    public void A_hull_is_as_wide_as_its_points()
    {
        TestWorld.Floor();
        SceneObject wedge = new("Wedge") { Position = new Vector3(0, 1, 0), LocalScale = new Vector3(2) };
        Hull hull = wedge.Add<Hull>();
        Vector3[] side = [Vector3.Zero, new(0, 1, 0), new(0, 0, 1)];
        hull.Points = [.. side, .. side.Select(p => p + Vector3.UnitX)];
        Assert.True(Physics.Ray(new Vector3(1, 5, 1), -Vector3.UnitY, 10, -1, false, out Hit hit));
        Assert.Equal((hull, 3f), (hit.Collider, MathF.Round(hit.Distance, 3)));
        Assert.Equal(MathF.Sqrt(0.5f), hit.Normal.Z, 0.001f);
        wedge.Add<Body>();
        TestWorld.Steps(150);
        Assert.InRange(wedge.Position.Y, -0.02f, 0.01f);
    }
}
