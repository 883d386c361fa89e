using System.Numerics;

namespace Engine.Tests;

public class MoverTests : AppTest
{
    private const float Speed = 5;

    private static Mover Walker(Vector3 at)
    {
        SceneObject o = new("Hero") { Position = at };
        o.Add<Body>().IsKinematic = true;
        Mover mover = o.Add<Mover>();
        mover.Centre = new Vector3(0, 0.9f, 0);
        return mover;
    }

    // Moves like a character: once per frame of two steps, with constant gravity.
    private static void Walk(Mover mover, Vector3 velocity, float seconds, Action? each = null)
    {
        for (float t = 0f; t < seconds; t += 0.03f)
        {
            App.Frame(0.03f);
            mover.Move((velocity + new Vector3(0, -0.3f, 0)) * Clock.Delta);
            each?.Invoke();
        }
    }

    [Fact]
    public void Walks_up_and_down_stairs()
    {
        TestWorld.Floor();
        for (int i = 1; i <= 6; i++)
            TestWorld.Block(new Vector3(0, 0.15f * i, 2 + 0.4f * i + 2), new Vector3(4, 0.3f * i, 4));
        Mover mover = Walker(Vector3.Zero);
        Walk(mover, new Vector3(0, 0, Speed), 1.2f, () => Assert.True(mover.IsGrounded));
        Assert.InRange(mover.Object.Position.Y, 1.79f, 1.81f);
        Assert.InRange(mover.Object.Position.Z, 5.9f, 6.2f);
        Walk(mover, new Vector3(0, 0, -Speed), 1.2f, () => Assert.True(mover.IsGrounded));
        Assert.InRange(mover.Object.Position.Y, -0.001f, 0.001f);
    }

    [Fact]
    public void Is_no_narrower_while_it_rolls()
    {
        TestWorld.Floor();
        foreach (int side in (int[])[-1, 1])
            TestWorld.Block(new Vector3(side * 1.25f, 1, 4), new Vector3(2, 2, 4));
        Mover mover = Walker(Vector3.Zero);
        (mover.Height, mover.Centre) = (0.4f, new Vector3(0, 0.2f, 0));
        Walk(mover, new Vector3(0, 0, Speed), 1, () => Assert.True(mover.IsGrounded));
        Assert.InRange(mover.Object.Position.Z, 1.5f, 2);
        Assert.InRange(mover.Object.Position.Y, -0.001f, 0.001f);
    }

