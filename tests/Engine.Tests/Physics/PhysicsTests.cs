using System.Numerics;

namespace Engine.Tests;

public class PhysicsTests : AppTest
{
    [Fact]
    public void A_falling_crate_lands_with_its_whole_impulse_and_rests()
    {
        Box floor = TestWorld.Floor();
        Body crate = TestWorld.Crate(new Vector3(0, 3, 0), mass: 20);
        EventCounter ear = crate.Object.Add<EventCounter>();
        EventCounter below = floor.Object.Add<EventCounter>();
        float speed = 0f;
        for (int i = 0; i < 200 && ear.Begins == 0; i++)
        {
            speed = crate.Velocity.Y;
            TestWorld.Steps(1);
        }

        Assert.Equal(1, ear.Begins);
        Assert.Equal(floor, ear.Last);
        Assert.InRange(ear.FirstImpulse.Y, -speed * 20, -speed * 20 * 1.1f);
        Assert.Equal(-ear.FirstImpulse, below.FirstImpulse);
        TestWorld.Steps(200);
        Assert.InRange(crate.Object.Position.Y, 0.48f, 0.51f);
        Assert.False(crate.IsAwake);
        Assert.Equal(1, ear.Begins);
    }

    [Fact]
    public void A_trigger_hears_who_stands_still_in_every_step()
    {
        TestWorld.Floor();
        Box zone = TestWorld.Block(new Vector3(0, 1, 0), new Vector3(4, 2, 4));
        zone.IsTrigger = true;
        EventCounter inZone = zone.Object.Add<EventCounter>();

        // A character: a body that never sleeps, with a capsule on a child object.
        SceneObject hero = new("Hero") { Position = Vector3.Zero };
        hero.Add<Body>().IsKinematic = true;
        hero.Add<Mover>().Centre = new Vector3(0, 0.9f, 0);
        EventCounter onHero = hero.Add<EventCounter>();
        SceneObject part = new("Capsule", hero);
        Capsule capsule = part.Add<Capsule>();
        capsule.Centre = new Vector3(0, 0.9f, 0);
        capsule.IsTrigger = true;
        EventCounter onPart = part.Add<EventCounter>();
        Body crate = TestWorld.Crate(new Vector3(1.4f, 0.5f, 0));
        EventCounter onCrate = crate.Object.Add<EventCounter>();

        TestWorld.Steps(2001);
        Assert.False(crate.IsAwake);
        Assert.Equal((2, 2 * 2000, 0), (inZone.Enters, inZone.Stays, inZone.Exits));
        Assert.Equal((1, 2000), (onCrate.Enters, onCrate.Stays));
        // The capsule reports the zone and the floor to its own object and to that of its body.
        Assert.Equal((2, 4000), (onPart.Enters, onPart.Stays));
        Assert.Equal((2, 4000), (onHero.Enters, onHero.Stays));

        hero.Position = new Vector3(20, 0, 0);
        crate.Object.IsActive = false;
        TestWorld.Steps(2);
        // A deactivated object causes no exit event.
        Assert.Equal(1, inZone.Exits);
        Assert.Equal(1, onPart.Exits);
    }

    [Theory]
    [InlineData("ignore")]
    [InlineData("layer")]
    [InlineData("table")]
    [InlineData("off")]
    [InlineData("gone")]
    [InlineData("moved")]
    public void A_resting_crate_falls_when_its_ground_no_longer_carries_it(string how)
    {
        Box plate = TestWorld.Block(new Vector3(0, 5, 0), new Vector3(4, 0.2f, 4));
        Body crate = TestWorld.Crate(new Vector3(0, 5.6f, 0));
        crate.Object.Layer = 3;
        TestWorld.Steps(200);
        Assert.False(crate.IsAwake);
        Assert.InRange(crate.Object.Position.Y, 5.55f, 5.65f);

        switch (how)
        {
            case "ignore":
                Physics.Ignore(crate.Object.Get<Collider>()!, plate);
                break;
            case "layer":
                Physics.SetLayersCollide(3, 4, false);
                plate.Object.Layer = 4;
                break;
            case "table":
                Physics.SetLayersCollide(3, 0, false);
                break;
            case "off":
                plate.IsEnabled = false;
                break;
            case "gone":
                plate.Object.DestroyNow();
                break;
            case "moved":
                plate.Object.Position = new Vector3(10, 5, 0);
                break;
        }
        TestWorld.Steps(66);
        Assert.InRange(crate.Object.Position.Y, 0, 2);
    }

