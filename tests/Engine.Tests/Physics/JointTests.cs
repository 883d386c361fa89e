using System.Numerics;

namespace Engine.Tests;

public class JointTests : AppTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_door_opens_closes_and_locks(bool onCar)
    {
        TestWorld.Floor();
        Body? frame = null;
        if (onCar)
            frame = TestWorld.Crate(new Vector3(-1, 1.2f, 0), 2, 1000);
        Box leaf = TestWorld.Block(new Vector3(0.6f, 1.2f, 0), new Vector3(1, 1.5f, 0.1f));
        if (onCar)
            leaf.Object.SetParent(frame!.Object, true);
        Body door = leaf.Object.Add<Body>();
        door.Mass = 20;
        Hinge hinge = leaf.Object.Add<Hinge>();
        hinge.Anchor = new Vector3(-0.5f, 0, 0);
        hinge.Other = frame;
        (hinge.Min, hinge.Max) = (0, 70);
        (hinge.Drive, hinge.Target, hinge.MaxTorque) = (MotorMode.Speed, 180, 400);

        TestWorld.Steps(100);
        Assert.InRange(hinge.Angle, 68, 70.5f);
        float yaw = leaf.Object.Angles.Y - (frame?.Object.Angles.Y ?? 0);
        Assert.InRange(Ease.AngleBetween(0, yaw), 68, 70.5f);

        TestWorld.Steps(200);
        hinge.Target = -180;
        TestWorld.Steps(100);
        Assert.InRange(hinge.Angle, -0.5f, 2);

        hinge.Drive = MotorMode.Off;
        (hinge.Min, hinge.Max) = (0, 0);
        TestWorld.Steps(20);
        door.Push(new Vector3(0, 0, 60), PushKind.Impulse, leaf.Object.Position);
        for (int i = 0; i < 50; i++)
        {
            TestWorld.Steps(1);
            Assert.InRange(hinge.Angle, -1, 1);
        }

        // With wider limits it swings; deactivating and activating it keeps its angles.
        (hinge.Min, hinge.Max) = (0, 70);
        door.Push(new Vector3(0, 0, -20), PushKind.Impulse, leaf.Object.Position);
        TestWorld.Steps(60);
        float open = hinge.Angle;
        Assert.InRange(open, 20, 70.5f);
        leaf.Object.IsActive = false;
        leaf.Object.IsActive = true;
        TestWorld.Steps(2);
        Assert.InRange(hinge.Angle, open - 2, open + 2);
    }

    [Fact]
    public void A_turret_turns_to_its_target_angle()
    {
        Body gun = TestWorld.Crate(new Vector3(0, 1, 0));
        Hinge hinge = gun.Object.Add<Hinge>();
        (hinge.Drive, hinge.MaxTorque) = (MotorMode.Angle, 1000);
        foreach (float target in new[] { 90f, -120f, 0f })
        {
            hinge.Target = target;
            TestWorld.Steps(200);
            Assert.InRange(hinge.Angle, target - 1, target + 1);
        }
        Assert.InRange(gun.Object.Position.Y, 0.99f, 1.01f);
    }

    [Fact]
    public void A_fixed_joint_holds_until_it_breaks()
    {
        Body hook = TestWorld.Crate(new Vector3(0, 5, 0));
        hook.IsKinematic = true;
        Body load = TestWorld.Crate(new Vector3(0, 3.5f, 0), 1, 50);
        FixedJoint joint = load.Object.Add<FixedJoint>();
        joint.Other = hook;
        joint.BreakForce = 800;
        TestWorld.Steps(200);
        Assert.True(joint.Exists());
        Assert.InRange(load.Object.Position.Y, 3.45f, 3.51f);
        load.Push(new Vector3(0, -400, 0), PushKind.Force);
        TestWorld.Steps(1);
        Assert.False(joint.Exists());
        TestWorld.Steps(66);
        Assert.True(load.Object.Position.Y < 0);
    }

    [Fact]
    public void A_ragdoll_hangs_together_and_comes_to_rest()
    {
        TestWorld.Floor();
        Body? above = null;
        List<Body> parts = [];
        for (int i = 0; i < 5; i++)
        {
            // Bones are children of each other, as in a skeleton.
            SceneObject o = new("Part", above?.Object) { Position = new Vector3(0, 3 - i * 0.5f, 0) };
            Capsule capsule = o.Add<Capsule>();
            (capsule.Radius, capsule.Height) = (0.1f, 0.48f);
            Body body = o.Add<Body>();
            (body.Mass, body.Drag, body.AngularDrag) = (5, 0.67f, 3.3f);
            if (above != null)
            {
                BallJoint joint = o.Add<BallJoint>();
                joint.Other = above;
                joint.Anchor = new Vector3(0, 0.25f, 0);
            }
            above = body;
            parts.Add(body);
        }
        parts[0].Push(new Vector3(20, 0, 5), PushKind.Impulse);
        TestWorld.Steps(500);
        Assert.All(parts, p => Assert.False(p.IsAwake));
        for (int i = 1; i < parts.Count; i++)
        {
            Vector3 a = parts[i - 1].Object.ToWorld(new Vector3(0, -0.25f, 0));
            Vector3 b = parts[i].Object.ToWorld(new Vector3(0, 0.25f, 0));
            Assert.InRange(Vector3.Distance(a, b), 0, 0.02f);
            float bend = Ease.AngleBetween(parts[i - 1].Object.Up, parts[i].Object.Up);
            Assert.InRange(bend, 0, 50);
        }
    }
}
