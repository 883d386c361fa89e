using System.Numerics;
using Engine;
using Game.AI;
using KNet;

namespace Game.Tests.World;

/// <summary>Level mechanics that one player can trigger while all others are out of the way.</summary>
public class LevelTests : GameTest
{
    private static BattleManager Battle => BattleManager.Instance;
    private static Game.Character Hero => Battle.LocalCharacter!;

    private static void Enter(string scene, TeamId team = TeamId.GANG)
    {
        LevelData level = LevelsConfig.Instance.levels.First(l => l.sceneName == scene);
        ClientManager.Instance.EnterOfflineMatch(level.id, team, false);
        for (int i = 0; ClientManager.Instance.State != ClientState.Playing && i < 300; i++)
            App.Frame(0.03f);
        foreach (BattleManager.Player player in Battle.Players)
            player.DebugDisableAi = true;
        Hero.Health.GodMode = true;
    }

    [Theory]
    [InlineData(TeamId.GANG, 32)]
    [InlineData(TeamId.SWAT, -32)]
    public void Who_pushes_the_float_to_the_other_end_wins(TeamId team, float end)
    {
        Enter("ParadeDay", team);
        TeamMovableObject cart = Scenes.Find<TeamMovableObject>()!;
        Vector3 east = new(42, 0, 0);
        Run(0.1f);
        ClientsFindItWithoutGarbage(cart);
        // It starts on the line that shows whose half it is on, which decides when time runs out.
        SceneObject line = Scenes.Roots.First(o => o.Name == "Route").FindBelow("Halfway")!;
        Assert.Equal(0, Vector3.Distance(cart.Object.Position, line.Position), 0.01f);
        // Neither team has pushed it yet, so it shows no arrow.
        Assert.DoesNotContain(cart.Object.Children, part =>
            part.Name is "Forward" or "Backward" && part.IsActive
        );
        foreach (BattleManager.Player player in Battle.Players)
            if (player.teamId != team)
                player.ActiveAvatar.Object.Position = new(end * 1.4f, 0, 0);
        RunUntil(
            () =>
            {
                Hero.Object.Position = cart.Object.ToWorld(new(0, 0, -3));
                AI.Grid.Instance.UpdateGrid();
                Assert.True(
                    AI.NavigationManager.Instance.IsTherePathTo(-east, east),
                    $"The float closes the street at {cart.Object.Position}"
                );
                return Battle.IsGameFinished;
            },
            70
        );
        Assert.Equal(team, Battle.WinnerTeam);
        Assert.Equal(end, cart.Object.Position.X, 0.1f);
        // Only the grandstand that it passed has cheered and thrown presents.
        Assert.Equal(
            end * 0.42f,
            Assert.Single(Scenes.Roots, o => o.Name.StartsWith("Cheers")).Position.X,
            1f
        );
        List<SolidObject> presents = [];
        Scenes.FindAll(presents);
        Assert.Equal([true, true], presents.Select(p => p.Object.Position.X * end > 0));
    }

    [Theory]
    [InlineData(TeamId.GANG)]
    [InlineData(TeamId.SWAT)]
    public void Who_returns_does_not_land_among_his_enemies(TeamId team)
    {
        Enter("Dockyard");
        SceneObject[] points = team == TeamId.GANG ? Battle.GangRespawnsPoints : Battle.SwatRespawnsPoints;
        Vector3[] places = Array.ConvertAll(points, point => point.Position);
        foreach (Vector3 camp in places)
        {
            foreach (Game.Character enemy in Battle.GetEnemies(team))
                enemy.Object.Position = camp;
            float[] distances = [.. places.Select(place => Vector3.Distance(place, camp)).Order()];
            float chosen = Vector3.Distance(Battle.GetRespawnPoint(team).Position, camp);
            Assert.True(chosen > distances[distances.Length / 2], $"{chosen} m, possible: {distances[^1]} m");
        }
    }

    [Fact]
    public void A_zone_belongs_to_the_only_team_that_is_seen_in_it()
    {
        Enter("NewYard");
        ZoneControlPoint zone = Scenes.Find<ZoneControlPoint>()!;
        Hero.Object.Position = zone.Object.Position;
        Run(0.2f);
        Assert.Equal(ControlPoint.State.CapturedByAttackers, zone.syncData.state);
        Battle.GetEnemies(TeamId.GANG)[0].Object.Position = zone.Object.Position + Vector3.UnitX;
        Run(0.2f);
        Assert.Equal(ControlPoint.State.Neutral, zone.syncData.state);
        Hero.battleLogic.sync.TurnOnInvisibility(this);
        Run(0.2f);
        Assert.Equal(ControlPoint.State.CapturedByDefenders, zone.syncData.state);
    }

