using System.Numerics;
using Engine;
using Game.Tests.Online;
using KNet;

namespace Game.Tests.World;

public class VehicleTests : Field
{
    private readonly SceneObject _pickup;
    private readonly Vehicle _vehicle;

    public VehicleTests()
    {
        _pickup = Put("vehicles/Pickup", Middle + new Vector3(0, 0.3f, -20));
        _vehicle = _pickup.Get<Vehicle>()!;
        Wait(1);
    }

    private void Drive(float seconds, PlayerInput input, PlayerActionInput action = default)
    {
        for (float time = 0; time < seconds; time += 0.03f)
        {
            Hero.input.ApplyInput(input);
            Hero.input.ApplyActionInput(action);
            action = default;
            App.Frame(0.03f);
        }
    }

    private void GetIn()
    {
        Hero.Object.Position = Middle + new Vector3(-1.7f, 0, -19.8f);
        Drive(0.2f, default);
        Drive(2, default, new() { contextButton = true });
    }

    [Fact]
    public void Stands_drives_steers_and_stops()
    {
        Assert.InRange(_pickup.Position.Y, -0.15f, 0.15f);
        Assert.True(_vehicle.Controller.Speed < 0.5f, $"creeps at {_vehicle.Controller.Speed}");
        GetIn();
        Assert.True(Hero.IsInsideVehicle());
        Drive(3, new() { speed = 1 });
        Assert.InRange(_vehicle.Controller.Speed, 15, 48);
        Assert.InRange(_pickup.Position.Z - Middle.Z + 20, 5, 40);
        Assert.InRange(MathF.Abs(_pickup.Position.X), 0, 1);
        Drive(1.5f, new() { speed = 1, strafe = 1 });
        Assert.InRange(_pickup.Angles.Y, 20, 200);
        Assert.True(_pickup.Up.Y > 0.8f, "it lies on its side");
        Drive(0.1f, default, new() { contextButton = true });
        Drive(5, default);
        Assert.False(Hero.IsInsideVehicle());
        Assert.Null(Hero.CurrentControllable);
        Assert.True(_vehicle.Controller.Speed < 1);
        Assert.InRange(Hero.Object.Position.Y, -0.1f, 0.1f);
    }

    [Fact]
    public void A_car_whose_driver_dies_stops_and_only_then_takes_another()
    {
        DriverSeat seat = _pickup.GetBelow<DriverSeat>()!;
        Game.Character friend = Battle.Characters.First(c => c.Player != Hero.Player && c.IsFriend(Hero));
        GetIn();
        Drive(3, new() { speed = 1 });
        Hero.Health.SetValue(0, ImpactDealer.Physics, true);
        Wait(0.1f);
        Assert.False(seat.CanEnter(friend));
        Wait(4);
        Assert.InRange(_vehicle.Controller.Speed, 0, 1);
        Assert.True(seat.CanEnter(friend));
    }

    [Fact]
    public void Whoever_drives_now_is_to_blame_for_whom_the_car_hits()
    {
        Game.Character friend = Battle.Characters.First(c => c.Player != Hero.Player && c.IsFriend(Hero));
        friend.Object.Position = Middle + new Vector3(-1.7f, 0, -19.8f);
        Wait(0.2f);
        friend.input.ApplyActionInput(new() { contextButton = true });
        Wait(2);
        Assert.True(friend.IsInsideVehicle());
        friend.input.ApplyActionInput(new() { contextButton = true });
        Wait(3);
        friend.Object.Position = Middle + new Vector3(30, 0, 0);
        GetIn();
        Enemy.Health.SetImmune(0);
        Enemy.Object.Position = Middle - new Vector3(0, 0, 5);
        Drive(2.5f, new() { speed = 1 });
        Assert.True(Enemy.IsDead);
        Assert.Equal(Hero, Enemy.Health.ImpactDealer.character);
    }

