using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests.World;

/// <summary>Level components that no shipped level uses.</summary>
public class PropTests : Field
{
    private static T Make<T>(SceneObject o, params (string Field, object? Value)[] values)
        where T : Component, new()
    {
        o.IsActive = false;
        T made = o.Add<T>();
        foreach ((string field, object? value) in values)
            Set(made, field, value);
        o.IsActive = true;
        return made;
    }

    private static SceneObject At(float x, float y = 0) =>
        new("Thing") { Position = Middle + new Vector3(x, y, 0) };

    [Fact]
    public void A_door_swings_open_stays_and_locks_again()
    {
        Body frame = At(0, 2).Add<Body>();
        frame.IsKinematic = true;
        SceneObject leaf = At(0, 2);
        leaf.Add<NetworkIdentity>();
        leaf.Add<Box>().Centre = new(0.6f, 0, 0);
        leaf.Add<Body>();
        Hinge hinge = leaf.Add<Hinge>();
        (hinge.Other, hinge.Min, hinge.Max, hinge.Target, hinge.MaxTorque) = (frame, 0, 70, 180, 500);
        VehicleDoor door = Make<VehicleDoor>(leaf, ("_joint", hinge), ("_isPivotInMinLimit", true));
        Wait(0.2f);
        door.Open(1);
        Wait(1);
        Assert.InRange(hinge.Angle, 65, 75);
        Wait(1.5f);
        Assert.InRange(hinge.Angle, -3, 3);
        Assert.Equal(0, hinge.Max);
    }

    [Fact]
    public void A_plane_flies_its_round_with_the_lights_of_each_leg()
    {
        SceneObject plane = At(0, 30),
            lights = At(0);
        Body body = plane.Add<Body>();
        body.IsKinematic = true;
        List<AirplaneLogic.Waypoint> way =
        [
            new()
            {
                Transform = At(0, 30),
                Time = 1,
                warnlights = true,
            },
            new() { Transform = At(20, 30), Time = 1 },
            new() { Transform = At(20, 50) },
        ];
        Make<AirplaneLogic>(
            plane,
            ("_waypoints", way),
            ("_plane", body),
            ("_warnLights", lights),
            ("_startTime", 3f)
        );
        Wait(3.5f - NetworkEnviroment.TimeManager.CurrentTime / 1000f);
        Assert.InRange(plane.Position.X, 7, 13);
        Assert.True(lights.IsActive);
        Wait(2);
        Assert.Equal(way[2].Transform.Position, plane.Position);
        Assert.False(lights.IsActive);
    }

    [Theory]
    [InlineData(false, 2, 2)]
    [InlineData(true, 5, 99)]
    public void A_mech_with_only_looped_points_goes_on_if_it_loops(bool loops, int least, int most)
    {
        SceneObject mech = At(0);
        mech.Add<NetworkIdentity>();
        SyncIntVarComponent told = mech.Add<SyncIntVarComponent>();
        told.Vars.AddRange([new() { maxValue = 255 }, new() { maxValue = 255 }, new() { maxValue = 1 }]);
        Make<RocketsPlatform.MechWarrior>(
            mech,
            ("_rotatedPart", mech),
            ("_angularSpeed", 1000f),
            ("_rockets", new[] { Put("hazards/Boulder", Middle + new Vector3(0, 20, 0)).Get<Rocket>()! }),
            ("_targetPointsLooped", new[] { MakePoint(5), MakePoint(-5) }),
            ("_removePointsAndUseLoop", loops),
            ("_syncEffectsInt", told)
        );
        Wait(8);
        Assert.InRange(told.GetValue(0), least, most);

        static RocketsPlatform.LevelPointForAttack MakePoint(float x) =>
            Put("hazards/Mark", Middle + new Vector3(x, 0, 5)).Get<RocketsPlatform.LevelPointForAttack>()!;
    }

    [Fact]
    public void A_show_brings_its_things_one_after_another()
    {
        SceneObject first = At(0),
            second = At(1);
        ObjectSpawnerWithOnlineSupport show = Make<ObjectSpawnerWithOnlineSupport>(At(0), ("startDelay", 1f));
        show.objectsToShow = [new() { objectToShow = first }, new() { objectToShow = second }];
        show.StartTimer();
        Wait(1.5f);
        Assert.Equal((true, false), (first.IsActive, second.IsActive));
        Wait(1);
        Assert.True(second.IsActive);
    }

    [Fact]
    public void Who_comes_in_the_middle_of_a_show_sees_what_is_meant_to_stay()
    {
        SceneObject[] things = [At(0), At(1), At(2), At(3), At(4)];
        SceneObject stage = At(0);
        stage.Add<NetworkIdentity>();
        SyncIntVarComponent told = stage.Add<SyncIntVarComponent>();
        told.Vars.AddRange([new() { maxValue = 10 }, new() { maxValue = 1 }]);
        ObjectSpawnerWithOnlineSupport show = Make<ObjectSpawnerWithOnlineSupport>(stage);
        show.objectsToShow =
        [
            .. things.Select(
                (thing, i) =>
                    new ObjectSpawnerWithOnlineSupport.ObjectToShow
                    {
                        objectToShow = thing,
                        ShowIfTimeIsMissed = i == 0,
                    }
            ),
        ];
        Wait(0.1f);
        told.SetValue(1, 1);
        told.SetValue(0, 3);
        show.OnUpdateEvent();
        // The one before the last may just have been enabled.
        Assert.Equal([true, false, true, true, false], things.Select(thing => thing.IsActive));
    }