    [Fact]
    public void A_destroyed_present_stays_away_when_the_float_returns()
    {
        Enter("ParadeDay");
        TeamMovableObject cart = Scenes.Find<TeamMovableObject>()!;
        cart.IsEnabled = false;
        void Visit(Vector3 place)
        {
            cart.Object.Position = place;
            Run(0.1f);
        }

        Visit(new(15, 0, -8));
        SolidObject present = Scenes.Find<SolidObject>()!;
        present.Object.Get<Game.Health>()!.SetValue(0, default);
        Visit(default);
        Visit(new(15, 0, -8));
        Assert.False(present.Object.IsActive);
    }

    /// <summary>They do it in every step.</summary>
    private static void ClientsFindItWithoutGarbage(TeamMovableObject cart)
    {
        Waypoints path = Scenes.Find<Waypoints>()!;
        Assert.Equal(cart.CurrentDistance, path.DetectDistance(cart.Object), 0.5f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            path.DetectDistance(cart.Object);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }

    [Fact]
    public void The_helicopter_hurts_who_stands_in_its_light_and_fires_nowhere_else()
    {
        Enter("NightMarket");
        AbstractWeapon gun = Scenes.Find<AirplaneLogic>()!.Object.GetBelow<AbstractWeapon>()!;
        Hero.Health.GodMode = false;
        Hero.Object.Position = new(0, 0, -10);
        int full = Hero.Health.GetValue(),
            least = full;
        Run(45);
        Assert.Equal(0, gun.LastShotTiming);
        RunUntil(
            () =>
            {
                least = Math.Min(least, Hero.Health.GetValue());
                return gun.Object.Position.Z > 20;
            },
            20
        );
        Assert.InRange(full - least, 150, full - 1);
        Assert.Equal(DamageType.Helicopter, Hero.Health.ImpactDealer.damageType);
        int last = gun.LastShotTiming;
        Run(5);
        Assert.Equal(last, gun.LastShotTiming);
    }

    [Fact]
    public void Tar_lies_on_the_pier_and_not_on_the_water_beside_it()
    {
        Enter("FerryTerminal");
        SceneObject tar = Assets.Get<SceneObject>("effects/clouds/HotTar").Clone();
        tar.Position = new(0, 1, 18);
        Run(1);
        SceneObject road = tar.Find("Road")!;
        Particle[] puddles = road.Get<Emitter>()!.Particles.ToArray();
        Assert.NotEmpty(puddles);
        Assert.All(puddles, p => Assert.InRange(road.ToWorld(p.Position).Z + p.Size / 2, 15, 19.01f));
        Assert.All(puddles, p => Assert.InRange(road.ToWorld(p.Position).Y, 0, 0.1f));
    }

    [Fact]
    public void A_dropped_flag_lies_where_it_fell_and_a_carried_one_scores()
    {
        Enter("FerryTerminal");
        Hero.Object.Position = new(32, 0, 0);
        RunUntil(() => Hero.picker.GetItem(PickableItemType.Flag) != null, 2);
        PickableItem flag = Hero.picker.GetItem(PickableItemType.Flag)!;
        Hero.Object.Position = new(27, 0, 0);
        Run(0.2f);
        (PickableItemType type, Model? model) shown = Assert.Single(
            Hero.visual.HeroSkin!.staticPickableVisuals,
            v => v.model!.Object.IsActive
        );
        Assert.Equal(PickableItemType.Flag, shown.type);
        Hero.picker.DropCurrentPickable();
        // The flag slows only its carrier.
        Assert.Equal(1, Hero.buffLogic.GetAbilityBuffedMultiplier(BuffData.Type.Movement));
        Hero.Object.Position = new(-27, 0, 0);
        Run(3);
        Assert.InRange(Vector3.Distance(flag.Object.Position, new(27, 0, 0)), 0, 3);

        Hero.Object.Position = flag.Object.Position;
        RunUntil(() => Hero.picker.GetItem(PickableItemType.Flag) != null, 2);
        Hero.Object.Position = new(-32, 0, 0);
        int score = Battle.GangScore + GameplayConfig.Instance.captureTheFlagSettings.scorePerFlag;
        RunUntil(() => Battle.GangScore >= score && flag.Object.Position.X > 31, 1);
    }

    [Fact]
    public void A_leap_leads_neither_onto_the_water_nor_out_of_the_level()
    {
        Enter("FerryTerminal");
        TeleportAbility leap = Assets.Get<SceneObject>("abilities/HookRide").Clone().Get<TeleportAbility>()!;
        int id = 0;
        leap.OnSpawn(Hero, ref id, []);
        leap.upgradeIndex = leap.GetAbilityUpgrades().Count - 1;
        (Vector3 Start, float Direction)[] leaps =
        [
            (new(-22.5f, 0, -18.5f), 112.5f),
            (new(-44.5f, 0, -18.5f), 180),
            // From the roof of a car.
            (new(-32.3f, 1.4f, 17), 0),
        ];
        foreach ((Vector3 start, float direction) in leaps)
        {
            Hero.Object.Position = start;
            Hero.Object.Angles = new(0, direction, 0);
            leap.Use(Hero, 1);
            Run(1);
            Vector3 place = Hero.Object.Position;
            Assert.Equal(0, place.Y, 0.1f);
            Assert.InRange(MathF.Abs(place.Z), 16, 21);
        }
    }

    [Fact]
    public void Who_falls_out_of_the_level_dies_and_leaves_the_flag_where_he_last_stood()
    {
        Enter("FerryTerminal");
        Hero.Object.Position = new(32, 0, 0);
        RunUntil(() => Hero.picker.HasAnyItem, 2);
        PickableItem flag = Hero.picker.GetItem(PickableItemType.Flag)!;
        Hero.Object.Position = new(27, 0, 0);
        Run(0.3f);
        Hero.Health.GodMode = false;
        Hero.Object.Position = new(0, 0, 60);
        Game.Character fallen = Hero;
        RunUntil(() => fallen.IsDead, 3);
        Run(1);
        Assert.InRange(Vector3.Distance(fallen.Object.Position, new(27, 0, 0)), 0, 0.5f);
        Assert.InRange(Vector3.Distance(flag.Object.Position, new(27, 0, 0)), 0, 2);
        Assert.Equal((0, 0), (Battle.GangScore, Battle.SwatScore));
        fallen.Player!.playerWantsRespawn = true;
        RunUntil(() => !Hero.IsDead, 15);
    }

    [Fact]
    public void A_carrier_waits_in_his_base_until_his_own_flag_is_back()
    {
        Enter("FerryTerminal");
        Game.Character thief = Battle.GetEnemies(TeamId.GANG)[0],
            friend = Battle.Characters.First(c => c != Hero && c.IsFriend(Hero) && c.Object.IsActive);
        thief.Object.Position = new(-32, 0, 0);
        Hero.Object.Position = new(32, 0, 0);
        RunUntil(() => thief.picker.HasAnyItem && Hero.picker.HasAnyItem, 2);
        PickableItem own = thief.picker.GetItem(PickableItemType.Flag)!;
        thief.Object.Position = new(0, 0, 0);
        Hero.Object.Position = new(-32, 0, 0);
        Run(1);
        Assert.Equal(0, Battle.GangScore);
        thief.picker.DropCurrentPickable();
        thief.Object.Position = new(20, 0, 0);
        Run(0.5f);
        Assert.Equal(0, Battle.GangScore);
        friend.Object.Position = own.Object.Position;
        RunUntil(() => Battle.GangScore > 0, 1);
        Assert.False(Hero.picker.HasAnyItem);
    }

    [Fact]
    public void The_match_can_be_left_while_somebody_brings_a_flag_home()
    {
        Enter("FerryTerminal");
        Hero.Object.Position = new(32, 0, 0);
        RunUntil(() => Hero.picker.HasAnyItem, 2);
        Hero.Object.Position = new(-32, 0, 0);
        BattleManager battle = Battle;
        ClientManager.Instance.LeaveMatch(true);
        App.Frame(0.03f);
        Assert.False(battle.Exists());
    }

    [Fact]
    public void Traps_slow_a_flag_carrier_still_more()
    {
        Enter("FerryTerminal");
        float Pace() => Hero.buffLogic.GetAbilityBuffedMultiplier(BuffData.Type.Movement);
        Hero.Object.Position = new(32, 0, 0);
        RunUntil(() => Hero.picker.HasAnyItem, 2);
        float carrying = Pace();
        Assert.InRange(carrying, 0.7f, 0.95f);
        Game.Character enemy = Battle.GetEnemies(TeamId.GANG)[0];
        Hero.buffLogic.ApplyBuff(
            new(AbstractEnum.GetElementValueByName<BuffIdEnum>("Trapped")),
            NetworkEnviroment.TimeManager.CurrentTime,
            new(enemy, null, DamageType.Mine)
        );
        Assert.Equal(carrying / 2, Pace(), 0.01f);
    }

    [Fact]
    public void A_base_glows_until_the_flag_is_home_again()
    {
        Enter("FerryTerminal");
        FlagDropoffZone[] bases = Utils.SceneObjectUtils.FindAllObjects<FlagDropoffZone>();
        Hero.Object.Position = new(32, 0, 0);
        RunUntil(() => Hero.picker.GetItem(PickableItemType.Flag) != null, 2);
        PickableItem flag = Hero.picker.GetItem(PickableItemType.Flag)!;
        Hero.Object.Position = new(0, 0, 0);
        Run(0.2f);
        Assert.Equal(TeamId.GANG, Assert.Single(bases, b => b.syncData.shouldGlow).syncData.team);
        Hero.picker.DropCurrentPickable();
        Hero.Object.Position = new(-27, 0, 0);
        RunUntil(() => flag.Object.Position.X > 31, 11);
        Assert.DoesNotContain(bases, b => b.syncData.shouldGlow);
    }

    [Fact]
    public void Rockets_go_up_while_the_attackers_hold_a_point()
    {
        Enter("RingRoad");
        List<RocketsPlatform.Platform> stands = [];
        Scenes.FindAll(stands);
        RocketsPlatform.Platform south = stands.MinBy(stand => stand.Object.Position.Z)!;
        Hero.Object.Position = Scenes.Find<ControlPointsGroup>()!.Object.Find("South")!.Position;
        RunUntil(() => south.State == RocketsPlatform.Platform.PlatformState.Launching, 30);
        Assert.Single(stands, stand => stand.State != RocketsPlatform.Platform.PlatformState.Idle);
        RunUntil(() => Battle.IsGameFinished, 70);
        Assert.Equal(TeamId.GANG, Battle.WinnerTeam);
    }

    [Fact]
    public void Every_level_lets_people_walk_from_both_bases_to_all_its_places()
    {
        foreach (
            LevelData level in LevelsConfig.Instance.levels.Where(l =>
                l.missionType != LevelData.MissionType.Tutorial
            )
        )
        {
            Scenes.Load(level.sceneName);
            Run(0.1f);
            NavigationManager navigation = AI.NavigationManager.Instance;
            foreach (
                SceneObject start in (SceneObject[])
                    [.. Battle.GangRespawnsPoints, .. Battle.SwatRespawnsPoints]
            )
            foreach (AI.NavigationPoint goal in navigation.GetNavigationPoints())
                Assert.True(
                    navigation.IsTherePathTo(start.Position, goal.Position)
                        && navigation.IsTherePathTo(goal.Position, start.Position),
                    $"{level.sceneName}: no way between {start.Position} and {goal.Position}"
                );
        }
    }

    [Fact]
    public void The_camera_sees_everybody_where_he_starts()
    {
        // The camera's offset from the hero, and the point of the hero that must be visible.
        Vector3 camera = new(0, 17.6f, -8.4f),
            hips = new(0, 0.8f, 0);
        List<string> hidden = [];
        foreach (
            LevelData level in LevelsConfig.Instance.levels.Where(l =>
                l.missionType != LevelData.MissionType.Tutorial
            )
        )
        {
            Scenes.Load(level.sceneName);
            Run(0.1f);
            List<CharacterSpawner> spawners = [];
            Scenes.FindAll(spawners);
            foreach (
                SceneObject start in (SceneObject[])
                    [
                        .. Battle.GangRespawnsPoints,
                        .. Battle.SwatRespawnsPoints,
                        .. spawners.Where(s => s.teamId != TeamId.ZOMBIE).Select(s => s.Object),
                    ]
            )
                if (Physics.Line(start.ToWorld(hips), start.ToWorld(camera), 1, false, out Hit hit))
                    hidden.Add(
                        $"{level.sceneName}: {start.Name} at {start.Position} behind {hit.Collider.Object.Name}"
                    );
        }
        Assert.True(hidden.Count == 0, string.Join('\n', hidden));
    }

    [Fact]
    public void Tanks_come_after_a_minute_and_flatten_things_and_a_fallen_bunker_loses()
    {
        Enter("TaxSeason");
        Vehicle[] tanks = Utils.SceneObjectUtils.FindAllObjects<Vehicle>();
        Assert.Equal([false, false], tanks.Select(tank => tank.Object.IsActive));
        Assert.All(tanks, tank =>
            Assert.Same(
                tank,
                NetworkEnviroment.World.GetObject<Vehicle>(tank.Object.Get<NetworkIdentity>()!.objectId)
            )
        );
        RunUntil(() => tanks.All(tank => tank.Object.IsActive), 62);
        Run(1);
        Assert.All(tanks, tank => Assert.InRange(tank.Object.Position.Y, -0.2f, 0.25f));
        MacroDestructibleObject block = Utils
            .SceneObjectUtils.FindAllObjects<MacroDestructibleObject>()
            .First(o => o.Object.Name == "Roadblock");
        tanks[0].Object.Position = block.Object.Position + new Vector3(0, 0.3f, 0);
        tanks[0].Object.Get<Body>()!.Velocity = tanks[0].Object.Forward * 5;
        RunUntil(() => block.EnableAndShowGroup.IsActive, 1);

        BunkerObject own = ((AssaultGameLogic)Battle.GameLogic!).Bunkers.First(b => b.Team == TeamId.GANG);
        Game.Health strength = own.Object.Get<Game.Health>()!;
        strength.SetValue(strength.GetMaxValue() / 4, new(null, null, DamageType.RPG));
        Run(0.1f);
        List<Image> bars = [];
        own.Object.GetAll(bars, Search.Below);
        Assert.Equal(
            [0.25f, 0.25f],
            bars.Where(bar => bar.Fill != FillMode.None).Select(bar => bar.FillAmount)
        );
        strength.SetValue(0, new(null, null, DamageType.RPG));
        RunUntil(() => Battle.IsGameFinished, 1);
        Assert.Equal(TeamId.SWAT, Battle.WinnerTeam);
    }

    [Fact]
    public void A_bunker_takes_damage_only_from_the_other_team()
    {
        Enter("TaxSeason", TeamId.SWAT);
        foreach (BunkerObject bunker in ((AssaultGameLogic)Battle.GameLogic!).Bunkers)
        {
            Hero.Object.Position = bunker.Object.Position - new Vector3(0, 0, 5);
            Hero.Object.Angles = default;
            Hero.weapon.PrimaryWeapon!.MakeLaserShot(Hero, 25, 1, 1, false);
            Assert.Equal(bunker.Team == TeamId.SWAT, bunker.GetDamageReceived() == 0);
        }
    }

    [Theory]
    [InlineData("TaxSeason")]
    [InlineData("Depot")]
    public void A_tank_that_appears_hurts_nobody(string level)
    {
        Enter(level);
        SceneObject cover = Scenes.Roots.First(o => o.Name.EndsWith("Sheet")),
            tank =
                Utils
                    .SceneObjectUtils.FindAllObjects<Vehicle>()
                    .MinBy(v => Vector3.Distance(v.Object.Position, cover.Position))!
                    .Object;
        // Keeps them from firing.
        foreach (Game.Character character in Battle.Characters)
            character.weapon.SetCanUseWeapon(true);
        Game.Character[] attackers = Team(TeamId.GANG),
            others = Team(TeamId.SWAT);
        List<ControlPoint> points = [];
        Scenes.FindAll(points);
        for (int i = 0; i < points.Count; i++)
            attackers[i].Object.Position = points[i].Object.Position;
        Vector3[] places =
        [
            new(0, 3, -0.4f),
            new(1.4f, 2, 2),
            new(-1.4f, 2, -2.5f),
            new(0, 0, 3.4f),
            new(2.3f, 0, 0),
        ];
        for (int i = 0; i < places.Length; i++)
            others[i].Object.Position = cover.ToWorld(places[i]);
        RunUntil(() => tank.IsActive, 62);
        Run(2);
        Assert.False(cover.IsActive);
        Assert.DoesNotContain(others, character => character.IsDead);

        static Game.Character[] Team(TeamId team) =>
            [.. Battle.Players.Where(p => p.teamId == team).Select(p => p.ActiveAvatar)];
    }
}