    [Theory]
    [InlineData(true, 0, 0)]
    // Somebody on foot would lose 320 at most.
    [InlineData(false, 600, 1500)]
    public void A_car_drives_safely_over_its_own_teams_mines_only(bool isOwn, int least, int most)
    {
        Mine mine = Put("abilities/missiles/CableRun", Middle - new Vector3(0, 0, 10)).Get<Mine>()!;
        mine.SetOwner(isOwn ? Hero : Enemy);
        GetIn();
        int before = _vehicle.Health.GetValue();
        Drive(2.5f, new() { speed = 1 });
        Assert.True(_pickup.Position.Z > mine.Object.Position.Z);
        Assert.InRange(before - _vehicle.Health.GetValue(), least, most);
    }

    [Fact]
    public void A_forklift_steers_to_the_right_with_its_rear_wheels()
    {
        SceneObject forklift = Put("vehicles/Forklift", Middle + new Vector3(20, 0.3f, 0));
        for (int i = 0; i < 50; i++)
        {
            forklift.Get<Utils.VehicleController>()!.ApplyInput(1, 1, false);
            App.Frame(0.03f);
        }
        Assert.InRange(forklift.Angles.Y, 20, 200);
        Assert.InRange(forklift.Position.X, 20.3f, 30);
    }

    [Fact]
    public void Only_people_get_into_a_base_with_a_flag()
    {
        Put("battle/FlagBase", Middle);
        GetIn();
        Drive(4, new() { speed = 1 });
        Assert.InRange(_pickup.Position.Z - Middle.Z, -8, -4.5f);
        Drive(3, default, new() { contextButton = true });
        Hero.Object.Position = Middle + new Vector3(4, 0, 0);
        Drive(0.8f, new() { speed = 1, direction = 270 });
        Assert.InRange(Hero.Object.Position.X, -2, 1.5f);
    }

    [Fact]
    public void Nobody_uses_abilities_while_he_climbs_in_changes_seats_or_climbs_out()
    {
        AbstractAbility bus = Hero.secondAbility.Ability!;
        void Climb(PlayerActionInput start, bool getsOut)
        {
            Drive(0.03f, default, start);
            int frames = 0;
            for (; Hero.CurrentControllable != null && (getsOut || !Hero.IsInsideVehicle()); frames++)
                Drive(0.03f, default, new() { secondAbilityButton = true });
            Assert.InRange(frames, 10, 100);
            Assert.False(bus.syncData.hasCooldown);
        }

        Hero.Object.Position = Middle + new Vector3(-1.7f, 0, -19.8f);
        Drive(0.2f, default);
        Climb(new() { contextButton = true }, false);
        Climb(new() { actionButton = true }, false);
        Climb(new() { contextButton = true }, true);
        Drive(0.3f, default);
        Drive(0.1f, default, new() { secondAbilityButton = true });
        Assert.True(bus.syncData.hasCooldown);
    }

    [Theory]
    [InlineData("Pickup")]
    [InlineData("Forklift")]
    [InlineData("Tank")]
    public void Rests_when_parked_until_it_loses_its_ground_or_is_hit(string kind)
    {
        SceneObject floor = new("Floor") { Position = Middle + new Vector3(20, 1, 0) };
        floor.Add<Box>().Size = new(8, 1, 8);
        SceneObject parked = Put($"vehicles/{kind}", Middle + new Vector3(20, 1.8f, 0));
        Body body = parked.Get<Body>()!;
        Wait(4);
        Vector3 place = parked.Position;
        Assert.False(body.IsAwake);
        Wait(3);
        Assert.Equal(place, parked.Position);

        floor.Destroy();
        Wait(4);
        Assert.InRange(parked.Position.Y, -0.2f, 0.25f);
        Assert.False(body.IsAwake);

        place = parked.Position;
        body.Push(new(body.Mass * 2, 0, 0), PushKind.Impulse);
        Wait(0.5f);
        Assert.True(parked.Position.X > place.X + 0.02f);
    }

