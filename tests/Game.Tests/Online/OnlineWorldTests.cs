using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests.Online;

/// <summary>Vehicles and moving parts of levels, as clients show them.</summary>
public sealed class OnlineWorldTests : OnlineTest
{
    private static void Stand(Game.Character _) => Session.SendInput(default, default);

    private void Press(PlayerActionInput button)
    {
        Session.SendInput(default, button);
        Play(3, _ => { });
    }

    [Fact]
    public void A_driver_changes_to_the_passenger_seat_and_back_and_dents_his_pickup()
    {
        Join(new() { Level = "RingRoad", Roster = [Mira] });
        Play(2, Stand);
        PassengerSeat passenger = NetworkEnviroment
            .World.GetComponents<Controllable>()!
            .OfType<PassengerSeat>()
            .First();
        SceneObject pickup = passenger.Root;
        DriverSeat driver = pickup.GetBelow<DriverSeat>()!;
        Game.Character own = Battle.LocalCharacter!;
        void AssertSits(Controllable seat, string chair)
        {
            Assert.Same(seat, own.CurrentControllable);
            Assert.True(own.controllable.sync.isInside);
            Assert.Equal((seat == driver, seat == passenger), (driver.IsTaken, passenger.IsTaken));
            Assert.InRange(Vector3.Distance(own.Object.Position, pickup.Find(chair)!.Position), 0, 0.2f);
        }

        Host.BringTo(driver.NetworkIdentity!.objectId);
        Play(0.5f, Stand);
        Press(new() { contextButton = true });
        AssertSits(driver, "LeftChair");
        Press(new() { actionButton = true });
        AssertSits(passenger, "RightChair");

        // A passenger's input doesn't drive.
        Vector3 start = pickup.Position;
        Play(1, _ => Session.SendInput(new() { speed = 1 }, default));
        Assert.InRange(Vector3.Distance(start, pickup.Position), 0, 0.3f);
        Play(0.2f, Stand);
        Press(new() { actionButton = true });
        AssertSits(driver, "LeftChair");

        SceneObject wheel = pickup.FindBelow("Look")!;
        Quaternion before = wheel.LocalRotation;
        Mesh scars = pickup.Find("Scars")!.Get<Model>()!.Mesh!;
        PlayUntil(
            () => scars.Colors.Any(c => c.R > 0),
            15,
            _ => Session.SendInput(new() { speed = 1 }, default)
        );
        Assert.NotEqual(before, wheel.LocalRotation);

        Play(2, Stand);
        Press(new() { actionButton = true });
        Press(new() { contextButton = true });
        Assert.Null(own.CurrentControllable);
        AssertNone(Errors);
        AssertNone(Seen.Disagreements);
    }

    [Fact]
    public void A_mounted_gun_turns_with_its_gunner_and_its_bullets_with_it()
    {
        Join(new() { Level = "FerryTerminal", Roster = [Mira] });
        Play(2, Stand);
        MachineGun gun = NetworkEnviroment.World.GetComponents<Controllable>()!.OfType<MachineGun>().First();
        SceneObject barrel = NetworkEnviroment
            .World.GetComponents<AbstractWeapon>()!
            .First(w => w.Type == gun.GunType && Vector3.Distance(w.Object.Position, gun.Object.Position) < 2)
            .Object;
        Host.BringTo(gun.NetworkIdentity!.objectId);
        Play(0.5f, Stand);
        Press(new() { contextButton = true });
        Assert.Same(gun, Battle.LocalCharacter!.CurrentControllable);
        float wanted = (gun.Object.Angles.Y + 60) % 360;
        List<float> deviations = [];
        Play(2, _ =>
        {
            Session.SendInput(new() { direction = wanted }, new() { firstAbilityButton = true });
            foreach (Particle tracer in FindNewTracers(barrel))
            {
                float way = MathF.Atan2(tracer.Velocity.X, tracer.Velocity.Z) * Ease.Degrees;
                deviations.Add(Ease.AngleBetween(barrel.Angles.Y, way));
            }
        });
        Assert.True(deviations.Count > 5, $"{deviations.Count} tracers");
        Assert.All(deviations, deviation => Assert.InRange(deviation, -5, 5));
        Assert.InRange(Ease.AngleBetween(wanted, gun.Object.Angles.Y), -4, 4);
        Assert.InRange(Ease.AngleBetween(wanted, barrel.Angles.Y), -4, 4);
        Assert.InRange(Vector3.Distance(barrel.Position, gun.Object.ToWorld(new(0, 1, 0.3f))), 0, 0.1f);
        AssertNone(Errors);
        AssertNone(Seen.Disagreements);
    }

