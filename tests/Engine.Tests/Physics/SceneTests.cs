/*
 * Runs one crowded level through the physics and checks that it is repeatable, plausible and
 * sparing with memory. Build lays out the level and returns the objects to watch in a fixed order:
 * the car, then the crates, then the walkers. Run steps the level and folds their positions into
 * one hash, so that two runs can be compared. The second test indexes into the list, so it depends
 * on that order.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>Tests a small level with all kinds of physics components.</summary>
public class SceneTests : AppTest
{
    private sealed class Patrol : Component
    {
        public Vector3 From;
        public Vector3 Way;

        /// <summary>
        /// The factor swings between 0 and 1: at time 0 the object is at From, and after pi / 0.7,
        /// about 4.5 seconds, at From + Way. The place follows from the clock alone, so no rounding
        /// error adds up.
        /// </summary>
        protected override void OnStep() =>
            Object.Position = From + Way * (0.5f - 0.5f * MathF.Cos((float)Clock.Now * 0.7f));
    }

    private sealed class Walker : Component
    {
        private Mover _mover = null!;

        protected override void OnStart() => _mover = Object.Get<Mover>()!;

        protected override void OnStep()
        {
            float heading = (float)Clock.Now * 0.4f + Object.Layer;
            _mover.Move(new Vector3(MathF.Sin(heading) * 5, -0.2f, MathF.Cos(heading) * 5) * Clock.Delta);
        }
    }

    private List<SceneObject> Build(int crates)
    {
        Start(new());
        TestWorld.Floor();
        TestWorld.Block(new Vector3(0, 0, 12), new Vector3(6, 1, 12), -15);
        // Each block stands on the floor, is 0.3 higher than the last and begins 0.4 further along
        // z, which makes four stairs.
        for (int i = 1; i < 5; i++)
            TestWorld.Block(new Vector3(8, 0.15f * i, 0.4f * i), new Vector3(4, 0.3f * i, 4));
        TestWorld.Block(new Vector3(-12, 1, 0), new Vector3(0.4f, 2, 20));
        List<SceneObject> moving = [];
        Car car = Car.Build(new Vector3(0, 1, 0));
        car.Drive = 500;
        moving.Add(car.Object);
        Box plate = TestWorld.Block(new Vector3(-6, 1, -6), new Vector3(3, 0.3f, 3));
        plate.Object.Add<Body>().IsKinematic = true;
        Patrol patrol = plate.Object.Add<Patrol>();
        (patrol.From, patrol.Way) = (plate.Object.Position, new Vector3(0, 1, 8));
        // Crates of size 1 start 1.1 apart in height, so they don't touch before they fall.
        for (int i = 0; i < crates; i++)
            moving.Add(TestWorld.Crate(new Vector3(-6 + i % 3 * 0.3f, 2 + i * 1.1f, -6), 1, 20).Object);
        for (int i = 0; i < 4; i++)
        {
            SceneObject hero = new("Hero") { Position = new Vector3(4, 0, -4 + i * 3) };
            hero.Add<Body>().IsKinematic = true;
            hero.Add<Mover>().Centre = new Vector3(0, 0.9f, 0);
            hero.Add<Walker>();
            SceneObject capsule = new("Capsule", hero) { Layer = 1 };
            capsule.Add<Capsule>().IsTrigger = true;
            moving.Add(hero);
        }
        return moving;
    }

    private static ulong Run(List<SceneObject> moving, int steps)
    {
        ulong hash = 14695981039346656037UL;
        for (int i = 0; i < steps; i++)
        {
            TestWorld.Steps(1);
            foreach (SceneObject o in moving)
            {
                Vector3 p = o.Position;
                // The raw bits are hashed, so a difference in the last digit shows too. The
                // product wraps on overflow.
                foreach (float part in new[] { p.X, p.Y, p.Z })
                    hash = (hash ^ BitConverter.SingleToUInt32Bits(part)) * 1099511628211;
            }
        }
        return hash;
    }

    [Fact]
    public void The_same_scene_ends_in_the_same_bits_whatever_ran_before()
    {
        ulong first = Run(Build(8), 10000);
        Run(Build(3), 500);
        Assert.Equal(first, Run(Build(8), 10000));
    }

    [Fact]
    public void A_car_drives_up_a_ramp_and_a_plate_carries_its_load()
    {
        List<SceneObject> moving = Build(1);
        Car car = moving[0].Get<Car>()!;
        TestWorld.Steps(100);
        Assert.Equal(4, car.WheelsOnGround);
        float top = 0f;
        for (int i = 0; i < 500; i++)
        {
            TestWorld.Steps(1);
            top = MathF.Max(top, car.Object.Position.Y);
        }
        Assert.InRange(top, 1.5f, 5);
        Assert.True(car.Object.Position.Z > 12);

        Patrol? plate = Scenes.Find<Patrol>();
        Assert.NotNull(plate);
        // The crate has had 600 steps to come to rest. From here it may shift by 0.4 against the
        // plate, which itself travels 8 along z.
        Vector3 shift = moving[1].Position - plate.Object.Position;
        for (int i = 0; i < 600; i++)
        {
            TestWorld.Steps(1);
            Assert.InRange(Vector3.Distance(moving[1].Position - plate.Object.Position, shift), 0, 0.4f);
        }
    }

    [Fact]
    public void A_step_makes_no_garbage()
    {
        Run(Build(8), 2000);
        long before = GC.GetAllocatedBytesForCurrentThread();
        // The bare steps are measured, because Run itself allocates an array per object and step.
        TestWorld.Steps(1000);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 1000f, 0, 16);
    }
}