    /// <summary>An impulse long before the object broke doesn't affect its pieces.</summary>
    [Theory]
    [InlineData(0.1f, 12, 100)]
    [InlineData(2, 0, 9)]
    public void Pieces_fly_by_the_blasts_of_the_last_moment(float wait, float least, float most)
    {
        SceneObject block = Put("props/Roadblock", Middle);
        MacroDestructibleObject rules = block.Get<MacroDestructibleObject>()!;
        // A heavy piece, which the host simulates for all clients.
        SceneObject heavy = new("Heavy", block) { IsActive = false };
        Body beam = new SceneObject("Beam", heavy) { Position = Middle + new Vector3(0, 1, 0) }.Add<Body>();
        beam.Mass = 1;
        rules.LargeRigidBodiesGroup = heavy;
        Wait(0.1f);
        for (int i = 0; i < 5; i++)
        {
            block
                .GetBelow<ColliderMaterial>()!
                .HandleExplosionForce(Middle + new Vector3(-2, 0.5f, 0), 500, 6, [], default);
            Wait(0.03f);
        }
        Wait(wait);
        block.Get<Game.Health>()!.SetValue(0, ImpactDealer.Physics);
        Wait(0.03f);
        Assert.InRange(beam.Velocity.Length(), least, most);
        foreach (SceneObject piece in rules.SmallRigidBodiesGroup!.Children)
            Assert.InRange(piece.Get<Body>()!.Velocity.Length(), least, most);
    }

    [Fact]
    public void A_vehicle_spawner_counts_its_ids_and_lets_a_wreck_go_after_its_time()
    {
        SceneObject place = At(0),
            template = Assets.Get<SceneObject>("vehicles/Forklift");
        List<NetworkIdentity> needed = [];
        template.GetAll(needed, Search.Below, true);
        NetworkIdentity identity = place.Add<NetworkIdentity>();
        (identity.objectId, identity.reservedIdsCount) = (1800, 6 * needed.Count + 1);
        VehicleSpawner.VehicleSpawner spawner = Make<VehicleSpawner.VehicleSpawner>(
            place,
            ("vehicleTemplate", template),
            ("nextVehicleSpawnDelaySeconds", 2)
        );
        Vehicle vehicle = spawner.activeVehicle = Put("vehicles/Forklift", Middle + new Vector3(0, 0.3f, 0))
            .Get<Vehicle>()!;
        Make<VehicleSpawner.VehicleSpawnerAnimation>(place).SetVehicle(vehicle);
        Wait(5);
        Assert.Equal((1801, 6), (spawner.currentNetworkIdBase, spawner.maxVehiclesToSpawn));
        Assert.InRange(vehicle.Object.Position.Z - Middle.Z, 3, 30);
        Assert.InRange(vehicle.Controller.Speed, 0, 1);

        vehicle.Health.SetValue(0, ImpactDealer.Physics);
        Wait(1.5f);
        Assert.Same(vehicle, spawner.activeVehicle);
        Wait(1);
        Assert.Null(spawner.activeVehicle);
    }

    [Fact]
    public void Merged_models_stay_where_they_stood()
    {
        SceneObject root = At(0);
        Mesh mesh = Assets.Get<Mesh>("things/MoneyCase");
        foreach (float x in (float[])[-5, 5])
            new SceneObject("Part", root) { LocalPosition = new(x, 0, 0) }
                .Add<Model>()
                .Mesh = mesh;
        root.Add<MergeMeshes>();
        Wait(3.1f);
        List<Model> models = [];
        root.GetAll(models, Search.Below);
        Mesh merged = Assert.Single(models, model => model.IsEnabled).Mesh!;
        Assert.Equal(2 * mesh.Parts[0].Length, merged.Parts[0].Length);
        Assert.Equal(5 + mesh.Vertices.Max(v => v.X), merged.Vertices.Max(v => v.X), 0.01f);
    }

    [Fact]
    public void The_simple_kind_of_bot_leaves_its_base_and_fights()
    {
        foreach (BattleManager.Player player in Battle.Players)
        {
            player.DebugDisableAi = false;
            for (int i = 0; i < player.ai.Length; i++)
            {
                player.ai[i] = new SceneObject("Bot").Add<AI.DefaultBehaviour>();
                player.ai[i]!.Character = player.avatars[i];
            }
        }
        Wait(40);
        Assert.Contains(Battle.History.log, e => e is BattleHistory.Kill);
    }
}
