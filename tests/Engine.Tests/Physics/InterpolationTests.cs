using System.Numerics;

namespace Engine.Tests;

/// <summary>Bodies move in steps, and the player sees them in frames.</summary>
public class InterpolationTests : AppTest
{
    private readonly TestDesktop _desktop = new();

    /// <summary>Moves its object in each step by its speed, or once by 50 metres.</summary>
    private sealed class Carriage : Component
    {
        public Vector3 Speed;
        public bool Jumps;

        protected override void OnStep()
        {
            Object.Position += Jumps ? new Vector3(0, 0, 50) : Speed * Clock.Step;
            Jumps = false;
        }

        /// <summary>A query while the bodies are elsewhere for the picture.</summary>
        protected override void OnLateFrame() =>
            Physics.Ray(new(0, 50, 0), -Vector3.UnitY, 100, LayerMask.All, false, out _);
    }

    private static Carriage MakeCarriage(Vector3 place)
    {
        SceneObject made = TestWorld.Block(place, Vector3.One).Object;
        made.Add<Body>().IsKinematic = true;
        Carriage carriage = made.Add<Carriage>();
        carriage.Speed = new(0, 0, 12);
        return carriage;
    }

    [Theory]
    [InlineData(60)]
    [InlineData(144)]
    public void Bodies_look_even_at_every_frame_rate(int rate)
    {
        Start(new AppOptions { Desktop = _desktop });
        Physics.Gravity = default;
        Carriage carriage = MakeCarriage(default);
        Body ball = TestWorld.Crate(new(5, 0, 0));
        ball.Velocity = new(0, 0, 12);
        App.Frame(0.05f);
        Vector3 last = default;
        _desktop.Drawn += () =>
        {
            Vector3 now = new(carriage.Object.Position.Z, ball.Object.Position.Z, 0);
            if (last != default)
                Assert.True(
                    Vector3.Distance(now - last, new(12f / rate, 12f / rate, 0)) < 0.001f,
                    $"{now - last}"
                );
            last = now;
        };
        for (int i = 0; i < 60; i++)
            App.Frame(1f / rate);
        Assert.True(last.X > 3);
    }

    [Fact]
    public void What_is_put_elsewhere_is_not_seen_on_the_way()
    {
        Start(new AppOptions { Desktop = _desktop });
        Carriage carriage = MakeCarriage(default);
        App.Frame(0.05f);
        _desktop.Drawn += () => Assert.False(carriage.Object.Position.Z is > 2 and < 48);
        carriage.Jumps = true;
        for (int i = 0; i < 10; i++)
            App.Frame(1 / 144f);
        Assert.True(carriage.Object.Position.Z > 48);
    }

    [Fact]
    public void What_is_seen_changes_nothing()
    {
        Assert.Equal(Crash(null), Crash(_desktop));

        string Crash(IDesktop? desktop)
        {
            Start(new AppOptions { Desktop = desktop });
            TestWorld.Floor();
            MakeCarriage(new(0, 0.5f, -6));
            Body[] crates = new Body[8];
            for (int i = 0; i < crates.Length; i++)
                crates[i] = TestWorld.Crate(new(i % 2 * 0.3f, 1 + 1.2f * i, 0));
            // It moves with the one above it in the tree.
            TestWorld.Crate(new(0, 12, 0)).Object.SetParent(crates[7].Object, true);
            for (int i = 0; i < 150; i++)
                App.Frame(1 / 60f);
            return string.Join(
                '\n',
                crates.Select(c => $"{c.Object.Position} {c.Object.Rotation} {c.Velocity}")
            );
        }
    }
}