    [Fact]
    public void Rolls_up_a_ramp_and_not_into_it()
    {
        TestWorld.Floor();
        (float rise, float run) = MathF.SinCos(24 / Ease.Degrees);
        Vector3 top = new Vector3(0, 0, 2) + new Vector3(0, rise, run) * 5;
        TestWorld.Block(top - new Vector3(0, run, -rise) * 0.5f, new Vector3(4, 1, 10), -24);
        Mover mover = Walker(Vector3.Zero);
        (mover.Height, mover.Centre) = (0.4f, new Vector3(0, 0.2f, 0));
        Walk(mover, new Vector3(0, 0, 9), 0.5f);
        Assert.InRange(mover.Object.Position.Z, 4.3f, 4.8f);
        Assert.Equal((mover.Object.Position.Z - 2) * rise / run, mover.Object.Position.Y, 0.1f);
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(40, true)]
    [InlineData(50, false)]
    [InlineData(63, false)]
    public void Follows_a_ramp_unless_it_is_too_steep(float slope, bool climbs)
    {
        TestWorld.Floor();
        Vector3 up = new(0, MathF.Sin(slope / Ease.Degrees), MathF.Cos(slope / Ease.Degrees));
        Vector3 normal = new(0, up.Z, -up.Y);
        TestWorld.Block(new Vector3(0, 0, 2) + up * 5 - normal * 0.5f, new Vector3(4, 1, 10), -slope);
        Mover mover = Walker(Vector3.Zero);
        Walk(mover, new Vector3(0, 0, Speed), 1, () =>
        {
            float z = mover.Object.Position.Z - 2;
            if (climbs && z > 0.5f)
                Assert.InRange(mover.Object.Position.Y / z, up.Y / up.Z - 0.05f, up.Y / up.Z + 0.05f);
        });
        if (!climbs)
        {
            Assert.InRange(mover.Object.Position.Z, 1.5f, 2.5f);
            Assert.InRange(mover.Object.Position.Y, -0.001f, 0.35f);
            return;
        }
        Assert.InRange(mover.Object.Position.Z, 4.9f, 5.2f);
        Walk(mover, new Vector3(0, 0, -Speed), 1, () => Assert.True(mover.IsGrounded));
        Assert.InRange(mover.Object.Position.Y, -0.001f, 0.05f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(45)]
    [InlineData(70)]
    public void Walks_off_a_dome(float way)
    {
        TestWorld.Floor();
        new SceneObject("Dome") { Position = new Vector3(0, 0.35f, 0) }
            .Add<Sphere>()
            .Radius = 1.25f;
        Mover mover = Walker(new Vector3(0, 1.6f, 0));
        (float x, float z) = MathF.SinCos(way / Ease.Degrees);
        Walk(mover, new Vector3(x * Speed, -4, z * Speed), 1);
        Assert.InRange(mover.Object.Position.Length(), 3, 5.2f);
        Assert.InRange(mover.Object.Position.Y, -0.001f, 0.001f);
        // It can't be climbed.
        Walk(mover, new Vector3(-x * Speed, -4, -z * Speed), 2);
        Assert.InRange(mover.Object.Position.Y, -0.001f, 0.3f);
    }

    /// <summary>A slow walker is over the floor for some steps while the disc under his feet still touches the dome.</summary>
    [Theory]
    [InlineData(0.2f, 4)]
    [InlineData(1, 4)]
    [InlineData(4, 4)]
    [InlineData(0.2f, 12)]
    public void Does_not_sink_into_the_floor_beside_a_dome(float speed, float fall)
    {
        TestWorld.Floor();
        new SceneObject("Dome") { Position = new Vector3(0, -2.4f, 0) }
            .Add<Sphere>()
            .Radius = 4;
        Mover mover = Walker(new Vector3(3, 0.3f, 0));
        while (mover.Object.Position.X < 4)
        {
            App.Frame(0.03f);
            mover.Move(new Vector3(speed, -fall, 0) * Clock.Delta);
            Assert.True(mover.Object.Position.Y > -0.001f, $"{mover.Object.Position}");
        }
    }

    [Fact]
    public void Walks_over_the_end_of_a_ramp_that_stands_out_of_the_floor()
    {
        TestWorld.Block(new Vector3(0, -0.5f, -5), new Vector3(4, 1, 10));
        TestWorld.Block(new Vector3(0, -0.63f, 0.92f), new Vector3(4, 0.4f, 2.19f), 24.2f);
        Mover mover = Walker(Vector3.Zero);
        // Each of these steps ends a tenth of a millimetre further on, so some end with a foot against the ramp's end.
        for (int i = 0; i < 100; i++)
        {
            mover.Object.Position = new Vector3(0, 0, -0.4f);
            Walk(mover, Vector3.Zero, 0.03f);
            mover.Move(new Vector3(0, -0.01f, 0.185f + i * 1e-4f));
            Assert.InRange(mover.Object.Position.Z, -0.22f, -0.2f);
        }
    }

    [Fact]
    public void Slides_along_walls_and_fits_through_a_gap()
    {
        TestWorld.Floor();
        // A transverse wall with a gap of 0.8 m at x = 3.
        TestWorld.Block(new Vector3(-2.4f, 1, 3), new Vector3(10, 2, 0.4f));
        TestWorld.Block(new Vector3(8.4f, 1, 3), new Vector3(10, 2, 0.4f));
        Mover mover = Walker(new Vector3(-1, 0, 0));
        Walk(mover, new Vector3(Speed, 0, Speed), 0.58f);
        Vector3 at = mover.Object.Position;
        Assert.InRange(at.Z, 2.42f, 2.46f);
        Assert.InRange(at.X, 1.8f, 2.1f);
        Assert.InRange(mover.Velocity.X, Speed * 0.95f, Speed * 1.05f);
        Walk(mover, new Vector3((3 - at.X) / 0.3f, 0, 0), 0.28f);
        Walk(mover, new Vector3(0, 0, Speed), 1);
        Assert.True(mover.Object.Position.Z > 6);
    }

    [Fact]
    public void A_moving_block_pushes_it_and_a_lift_carries_it()
    {
        TestWorld.Floor();
        Box block = TestWorld.Block(new Vector3(-3, 1, 0), new Vector3(1, 2, 4));
        block.Object.Add<Body>().IsKinematic = true;
        Box lift = TestWorld.Block(new Vector3(0, 0, 20), new Vector3(4, 0.2f, 4));
        lift.Object.Add<Body>().IsKinematic = true;
        Mover pushed = Walker(Vector3.Zero);
        Mover lifted = Walker(new Vector3(0, 0.1f, 20));
        for (int i = 0; i < 100; i++)
        {
            block.Object.Position += new Vector3(0.06f, 0, 0);
            lift.Object.Position += new Vector3(0, 0.03f, 0);
            Walk(lifted, default, 0.01f);
            pushed.Move(new Vector3(0, -0.01f, 0));
        }
        Assert.InRange(pushed.Object.Position.X, 3.85f, 3.95f);
        Assert.InRange(lifted.Object.Position.Y, 3, 3.11f);
    }

    [Fact]
    public void Falls_off_an_edge_and_stops_below_a_ceiling()
    {
        TestWorld.Block(new Vector3(0, 4.5f, 0), new Vector3(4, 1, 4));
        TestWorld.Block(new Vector3(0, 7.5f, 0), new Vector3(4, 1, 4));
        TestWorld.Floor();
        Mover mover = Walker(new Vector3(0, 5, 0));
        mover.Move(new Vector3(0, -0.01f, 0));
        Assert.True(mover.IsGrounded);
        mover.Move(new Vector3(0, 3, 0));
        Assert.InRange(mover.Object.Position.Y, 5.15f, 5.2f);
        Assert.False(mover.IsGrounded);
        Walk(mover, new Vector3(0, -3, Speed), 1.2f);
        Assert.InRange(mover.Object.Position.Y, 0.5f, 3);
        Assert.False(mover.IsGrounded);
        Walk(mover, new Vector3(0, -10, 0), 1);
        Assert.True(mover.IsGrounded);
        Assert.InRange(mover.Object.Position.Y, -0.001f, 0.001f);
    }
}