    [Fact]
    public void The_roof_gun_of_a_tank_is_seen_to_hit_whom_it_aims_at()
    {
        Join(new() { Level = "TaxSeason", Roster = [Mira] });
        Play(2, Stand);
        SceneObject turret = NetworkEnviroment
            .World.GetComponents<Controllable>()!
            .OfType<TankGun>()
            .First()
            .Object;
        SceneObject gun = NetworkEnviroment
            .World.GetComponents<AbstractWeapon>()!
            .First(w => w.Object.Parent == turret)
            .Object;
        Host.BringTo(turret.Get<NetworkIdentity>()!.objectId);
        Play(0.5f, Stand);
        Press(new() { contextButton = true });
        int hits = 0,
            misses = 0;
        PlayUntil(
            () => hits + misses > 9,
            30,
            own =>
            {
                Vector3 way = Battle
                    .Characters.Where(c => c.Object.IsActive && !c.IsDead && !c.IsFriend(own))
                    .Select(c => c.Object.Position - own.Object.Position)
                    .MinBy(w => w.Length());
                float direction = (MathF.Atan2(way.X, way.Z) * Ease.Degrees + 360) % 360;
                Session.SendInput(new() { direction = direction }, default);
                if (own.aim.TargetPoint is not { } target)
                    return;
                foreach (Particle tracer in FindNewTracers(gun))
                {
                    Vector3 ahead = Vector3.Normalize(tracer.Velocity);
                    if (Vector3.Cross(target.Position - tracer.Position, ahead).Length() < 1)
                        hits++;
                    else
                        misses++;
                }
            }
        );
        Assert.True(hits > 2 * misses, $"{hits} hits, {misses} misses");
        Vector3 muzzle = turret.ToLocal(gun.Find("Muzzle")!.Position);
        Assert.InRange(Vector3.Distance(muzzle, new(0.45f, 1, 1.5f)), 0, 0.3f);
    }

    /// <summary>The tracers that have left the muzzle of a gun in this frame.</summary>
    private static IEnumerable<Particle> FindNewTracers(SceneObject gun)
    {
        List<BulletTrailsSystem> trails = [];
        Scenes.FindAll(trails);
        Vector3 muzzle = gun.Find("Muzzle")!.Position;
        return trails
            .SelectMany(trail => trail.Object.Get<Emitter>()!.Particles.ToArray())
            .Where(t =>
                t.Age <= FrameTime && Vector3.Distance(t.Position - t.Age * t.Velocity, muzzle) < 0.5f
            );
    }

    [Fact]
    public void Props_break_before_the_players_eyes_and_are_broken_for_who_comes_later()
    {
        Join(new() { Level = "TaxSeason", Roster = [Mira] }, before: () =>
        {
            Host.Break("Roadblock");
            for (double end = Clock.Real + 3; Clock.Real < end; App.Frame(FrameTime))
                Host.RunTo(Clock.Real + FrameTime);
        });
        Play(1, Stand);
        MacroDestructibleObject[] blocks =
        [
            .. Utils
                .SceneObjectUtils.FindAllObjects<MacroDestructibleObject>()
                .Where(o => o.Object.Name == "Roadblock")
                .Take(2),
        ];
        Assert.Equal([true, false], blocks.Select(IsBroken));
        Assert.False(blocks[0].SmallRigidBodiesGroup!.IsActive);

        Host.Break("Roadblock");
        PlayUntil(() => IsBroken(blocks[1]), 1, Stand);
        SceneObject pieces = blocks[1].SmallRigidBodiesGroup!;
        Assert.True(pieces.IsActive);
        float before = pieces.Children.Average(piece => piece.Position.X);
        Play(0.4f, Stand);
        Assert.True(pieces.Children.Average(piece => piece.Position.X) > before + 0.5f);
        AssertNone(Errors);

        static bool IsBroken(MacroDestructibleObject block) =>
            block.EnableAndShowGroup.IsActive && !block.DisableAndHideGroup.IsActive;
    }

    [Fact]
    public void The_helicopter_is_seen_to_search_and_fire()
    {
        // Loads the sounds.
        Scenes.Load("LaunchData");
        Run(0.1f);
        Join(new() { Level = "NightMarket", Roster = [Mira] });
        SceneObject helicopter = Scenes.Find<AirplaneLogic>()!.Object,
            light = helicopter.FindBelow("Searchlight")!;
        Play(44);
        Sights sights = new();
        PlayUntil(
            () =>
            {
                sights.Look();
                return light.IsActive;
            },
            11
        );
        Play(1, _ => sights.Look());
        Assert.Contains("~Whistle", sights.Names);
        Assert.InRange(light.Position.Y, -0.05f, 0.05f);
        Assert.NotEqual(0, helicopter.GetBelow<AbstractWeapon>()!.LastShotTiming);

        // It sets out again after 90 seconds, and isn't seen on the way back to its start.
        PlayUntil(() => NetworkEnviroment.World.ShownTime > 89_900, 40);
        while (NetworkEnviroment.World.ShownTime < 90_100)
        {
            Frame(0.005f);
            Assert.InRange(MathF.Abs(light.Parent!.Position.Z), 85, 91);
        }
        AssertNone(Errors);
    }

    [Fact]
    public void Nobody_cheers_and_no_present_stands_before_the_float_comes()
    {
        Join(new() { Level = "ParadeDay", Roster = [Mira] });
        Play(2, Stand);
        Assert.DoesNotContain(Scenes.Roots, o => o.Name.StartsWith("Cheers"));
        SolidObject[] presents = Utils.SceneObjectUtils.FindAllObjects<SolidObject>();
        Assert.Equal([false, false, false, false], presents.Select(p => p.Object.IsActive));
        AssertNone(Errors);
    }
}