    [Fact]
    public void Passes_close_to_another_vehicle_and_a_barrel_without_harm()
    {
        Vehicle parked = Put("vehicles/Pickup", Middle + new Vector3(2.6f, 0.3f, -10)).Get<Vehicle>()!;
        SceneObject barrel = Put("props/Barrel", Middle + new Vector3(-1.5f, 0, -10));
        Wait(1);
        for (int i = 0; i < 60; i++)
        {
            _pickup.Get<Body>()!.Velocity = new(0, 0, 9);
            Wait(0.03f);
        }
        Assert.True(_pickup.Position.Z > parked.Object.Position.Z);
        Assert.Equal((6000, 6000), (_vehicle.Health.GetValue(), parked.Health.GetValue()));
        Assert.True(barrel.IsActive);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1.5f)]
    public void Moves_smoothly_to_his_seat_to_the_other_one_and_out(float turnOfVehicle)
    {
        Hero.Object.Position = Middle + new Vector3(-1.7f, 0, -19.8f);
        Drive(0.2f, default);
        Vector3 last = Hero.Object.Position;
        void Climb(PlayerActionInput start, Controllable? seat)
        {
            Drive(0.03f, default, start);
            for (int i = 0; i < 50; i++)
            {
                Assert.InRange(Vector3.Distance(last, Hero.Object.Position), 0, 0.2f);
                last = Hero.Object.Position;
                if (seat != null)
                    _pickup.Get<Body>()!.AngularVelocity = new(0, turnOfVehicle, 0);
                // Nobody changes seats before he sits.
                Drive(0.03f, default, new() { actionButton = i == 3 });
            }
            Assert.Same(seat, Hero.CurrentControllable);
        }

        Climb(new() { contextButton = true }, _vehicle.Seats[0]);
        Climb(new() { actionButton = true }, _vehicle.Seats[1]);
        Climb(new() { contextButton = true }, null);
        Assert.InRange(_pickup.ToLocal(Hero.Object.Position).X, 1.4f, 2);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(0, true)]
    [InlineData(1, true)]
    public void Gets_out_where_neither_another_vehicle_nor_a_wall_is_in_the_way(int seat, bool isWalled)
    {
        GetIn();
        if (seat == 1)
            Drive(2, default, new() { actionButton = true });
        Vector3 beside = new(seat == 0 ? -2.5f : 2.5f, 0, 0);
        Put("vehicles/Pickup", _pickup.Position + beside);
        if (isWalled)
            new SceneObject("Wall") { Position = _pickup.Position - beside }
                .Add<Box>()
                .Size = new(2, 6, 12);
        Drive(1, default);
        Hero.Health.SetImmune(0);
        Drive(2, default, new() { contextButton = true });
        Assert.Null(Hero.CurrentControllable);
        Assert.False(Hero.IsDead);
        Vector3 place = _pickup.ToLocal(Hero.Object.Position);
        if (isWalled)
            Assert.InRange(MathF.Abs(place.Z), 2.6f, 4);
        else
            Assert.InRange(place.X * -MathF.Sign(beside.X), 1.4f, 2);
    }

    [Fact]
    public void Gets_out_smoothly_beside_a_wall_while_the_vehicle_sways()
    {
        GetIn();
        // He would just fit between the wall and the place beside the door.
        new SceneObject("Wall") { Position = _pickup.Position - new Vector3(3.06f, 0, 0) }
            .Add<Box>()
            .Size = new(2, 6, 12);
        Drive(0.03f, default, new() { contextButton = true });
        for (int i = 0; i < 30; i++)
        {
            Vector3 last = Hero.Object.Position;
            _pickup.Position -= new Vector3(0.001f, 0, 0);
            Drive(0.03f, default);
            Assert.InRange(Vector3.Distance(last, Hero.Object.Position), 0, 0.3f);
        }
        Assert.Null(Hero.CurrentControllable);
    }

    [Fact]
    public void A_passenger_who_jumps_off_in_a_tight_turn_is_not_run_over()
    {
        Game.Character driver = Battle
            .Players.First(p => p.teamId == Hero.GetTeamId() && p.isBot)
            .ActiveAvatar;
        ControllableEntrance right = _vehicle.Seats[0].SwitchableEntrance!,
            left = right.Controllable.SwitchableEntrance!;
        driver.controllable.EnterToControllable(left.Controllable, left);
        Hero.controllable.EnterToControllable(right.Controllable, right);
        Drive(1.5f, default);
        Hero.Health.SetImmune(0);
        for (int i = 0; i < 120; i++)
        {
            driver.input.ApplyInput(new() { speed = 1, strafe = 1 });
            Drive(0.03f, default, new() { contextButton = i == 15 });
        }
        Assert.Null(Hero.CurrentControllable);
        Assert.False(Hero.IsDead);
    }

    [Fact]
    public void Nobody_dies_when_he_rolls_on_the_roof_of_a_parked_vehicle()
    {
        Hero.Object.Position = _pickup.Position + new Vector3(0, 1.6f, -1.5f);
        Drive(0.5f, default);
        Hero.Health.SetImmune(0);
        Drive(1, default, new() { dashButton = true });
        Assert.False(Hero.IsDead);
    }

    [Fact]
    public void Falls_when_what_it_was_parked_on_is_pushed_away()
    {
        SceneObject slab = new("Slab") { Position = Middle + new Vector3(20, 0.5f, 0) };
        slab.Add<Box>().Size = new(4, 1, 8);
        Body body = slab.Add<Body>();
        body.Mass = 3000;
        SceneObject parked = Put("vehicles/Pickup", Middle + new Vector3(20, 1.3f, 0));
        Wait(4);
        Assert.InRange(parked.Position.Y, 0.8f, 1.2f);
        for (int i = 0; i < 40; i++)
        {
            body.Velocity = new(6, 0, 0);
            Wait(0.03f);
        }
        Wait(1);
        Assert.InRange(parked.Position.Y, -0.2f, 0.25f);
    }

    [Fact]
    public void A_tank_rests_while_its_gunner_waits_and_between_two_turns()
    {
        SceneObject tank = Put("vehicles/Tank", Middle + new Vector3(20, 0.3f, -20));
        Controllable gun = tank.Get<Vehicle>()!.Seats[1];
        Hero.controllable.EnterToControllable(
            gun,
            tank.FindBelow("RightHatch")!.Get<ControllableEntrance>()!
        );
        Drive(5, default);
        Assert.True(Hero.controllable.sync.isInside);
        foreach (float direction in (float[])[0, 90, -60])
        {
            Drive(5, new() { direction = direction });
            Assert.Equal(0, Utils.AngleUtils.Normalize180(gun.Object.Angles.Y - direction), 2f);
            Assert.False(tank.Get<Body>()!.IsAwake);
        }
    }

    [Fact]
    public void The_door_swings_open_for_the_driver_and_shuts_behind_him()
    {
        SceneObject left = _pickup.FindBelow("LeftPanel")!,
            right = _pickup.FindBelow("RightPanel")!;
        float widest = 0;
        Hero.Object.Position = Middle + new Vector3(-1.7f, 0, -19.8f);
        Drive(0.2f, default);
        Drive(0.03f, default, new() { contextButton = true });
        for (int i = 0; i < 100; i++)
        {
            Drive(0.03f, default);
            widest = Math.Max(widest, left.LocalAngles.Y);
            Assert.Equal(0, Utils.AngleUtils.Normalize180(right.LocalAngles.Y), 1f);
        }
        Assert.True(Hero.IsInsideVehicle());
        Assert.InRange(widest, 50, 65);
        Drive(1, default);
        Assert.Equal(0, Utils.AngleUtils.Normalize180(left.LocalAngles.Y), 3f);
        Drive(2, new() { speed = 1 });
        Assert.Equal(0, Utils.AngleUtils.Normalize180(left.LocalAngles.Y), 3f);
        Assert.InRange(Vector3.Distance(left.Position, _pickup.ToWorld(new(-0.945f, 0.86f, 0.55f))), 0, 0.1f);
    }

    [Fact]
    public void The_driver_moves_over_and_back()
    {
        GetIn();
        foreach (int seat in (int[])[1, 0])
        {
            Drive(2, default, new() { actionButton = true });
            Assert.Same(_vehicle.Seats[seat], Hero.CurrentControllable);
            Assert.True(Hero.controllable.sync.isInside);
            Assert.False(_vehicle.Seats[1 - seat].HasSomeoneInside);
        }
    }

    [Fact]
    public void Who_gets_out_on_top_of_the_case_picks_it_up()
    {
        PickableItem item = Scenes.Find<PickableItem>()!;
        GetIn();
        item.Object.Position = Middle + new Vector3(-0.9f, 0, -19.8f);
        Drive(0.5f, default);
        Assert.False(Hero.picker.HasAnyItem);
        Drive(3, default, new() { contextButton = true });
        Assert.False(Hero.IsInsideVehicle());
        Assert.Same(item, Hero.picker.GetItem(PickableItemType.MoneyCase));
    }

    [Fact]
    public void Who_climbs_in_picks_nothing_up_on_the_way()
    {
        PickableItem item = Scenes.Find<PickableItem>()!;
        Hero.Object.Position = Middle + new Vector3(-1.7f, 0, -19.8f);
        Drive(0.2f, default);
        Drive(0.03f, default, new() { contextButton = true });
        item.Object.Position = Hero.Object.Position;
        Drive(2, default);
        Assert.True(Hero.IsInsideVehicle());
        Assert.False(Hero.picker.HasAnyItem);
    }

    [Fact]
    public void Who_gets_out_beside_the_edge_of_the_level_stays_inside()
    {
        GetIn();
        Vector3 edge = _pickup.Position - new Vector3(1.4f, 0, 0);
        new SceneObject("Edge") { Position = edge }
            .Add<Box>()
            .Size = new(0.2f, 6, 30);
        Drive(3, default, new() { contextButton = true });
        Assert.Null(Hero.CurrentControllable);
        Assert.InRange(Hero.Object.Position.X - edge.X, 0.3f, 4);
    }

    [Theory]
    [InlineData("Pickup")]
    [InlineData("Tank")]
    public void Who_is_thrown_out_of_the_level_with_his_vehicle_dies(string kind)
    {
        SceneObject thrown = Put($"vehicles/{kind}", Middle + new Vector3(20, 0.3f, 0));
        Wait(1);
        ControllableEntrance door = thrown.GetBelow<ControllableEntrance>()!;
        Hero.controllable.EnterToControllable(door.Controllable, door);
        Drive(2, default);
        Assert.True(Hero.IsInsideVehicle());
        thrown.Get<Body>()!.Place(Middle + new Vector3(100, 3, 0), Quaternion.Identity);
        Drive(3, default);
        Assert.True(Hero.IsDead);
        Assert.InRange(thrown.Position.Y, -15, -9);
    }

    [Fact]
    public void A_joint_that_breaks_kills_who_sits_there()
    {
        Controllable seat = _vehicle.Seats[0];
        SceneObject neck = new("Neck") { IsActive = false };
        Set(seat, "_collisionDeathJointTemplate", neck.Add<FixedJoint>());
        Set(seat, "_collisionDeathJointRoot", _pickup.Get<Body>());
        GetIn();
        Drive(0.3f, default);
        Assert.False(Hero.IsDead);
        Hero.Health.SetImmune(0);
        seat.Object.GetBelow<FixedJoint>(true)!.Remove();
        Drive(0.1f, default);
        Assert.True(Hero.IsDead);
    }

    [Fact]
    public void A_crash_dents_and_scars_the_end_that_hit_and_no_other_pickup()
    {
        Mesh shared = Assets.Get<Mesh>("vehicles/PickupBody"),
            body = _pickup.Get<Model>()!.Mesh!,
            scars = _pickup.FindBelow("Scars")!.Get<Model>()!.Mesh!;
        new SceneObject("Wall") { Position = Middle }
            .Add<Box>()
            .Size = new(20, 6, 2);
        GetIn();
        Assert.Equal(shared.Vertices, body.Vertices);
        Drive(5, new() { speed = 1 });
        List<(Vector3 First, Vector3 Second)> moved = shared
            .Vertices.Zip(body.Vertices)
            .Where(v => v.First != v.Second)
            .ToList();
        Assert.All(moved, v => Assert.True(v.First.Z > 0));
        Assert.InRange(moved.Max(v => Vector3.Distance(v.First, v.Second)), 0.15f, 0.6f);
        Assert.True(shared.Normals.Zip(body.Normals, Vector3.Dot).Average() > 0.9f, "inside out");
        Assert.All(scars.Vertices.Zip(scars.Colors), v => Assert.Equal(v.First.Z > 1.05f, v.Second.R > 0));
    }

    [Fact]
    public void Blasts_flatten_a_tyre_and_then_knock_the_wheel_off()
    {
        SceneObject wheel = _pickup.FindBelow("FrontLeft")!,
            loose = wheel.FindBelow("Loose")!;
        bool Shows(string look) => wheel.FindBelow(look)!.IsActive;
        void Blast()
        {
            Put("props/Barrel", wheel.Position + new Vector3(-1, -0.5f, 0.3f))
                .Get<Game.Health>()!
                .SetValue(0, ImpactDealer.empty);
            Wait(2);
        }

        Blast();
        Assert.Equal((false, true, false), (Shows("Tyre"), Shows("Flat"), loose.IsActive));
        Blast();
        Assert.Equal((false, false, true), (Shows("Tyre"), Shows("Flat"), loose.IsActive));
        Assert.False(wheel.Get<Utils.KWheelCollider>()!.IsEnabled);
        Assert.Null(loose.Parent);
        Assert.InRange(loose.Position.Y, 0.1f, 0.4f);
        Assert.False(_vehicle.IsDead);
    }

    [Fact]
    public void Its_driver_is_seen_to_repair_it()
    {
        Game.Health health = _pickup.Get<Game.Health>()!;
        GetIn();
        Assets.Get<Perk>("perks/Roadie").ApplyPerk(Hero, PerkActivationType.EnterVehicle);
        Sights sights = new();
        Wait(1.5f);
        sights.Look();
        Assert.DoesNotContain("Repair", sights.Names);
        int damaged = health.GetMaxValue() / 2;
        health.SetValue(damaged, ImpactDealer.Physics);
        Wait(1.5f);
        sights.Look();
        Assert.Contains("Repair", sights.Names);
        Assert.True(health.GetValue() > damaged);

        // A mounted gun is no reason to go on with it.
        Drive(3, default, new() { contextButton = true });
        SceneObject gun = Put("vehicles/Switchboard", Middle);
        Hero.Object.Position = Middle + new Vector3(0, 0, -1.3f);
        Drive(0.3f, default);
        Drive(1.5f, default, new() { contextButton = true });
        Assert.Same(gun.GetBelow<MachineGun>(), Hero.CurrentControllable);
        health.SetValue(damaged, ImpactDealer.Physics);
        Drive(2.5f, default);
        Assert.Equal(damaged, health.GetValue());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Our_mines_spare_a_vehicle_that_we_left_until_an_enemy_takes_it(bool isTaken)
    {
        GetIn();
        Drive(2, default, new() { actionButton = true });
        Drive(3, default, new() { contextButton = true });
        Assert.All(_vehicle.Seats, seat => Assert.Same(Hero, seat.PrevCharacter));
        if (isTaken)
        {
            ControllableEntrance door = _vehicle.Seats[1].SwitchableEntrance!;
            Enemy.Health.GodMode = true;
            Enemy.controllable.EnterToControllable(door.Controllable, door);
        }
        SceneObject mine = Assets.Get<SceneObject>("abilities/missiles/mine").Clone(isActive: false);
        mine.Position = Middle + new Vector3(8, 0, 0);
        NetworkEnviroment.World.SpawnObject(mine, mine, null);
        mine.Get<Mine>()!.OnSpawn(null, Hero);
        mine.Get<Mine>()!.Init();
        mine.IsActive = true;
        Drive(4, default);
        Assert.True(mine.IsActive);
        // It is beside the passenger's wheels, out of the driver's own reach.
        _pickup.Position = mine.Position + new Vector3(-1.7f, 0.3f, 0);
        Drive(0.5f, default);
        Assert.Equal(isTaken, !mine.IsActive);
    }

    [Fact]
    public void A_tanks_tracks_run_with_it_and_against_each_other_when_it_turns_on_the_spot()
    {
        SceneObject tank = Put("vehicles/Tank", Middle + new Vector3(20, 0.3f, -20));
        Material[] tracks =
        [
            .. ((string[])["LeftTrack", "RightTrack"]).Select(side =>
                tank.FindBelow(side)!.Get<Model>()!.Materials[0]
            ),
        ];
        float[] FindShifts() => [.. tracks.Select(t => t.Get<Vector4>(Material.TextureShiftId).W)];
        // The texture repeats after each metre.
        static float Between(float from, float to) => MathF.IEEERemainder(to - from, 1);
        Wait(2);
        Assert.All(tracks, track => Assert.NotNull(track.Texture));
        Hero.Object.Position = tank.ToWorld(new(-2.1f, 0, 0)) with { Y = 0 };
        Drive(0.3f, default);
        Drive(2.5f, default, new() { contextButton = true });
        Assert.True(Hero.IsInsideVehicle());

        float[] before = FindShifts();
        float start = tank.Position.Z;
        Drive(1.5f, new() { speed = 1 });
        Drive(3, default);
        float way = tank.Position.Z - start;
        Assert.True(way > 1);
        foreach ((float from, float to) in before.Zip(FindShifts()))
            Assert.InRange(Between(way, to - from), -0.05f, 0.05f);

        before = FindShifts();
        Drive(0.3f, new() { strafe = 1 });
        float[] after = FindShifts();
        Assert.True(Between(before[0], after[0]) > 0.02f, $"left {before[0]} to {after[0]}");
        Assert.True(Between(before[1], after[1]) < -0.02f, $"right {before[1]} to {after[1]}");
    }

    [Fact]
    public void Who_jumps_out_is_to_blame_for_it_and_not_who_shoots_at_it()
    {
        GetIn();
        Enemy.Health.SetImmune(0);
        Drive(2.5f, new() { speed = 1 });
        Drive(0.1f, default, new() { contextButton = true });
        Collider hull = _pickup.GetBelow<Box>()!;
        hull.GetMaterial()!.HandleBulletHitForce(new() { Collider = hull }, null, default, Enemy, false);
        Enemy.Object.Position = _pickup.ToWorld(new(0, 0, 4)) with { Y = 0 };
        Drive(1, default);
        Assert.True(Enemy.IsDead);
        Assert.Equal(Hero, Enemy.Health.ImpactDealer.character);
    }

    [Fact]
    public void Kills_who_stands_in_the_way_and_burns_when_broken()
    {
        GetIn();
        Enemy.Object.Position = Middle + new Vector3(0, 0, -8);
        Enemy.Health.SetImmune(0);
        Drive(3, new() { speed = 1 });
        Assert.True(Enemy.IsDead);
        Assert.Equal(Hero, Enemy.Health.ImpactDealer.character);

        // A wreck can't be entered, and its driver's death counts as a kill of whoever destroyed it.
        Game.Character friend = Battle
            .Players.First(p => p.teamId == Hero.GetTeamId() && p.isBot)
            .ActiveAvatar;
        friend.Health.GodMode = true;
        Drive(4, default);
        friend.Object.Position = _vehicle.Object.ToWorld(new(1.9f, 0, 0)) with { Y = 0 };
        Drive(0.3f, default);
        Assert.True(friend.controllable.sync.canEnter);
        _vehicle.Health.SetValue(0, new(Enemy, null, DamageType.RPG));
        Assert.True(_vehicle.IsDead);
        Drive(4, default);
        Assert.False(_vehicle.Seats[0].HasSomeoneInside);
        Assert.False(friend.controllable.sync.canEnter);
        Assert.True(Hero.IsDead);
        Assert.Equal(Enemy, Hero.Health.ImpactDealer.character);
    }
}