    private sealed class Bomb : Component
    {
        protected override void OnContactBegin(Contact contact)
        {
            // Destroys all bodies here, including those whose contacts have not been reported yet.
            foreach (Body body in Found)
                body.Object.DestroyNow();
        }

        public readonly List<Body> Found = [];
    }

    [Fact]
    public void A_listener_may_destroy_what_touches()
    {
        Box floor = TestWorld.Floor();
        EventCounter ear = floor.Object.Add<EventCounter>();
        Bomb bomb = TestWorld.Crate(new Vector3(0, 2, 0)).Object.Add<Bomb>();
        for (int i = 0; i < 5; i++)
        {
            Body crate = TestWorld.Crate(new Vector3(i * 2 + 2, 2, 0));
            crate.Object.Add<EventCounter>();
            bomb.Found.Add(crate);
        }
        TestWorld.Steps(100);
        Assert.All(bomb.Found, b => Assert.False(b.Exists()));
        Assert.Equal(1, ear.Begins);
        Assert.True(bomb.Exists());
    }

    [Fact]
    public void Pushes_have_their_plain_meaning()
    {
        Physics.Gravity = Vector3.Zero;
        Body crate = TestWorld.Crate(Vector3.Zero, 1, 10);
        Vector3 way = Vector3.UnitX;
        crate.Push(way * 20, PushKind.Impulse);
        Assert.Equal(way * 2, crate.Velocity);
        crate.Push(way, PushKind.Velocity);
        crate.Push(way * 1000, PushKind.Force);
        crate.Push(way * 100, PushKind.Acceleration);
        Assert.Equal(6, crate.Velocity.X, 0.001f);
        TestWorld.Steps(100);
        Assert.Equal(9, crate.Object.Position.X, 0.01f);

        // Pushed at an edge it also rotates: a cube's moment of inertia is a sixth of its mass.
        crate.Velocity = Vector3.Zero;
        crate.Place(Vector3.Zero, Quaternion.Identity);
        crate.Push(way, PushKind.Impulse, new Vector3(0, 0.5f, 0));
        Assert.Equal(-0.3f, crate.AngularVelocity.Z, 0.001f);
        Assert.Equal(0.1f + 0.15f, crate.VelocityAt(new Vector3(0, 0.5f, 0)).X, 0.001f);

        crate.Velocity = crate.AngularVelocity = Vector3.Zero;
        crate.Blast(100, new Vector3(0, -1.5f, 0), 2, 0);
        Assert.Equal(100 * 0.5f / 10, crate.Velocity.Y, 0.001f);
        crate.Blast(100, new Vector3(0, -5, 0), 2, 0);
        Assert.Equal(5, crate.Velocity.Y, 0.001f);
    }

    [Fact]
    public void A_fast_ball_that_looks_ahead_hits_a_thin_wall_with_all_its_force()
    {
        // A thin wall between its positions in two consecutive steps.
        TestWorld.Block(new Vector3(0, 0, 10.35f), new Vector3(4, 4, 0.2f));
        SceneObject ball = new("Ball");
        ball.Add<Sphere>().Radius = 0.1f;
        EventCounter ear = ball.Add<EventCounter>();
        Body body = ball.Add<Body>();
        body.IsContinuous = true;
        body.Velocity = new Vector3(0, 0, 60);
        TestWorld.Steps(30);
        Assert.InRange(ball.Position.Z, 9, 10.2f);
        Assert.InRange(ear.FirstImpulse.Z, -61, -40);
    }

    [Fact]
    public void A_body_below_another_goes_its_own_way()
    {
        TestWorld.Floor();
        SceneObject upper = TestWorld.Block(new Vector3(0, 1, 0), Vector3.One).Object;
        Body lower = TestWorld.Crate(new Vector3(5, 2, 0));
        lower.Object.SetParent(upper, true);
        upper.Add<Body>().Velocity = new Vector3(0, 3, 4);
        TestWorld.Steps(50);
        Assert.True(upper.Position.Z > 2);
        Assert.InRange(lower.Object.Position.X, 4.99f, 5.01f);
        Assert.InRange(lower.Object.Position.Z, -0.01f, 0.01f);
    }
}
