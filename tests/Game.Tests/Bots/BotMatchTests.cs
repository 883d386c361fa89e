/*
 * Plays whole matches with bots in simulated time and checks what they do: that they keep busy on
 * the levels, and how they carry, escort, fetch and bring home the things they fight for. A test
 * starts a match with QuickMatch, lets the opening pass, then reads the state of the battle or
 * samples it in a callback while time runs on. That state lives in singletons such as
 * BattleManager and NavigationManager, so tests that play several matches in a row call Restart
 * before each. Contexts gives access to what the bots are thinking, and the static Play judges one
 * level for the test that goes through them.
 */
using System.Numerics;
using Engine;
using Game.AI;
using KNet;

namespace Game.Tests.Bots;

public class BotMatchTests : GameTest
{
    [Fact]
    public void Bots_are_always_up_to_something_on_every_level()
    {
        // Faults of the levels are gathered and asserted once at the end, so a bad level doesn't
        // hide those after it.
        List<string> faults = [];
        // GetFiles promises no order; sorting keeps the order of levels, and so of the faults, the
        // same between runs.
        foreach (string scene in Directory.GetFiles(Path.Combine(Files.Content, "scenes")).Order())
        {
            Restart();
            string name = Path.GetFileNameWithoutExtension(scene);
            // A scene belongs to a level if its file name without extension equals sceneName.
            // Scenes without a level give null and are skipped, like tutorials.
            LevelData? level = Array.Find(LevelsConfig.Instance.levels, l => l.sceneName == name);
            if (level is not null and not { missionType: LevelData.MissionType.Tutorial })
                Play(level, faults);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Who_carries_the_case_stays_at_one_point_of_its_base_after_another()
    {
        Dictionary<NavigationPoint, int> framesAt = [];
        // At 0.03 seconds a frame, 61 frames are about 1.8 seconds. They are a total and needn't
        // follow one another, so the carrier may leave a point and come back.
        bool HasStayedAtTwo() => framesAt.Values.Count(frames => frames > 60) >= 2;

        QuickMatch.Start("Deathmatch", null, true);
        QuickMatch.Play(1);
        // The loop also ends with the match, hence the same condition is asserted again
        // afterwards.
        while (!HasStayedAtTwo() && !BattleManager.Instance.IsGameFinished)
        {
            App.Frame(0.03f);
            // The pattern fails both when nobody carries the case and when the carrier is walking,
            // so only frames in which he stands still are counted.
            if (NavigationManager.Instance.BagCarrier is not { input.input: { speed: 0, strafe: 0 } } carrier)
                continue;
            foreach (NavigationPoint point in NavigationManager.Instance.GetTeamPoints(carrier.GetTeamId()))
                if (carrier.DistanceTo(point.Position) < 2)
                    framesAt[point] = framesAt.GetValueOrDefault(point) + 1;
        }
        Assert.True(HasStayedAtTwo());
    }

    [Fact]
    public void Two_bots_escort_a_player_who_carries_the_case_and_two_hunt_him()
    {
        QuickMatch.Start("Deathmatch", "NightMarket", false);
        QuickMatch.Play(1);
        Game.Character hero = BattleManager.Instance.LocalCharacter!;
        // A carrier who dies drops the case and would end the escort, so nobody may die in the 45
        // seconds that follow.
        foreach (Game.Character character in BattleManager.Instance.Characters)
            character.Health.GodMode = true;
        DeathmatchGameLogic mode = BattleManager.GetGameModeLogic<DeathmatchGameLogic>()!;
        hero.picker.Pick(Scenes.Find<PickableItem>()!, true);
        // One of them may take the long way round.
        QuickMatch.Play(45);

        // Asks the mode's AI manager for the hint of each bot at the moment of the call, and
        // copies the matching characters into an array.
        Game.Character[] With(DeathmatchBagAiManager.AiHint hint) =>
            [
                .. Contexts()
                    .Where(c => ((DeathmatchBagAiManager)mode.AIManager!).GetHint(c) == hint)
                    .Select(c => c.owner),
            ];
        Game.Character[] escort = With(DeathmatchBagAiManager.AiHint.DefendBagCarrier);
        // Comparing sequences checks two things at once: there are exactly two escorts, and both
        // belong to the hero's team.
        Assert.Equal([hero.GetTeamId(), hero.GetTeamId()], escort.Select(c => c.GetTeamId()));
        Assert.All(escort, c => Assert.InRange(c.DistanceTo(hero), 0, 8));
        Assert.Equal(2, With(DeathmatchBagAiManager.AiHint.AttackBagCarrier).Length);
    }

    /// <summary>Players leap onto a stall or into the gap between two, where nobody could follow them.</summary>
    [Theory]
    [InlineData(-10.5f, 2.4f, -15.8f)]
    [InlineData(-18.5f, 0, 4.5f)]
    public void Bots_fetch_the_case_from_whoever_dies_out_of_their_reach(float x, float y, float z)
    {
        QuickMatch.Start("Deathmatch", "NightMarket", false);
        QuickMatch.Play(1);
        Game.Character hero = BattleManager.Instance.LocalCharacter!;
        PickableItem item = Scenes.Find<PickableItem>()!;
        hero.picker.Pick(item, true);
        hero.Teleport(new(x, y, z));
        hero.Health.SetValue(0, ImpactDealer.Physics, true);
        // The case must be free first, or the hero's own hold on it would pass for a fetch.
        Assert.Null(item.syncData.collector);
        bool isFetched = false;
        // The flag stays set once somebody has taken the case, even if he loses it again before
        // the 30 seconds are over.
        QuickMatch.Play(30, () => isFetched |= item.syncData.collector != null);
        Assert.True(isFetched);
    }

    [Fact]
    public void A_carrier_walks_about_in_his_base_until_his_own_flag_is_back()
    {
        QuickMatch.Start("CaptureTheFlag", null, true);
        QuickMatch.Play(1);
        BattleManager battle = BattleManager.Instance;
        Game.Character carrier = battle.LocalCharacter!,
            thief = battle.GetEnemies(carrier.GetTeamId())[0];
        // Only the carrier keeps his AI. The thief would otherwise walk off with the flag or
        // fight, and others could bring it back.
        foreach (BattleManager.Player player in battle.Players)
            player.DebugDisableAi = player.ActiveAvatar != carrier;
        Vector3 home = BattleManager
            .GetGameModeLogic<CaptureTheFlagGameLogic>()!
            .GetBase(carrier.GetTeamId())!
            .Value;
        // Each is put where the other team's flag lies. This relies on the bases being mirrored
        // about the origin, so that -home is the enemy's base; the assertion below confirms that
        // both picked something up.
        thief.Object.Position = home;
        carrier.Object.Position = -home;
        QuickMatch.Play(0.3f);
        Assert.True(carrier.picker.HasAnyItem && thief.picker.HasAnyItem);
        thief.Object.Position = new(0, 0, 16);
        carrier.Object.Position = home;
        // The route to the enemy's flag, which he would follow to its end, is over.
        ((UtilityAIBehaviour)carrier.Player!.ActiveAI!).BotAlternativePath = null;
        List<Vector3> places = [];
        QuickMatch.Play(20, () =>
        {
            Assert.InRange(carrier.DistanceTo(home), 0, 2.5f);
            // Only places where he stands still are noted, so two of them more than 1 apart prove
            // that he stopped, walked and stopped again.
            if (carrier.input.input is { speed: 0, strafe: 0 })
                places.Add(carrier.Object.Position);
        });
        // If he never stood still the list is empty, and the assertion fails without evaluating
        // places[0].
        Assert.Contains(places, place => Vector3.Distance(place, places[0]) > 1);
    }

    [Fact]
    public void Everybody_goes_to_the_first_zone_until_it_is_full()
    {
        QuickMatch.Start("ZoneControl", null, true);
        QuickMatch.Play(2);
        ControlPoint first = NavigationManager.Instance.GetControlPoints()[0].ControlPoint;
        // Assert.All passes on an empty sequence, so the number of bots is checked before their
        // goals.
        Assert.Equal(10, Contexts().Count());
        Assert.All(Contexts(), c =>
            Assert.InRange(
                Vector3.Distance(c.objectivePosition, first.Object.Position),
                0,
                2 * first.GetRadius()
            )
        );
    }

    [Fact]
    public void Bots_who_go_to_the_same_contested_point_stand_side_by_side()
    {
        QuickMatch.Start("Control", "RingRoad", true);
        QuickMatch.Play(2);
        // Ten different goals are possible only if no two of the ten bots share one.
        Assert.Equal(10, Contexts().Select(c => c.objectivePosition).Distinct().Count());
    }

    [Fact]
    public void A_better_player_meets_bots_who_aim_better()
    {
        Assert.True(MeasureError(3500) < MeasureError(0) / 2);

        // The median angle between the enemies at whom bots aim and where they point their guns.
        float MeasureError(int rating)
        {
            Restart();
            // The rating goes into the account through a changed record, before the match starts
            // and its bots are set up.
            Game.Meta.Account record = Account.Instance.ToRecord();
            record.rating = rating;
            Account.Instance.Init(record, true);
            QuickMatch.Start("Deathmatch", null, true);
            List<float> errors = [];
            QuickMatch.Play(20, () =>
            {
                // Players without a bot's AI, bots busy with another aiming action and those whose
                // enemy is missing or dead fail the pattern and give no sample.
                foreach (BattleManager.Player player in BattleManager.Instance.Players)
                    if (
                        player.ActiveAI is UtilityAIBehaviour
                        {
                            AimingAgent.TopAction.ActionType: AIAction.Type.AimAtEnemy,
                            SelectedEnemy: { IsDead: false } enemy,
                        }
                    )
                    {
                        Game.Character bot = player.ActiveAvatar;
                        Vector3 way = enemy.Object.Position - bot.Object.Position;
                        // Yaw counts from +Z towards +X, so X is the first argument: an enemy at
                        // (1, 0, 0) from the bot gives 90.
                        float yaw = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
                        errors.Add(MathF.Abs(Ease.AngleBetween(bot.input.Direction, yaw)));
                    }
            });
            // Of 5 sorted errors this takes the one at index 2. The median is hardly moved by the
            // few large errors of a bot that is still turning to a new enemy. Without samples
            // ElementAt throws and the test fails.
            return errors.Order().ElementAt(errors.Count / 2);
        }
    }

    /// <summary>
    /// OfType drops the nulls of players whose AI isn't a UtilityAIBehaviour. The query is lazy, so
    /// it reads the players anew whenever it is enumerated.
    /// </summary>
    private static IEnumerable<AIContext> Contexts() =>
        BattleManager
            .Instance.Players.Select(p => (p.ActiveAI as UtilityAIBehaviour)?.AiContext)
            .OfType<AIContext>();

    [Fact]
    public void A_bot_whose_way_out_is_blocked_too_tries_the_other_way()
    {
        QuickMatch.Start("Deathmatch", null, true);
        QuickMatch.Play(1);
        Game.Character bot = BattleManager.Instance.LocalCharacter!;
        AIContext context = ((UtilityAIBehaviour)bot.Player!.ActiveAI!).AiContext;
        Vector3 trap = bot.Object.Position;
        List<float> ways = [];
        QuickMatch.Play(7, () =>
        {
            // Putting the bot back again and again undoes its steps, so whatever way out it tries
            // seems blocked.
            bot.Object.Position = trap;
            PlayerInput input = bot.input.input;
            // Strafe and speed are relative to where the bot looks, so their angle is added to its
            // direction: looking at 90 with strafe 1 and speed 0 it walks towards 180.
            if (context.DebugNotes.Contains("Avoiding stucked state"))
                ways.Add(input.direction + float.RadiansToDegrees(MathF.Atan2(input.strafe, input.speed)));
        });
        // Angles are compared round the circle, so 350 and 10 are 20 apart. An empty list fails
        // before ways[0] is read.
        Assert.Contains(ways, way => MathF.Abs(Ease.AngleBetween(ways[0], way)) > 100);
    }

    private static void Play(LevelData level, List<string> faults)
    {
        BotWatch watch = new();
        // The name of the mission type doubles as the name of the game mode, so the two must stay
        // equal.
        QuickMatch.Start(level.missionType.ToString(), level.id.GetName(), true);
        QuickMatch.Play(60, watch.Look);
        // With PICTURES set to a folder, the match is also saved as an image and a text report.
        // Save comes first because it creates the folder that WriteAllLines needs.
        if (Environment.GetEnvironmentVariable("PICTURES") is { } folder)
        {
            GridPicture.Save(AI.Grid.Instance, Path.Combine(folder, $"{level.sceneName}Match.png"), watch);
            File.WriteAllLines(Path.Combine(folder, $"{level.sceneName}Match.txt"), watch.Report());
        }
        foreach (BotWatch.Trail trail in watch.Trails.Values)
            if (trail is { LongestStill: > 10 } or { LongestPush: > 2 })
                faults.Add($"{level.sceneName}: {trail}");
        // A sum of 15 is still accepted; 16 is reported, with the number bound to wavers.
        if (watch.Trails.Values.Sum(trail => trail.Wavers) is > 15 and var wavers)
            faults.Add($"{level.sceneName}: bots ran to and fro {wavers} times");
        if (
            watch.Trails.Count < 10
            || !BattleManager.Instance.History.log.Exists(e => e is BattleHistory.Kill)
        )
            faults.Add($"{level.sceneName}: nobody fights");
        // The watch and the history of the battle are read above, before the network world is
        // taken down.
        NetworkEnviroment.World.Shutdown();
        NetworkEnviroment.Shutdown();
    }
}
