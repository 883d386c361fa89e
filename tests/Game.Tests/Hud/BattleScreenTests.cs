using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Game.UI;
using Game.UI.GameScreenComponents;
using Game.UI2;
using Utils;

namespace Game.Tests;

/// <summary>A whole match with its UI, without rendering.</summary>
public class BattleScreenTests : BattleScreenTest
{
    /// <summary>A single leaked reference would keep the whole level in memory.</summary>
    [Fact]
    public void A_battle_that_was_left_is_released()
    {
        foreach (string mode in (string[])["Deathmatch", "Control"])
        {
            WeakReference battle = PlayAndLeave(mode);
            GC.Collect();
            Assert.False(battle.IsAlive, mode);
        }
    }

    /// <summary>Not inlined, because the caller's stack frame would keep the battle alive.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference PlayAndLeave(string mode)
    {
        Start(isBot: true, mode);
        Game.Character own = BattleManager.Instance.LocalCharacter!;
        own.Health.SetValue(
            0,
            new(BattleManager.Instance.GetEnemies(own.GetTeamId())[0], null, DamageType.AssaultRifle)
        );
        Run(15);
        WeakReference battle = new(BattleManager.Instance);
        ClientManager.Instance.LeaveMatch(false);
        // Lets the last sounds end.
        Run(5);
        return battle;
    }

    [Fact]
    public void Who_dies_chooses_a_hero_and_comes_back()
    {
        Start(isBot: false);
        BattleManager battle = BattleManager.Instance;
        Game.Character first = battle.LocalCharacter!,
            enemy = battle.GetEnemies(first.GetTeamId())[0];
        Kill(first, enemy);
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.KillScreen, 2);
        Run(0.1f);

        KillInfoScreen screen = GameUI.GetScreenByType<KillInfoScreen>()!;
        string[] texts = [.. Words(screen)];
        Assert.Contains(enemy.battleLogic.playerName, texts);
        Assert.Contains(texts, text => text.StartsWith("<color") && text.EndsWith(" 1 lvl"));
        TimeSpan locked = TimeSpan.FromSeconds(KillInfoScreen.TimeUntilPlayButtonClickCanBeMade());
        Assert.Contains(locked.ToString(@"mm\:ss"), texts);
        // The dead hero is on cooldown, so the faster one of the others is selected.
        int fastest = Cooldown(2) < Cooldown(1) ? 2 : 1;
        Assert.Equal(fastest, KillInfoScreen.SelectedPresetIndex);
        Tap(Key.Digit2);
        Assert.Equal(1, KillInfoScreen.SelectedPresetIndex);
        Tap(Key.Digit3);
        UIManager.Instance.ForceScreensToUpdateData();
        Assert.Equal(2, KillInfoScreen.SelectedPresetIndex);
        foreach (bool asks in (bool[])[true, false])
        {
            Tap(Key.Escape);
            Run(0.4f);
            Assert.Equal(asks, DialogMessageScreen.IsShown);
        }

        float wait = KillInfoScreen.TimeUntilPlayButtonClickCanBeMade();
        Assert.InRange(wait, 0.1f, 20);
        Run(wait + 0.1f);
        Tap(Key.Space);
        RunUntil(() => battle.IsLocalPlayerAlive, 1);
        Assert.Equal(Account.Instance.GetPresetHero(2).value, battle.LocalCharacter!.GetHeroId());
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.HUDScreen, 2);
    }

    private static float Cooldown(int preset)
    {
        HeroId hero = Account.Instance.GetPresetHero(preset);
        return GameDataConfig
            .Instance.GetHero(hero)!
            .GetHeroRespawnCooldown(Account.Instance.GetHeroLevel(hero));
    }

    [Fact]
    public void Weapons_and_names_appear_together_with_their_bearers()
    {
        App.Start(new AppOptions { Data = Data, Desktop = _desktop });
        QuickMatch.Start("Deathmatch", null, isBot: true, isSeen: true);
        int shown = 0,
            named = 0;
        for (int frame = 0; frame < 200; frame++)
        {
            App.Frame(0.015f);
            foreach (Game.Character hero in BattleManager.Instance.OrNull()?.Characters ?? [])
                if (hero.visual.WeaponSkins.Exists(weapon => weapon.Exists() && weapon.IsActiveInTree))
                {
                    shown++;
                    Assert.True(hero.visual.HeroSkin?.mesh?.Object.IsActiveInTree);
                }
            if (GameUI.GetScreenByType<HUDScreen>() is not { } hud)
                continue;
            List<CharacterStatus> plates = [];
            hud.Object.GetAll(plates, Search.Below);
            if (!plates.Exists(plate => plate.Object.Get<CanvasGroup>()!.Alpha > 0))
                continue;
            named++;
            Assert.DoesNotContain(BattleManager.Instance.Characters, hero =>
                hero.Object.IsActive && hero.visual.HeroSkin == null
            );
        }
        Assert.True(shown > 100 && named > 100);
    }

    [Fact]
    public void The_view_moves_evenly_at_the_wheel()
    {
        Game.Character hero = StartAlone("Control");
        SceneObject car = Scenes.Find<VehicleController>()!.Object;
        DriverSeat seat = car.GetBelow<DriverSeat>()!;
        List<ControllableEntrance> doors = [];
        car.GetAll(doors, Search.Below);
        hero.Object.Position = doors.Find(door => door.Controllable == seat)!.Object.Position with
        {
            Y = hero.Object.Position.Y,
        };
        Run(0.3f);
        Tap(Key.F);
        RunUntil(hero.IsInsideVehicle, 5);
        _desktop.Press(Key.W);
        Run(1.5f);

        SceneObject view = UIManager.Instance.GameCamera!.Camera.Object;
        List<Vector3> views = [],
            places = [];
        _desktop.Drawn += () =>
        {
            views.Add(view.Position);
            places.Add(car.ToLocal(hero.Object.Position));
        };
        for (int i = 0; i < 60; i++)
            App.Frame(1 / 144f);
        float[] ways = [.. views.Skip(1).Zip(views, Vector3.Distance)];
        Assert.True(ways.Min() > 0.01f && ways.Max() < 1.3f * ways.Min(), string.Join(' ', ways));
        Assert.All(places, place => Assert.True(Vector3.Distance(place, places[0]) < 0.001f));
    }

    [Fact]
    public void An_invisible_enemy_is_not_betrayed_by_the_weapon_that_he_draws()
    {
        Game.Character hero = StartAlone(),
            enemy = BattleManager.Instance.GetEnemies(hero.GetTeamId())[0];
        Run(3);
        AbstractWeapon first = enemy.weapon.ActiveWeapon!;
        enemy.battleLogic.sync.TurnOnInvisibility(this);
        Run(0.1f);
        enemy.input.ApplyActionInput(new() { switchWeapon = true });
        RunUntil(() => enemy.weapon.ActiveWeapon is { } drawn && drawn != first, 3);
        Run(0.5f);
        Assert.Equal(0, CountShown());
        enemy.battleLogic.sync.TurnOffInvisibility(this);
        Run(0.3f);
        Assert.True(CountShown() > 0);

        int CountShown()
        {
            int count = 0;
            List<Model> models = [];
            foreach (SceneObject weapon in enemy.visual.WeaponSkins)
            {
                weapon.GetAll(models, Search.Below);
                count += models.Count(model => model.IsEnabled);
            }
            return count;
        }
    }

    [Fact]
    public void Papers_lie_where_a_body_came_to_rest()
    {
        Game.Character hero = StartAlone(),
            enemy = BattleManager.Instance.GetEnemies(hero.GetTeamId())[0];
        CharacterRagdoll body = enemy.visual.Ragdoll!;
        Kill(enemy, hero);
        Emitter papers = body.Object.GetBelow<Emitter>(true)!;
        RunUntil(() => papers.Object.IsActiveInTree, 8, 1 / 144f);
        Vector3 place = papers.Object.Position;
        Run(2);
        Assert.True(Vector3.Distance(place, body.hips.Position) < 0.5f);
    }

    [Fact]
    public void A_button_keeps_its_size_when_its_key_is_pressed()
    {
        StartAlone();
        SceneObject button = Hud.ActionButtons!.DashButton!.Object;
        button.LocalScale = new(1.4f, 1.4f, 1);
        Tap(Key.Space);
        Assert.InRange(button.LocalScale.X, 1.2f, 1.39f);
        Run(0.3f);
        Assert.Equal(1.4f, button.LocalScale.X);
    }

    [Fact]
    public void A_fallen_body_stops_no_bullets()
    {
        Game.Character hero = StartAlone(),
            enemy = BattleManager.Instance.GetEnemies(hero.GetTeamId())[0];
        Kill(enemy, hero);
        Run(0.1f);
        CharacterRagdoll body = enemy.visual.Ragdoll!;
        Assert.True(body.Object.IsActive);
        LayerMask bullets = GameplayConfig.Instance.projectileWeaponRaycastLayer;
        Vector3 hips = body.hips.Position;
        Assert.False(Physics.Line(hips + Vector3.UnitY, hips, bullets, false, out _));
    }

    [Fact]
    public void The_marked_hero_also_returns_by_himself()
    {
        Game.Character first = StartAlone();
        BattleManager battle = BattleManager.Instance;
        Kill(first, battle.GetEnemies(first.GetTeamId())[0]);
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.KillScreen, 2);
        Run(0.1f);
        Tap(Key.Digit3);
        RunUntil(() => KillInfoScreen.TimeUntilPlayButtonClickCanBeMade() <= 0, 20);
        Run(1);
        Assert.False(battle.IsLocalPlayerAlive, "nobody hurries him");
        RunUntil(() => battle.IsLocalPlayerAlive, 20);
        Assert.Equal(Account.Instance.GetPresetHero(2).value, battle.LocalCharacter!.GetHeroId());
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.HUDScreen, 2);
    }

    [Fact]
    public void The_legacy_respawn_panel_names_the_killer_and_selects_a_preset()
    {
        Game.Character first = StartAlone();
        BattleManager battle = BattleManager.Instance;
        RespawnInfo panel = Assets
            .Get<SceneObject>("legacy/respawn-panel")
            .Clone(Hud.Object)
            .Get<RespawnInfo>()!;
        panel.Init();
        battle.OnShowKillScreen += panel.OnShowKillScreen;
        Game.Character enemy = battle.GetEnemies(first.GetTeamId())[0];
        Kill(first, enemy);
        RunUntil(() => Words(panel).Contains(enemy.battleLogic.playerName), 5);
        panel.OnPresetClick(2);
        Assert.Equal(2, LocalPlayerState.GetOfflinePlayer()!.activePreset);
    }

    [Fact]
    public void The_match_is_told_from_its_start_to_its_end()
    {
        Start(isBot: true);
        BattleManager battle = BattleManager.Instance;
        int kills = 0;
        battle.KillTrigger!.OnTrigger += _ => kills++;
        // Must stay alive: dead players see other notifications.
        battle.LocalCharacter!.Health.GodMode = true;
        RunUntil(() => kills > 3, 60);
        Run(1);
        Assert.Contains(Part<BattleLog>().Object.Children, line => line.Get<BattleLogElement>() != null);

        // The HUD counts down the last seconds.
        battle.AddScore(battle.LocalCharacter.GetTeamId(), 30, -1);
        int now = global::KNet.NetworkEnviroment.TimeManager.CurrentTime / 1000;
        typeof(AbstractGameLogic)
            .GetField("_gameDuration", BindingFlags.Instance | BindingFlags.NonPublic)!
            .SetValue(battle.GameLogic, now + 33);
        List<string> warnings = [];
        Text warning = Hud.Object.Find("Panels/Warning/Words")!.Get<Text>()!;
        RunUntil(
            () =>
            {
                if (warnings.LastOrDefault() != warning.Value)
                    warnings.Add(warning.Value);
                return battle.IsGameFinished;
            },
            36
        );
        Assert.Equal(
            ["10 seconds left", "4 seconds left", "3 seconds left", "2 seconds left", "1 second left"],
            warnings.TakeLast(5)
        );
        Run(1.5f);
        Assert.Contains(Texts(Part<RoundResult>().Object), t =>
            t.Value == TextsManager.GetText("gamescreen_victory")
        );
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.VictoryScreen, 5);
        Assert.Contains("Time ran out with your team ahead", GetResultTexts());

        // The next battle reuses the screen.
        ClientManager.Instance.LeaveMatch(false);
        RunUntil(() => ClientManager.Instance.State == ClientState.Idle, 10);
        Run(1);
        ClientManager.Instance.EnterOfflineMatch(battle.LevelId, TeamId.SWAT, false);
        RunUntil(() => BattleManager.Instance is { IsLocalPlayerAlive: true }, 10);
        Run(2);
        Assert.Equal(UIScreens.HUDScreen, GameUI.CurrentScreenType);
        Text[] names = Texts(Part<CharactersIcons>().Object);
        foreach (Game.Character ally in BattleManager.Instance.GetAllies(TeamId.SWAT))
            if (!ally.battleLogic.isLocal)
                Assert.Contains(names, t => t.Value == ally.battleLogic.playerName);
    }

    [Fact]
    public void Each_battle_shows_its_own_goals_and_none_of_the_last()
    {
        Start(isBot: false, "CaptureTheFlag");
        Assert.Contains(TextsManager.GetText("goal_flag"), Words(Part<InGameInfo>()));
        Assert.EndsWith("Flag", Assert.Single(Pointers()));

        GoOnTo(LevelData.MissionType.Domination);
        Assert.Equal(["PointA", "PointB", "PointC"], Pointers());
        Assert.Equal(["PointA", "PointB", "PointC"], Shown<ControlPointIndicator>());

        // Seen from the other end of the level, C comes before B.
        GoOnTo(LevelData.MissionType.Domination, TeamId.SWAT);
        Assert.Equal(["PointA", "PointC", "PointB"], Shown<ControlPointIndicator>());

        // The attackers' goal would mislead the defenders.
        GoOnTo(LevelData.MissionType.CapturePoints, TeamId.SWAT);
        string goal = TextsManager.GetText("goal_capture_points_swat");
        Assert.All(Words(Part<InGameInfo>()), words => Assert.Contains(words, (string[])["", goal]));

        GoOnTo(LevelData.MissionType.Delivery);
        Assert.Equal(["CasePointer"], Pointers());

        GoOnTo(LevelData.MissionType.Assault);
        Assert.Equal(["CasePointer"], Pointers());
        BattleManager.Instance.FinishBattle(TeamId.GANG);
        Run(1.5f);
        Assert.NotEmpty(Shown<MatchScore>());
        // The mode has no score.
        Assert.Empty(Shown<MeshHolder>());

        GoOnTo(LevelData.MissionType.Deathmatch);
        Assert.Equal(["CasePointer"], Pointers());
        Assert.Empty(Shown<ControlPointIndicator>());

        GoOnTo(LevelData.MissionType.Tutorial);
        Assert.Empty(Pointers());
        Assert.All(Words(Part<InGameInfo>()), Assert.Empty);

        static string[] Pointers() => Shown<CompassIndicator>();
    }

    [Fact]
    public void Each_zone_is_marked_in_the_colour_of_its_holder()
    {
        Game.Character hero = StartAlone("ZoneControl");
        Assert.Equal(["PointA", "PointB"], Shown<ControlPointIndicator>());
        List<ControlPoint> zones = global::KNet.NetworkEnviroment.World.GetComponents<ControlPoint>()!;
        foreach (ControlPoint held in zones)
        {
            hero.Teleport(held.Object.Position);
            Run(0.3f);
            held.GetUiColors(out Color own, out _, out _);
            Assert.Equal(
                zones.Select(zone => zone == held),
                Part<Compass>().PointIndicators[..2].Select(mark => mark.alertImage.Color == own)
            );
        }

        // A single zone needs no letter.
        zones.RemoveAt(1);
        Run(0.1f);
        Assert.True(Part<Compass>().ZoneControlIndicator!.Object.IsActive);
    }

    [Fact]
    public void What_is_left_of_both_offices_stands_beside_the_clock()
    {
        Start(isBot: false, "Assault");
        Damage();
        Assert.Equal(["25%", "100%"], Shown());

        GoOnTo(LevelData.MissionType.Assault, TeamId.SWAT);
        Damage();
        Assert.Equal(["100%", "25%"], Shown());

        GoOnTo(LevelData.MissionType.Delivery);
        Assert.Empty(Shown());

        static void Damage()
        {
            AssaultGameLogic mode = (AssaultGameLogic)BattleManager.Instance.GameLogic!;
            Game.Health health = mode.Bunkers.First(b => b.Team == TeamId.GANG).Object.Get<Game.Health>()!;
            health.SetValue(health.GetMaxValue() / 4, default);
            Run(0.1f);
        }

        static IEnumerable<string> Shown() =>
            Texts(Part<Score>().Object)
                .Where(text => text.Object.IsActiveInTree && text.Object.Name == "Percentage")
                .Select(text => text.Value);
    }

    [Fact]
    public void The_camera_shakes_for_what_is_near_the_hero_and_the_ear_turns_with_it()
    {
        Start(isBot: false);
        GameCamera camera = UIManager.Instance.GameCamera!;
        Game.Character hero = BattleManager.Instance.LocalCharacter!,
            enemy = BattleManager.Instance.GetEnemies(hero.GetTeamId())[0];
        hero.Health.SetImmune(0);
        Assert.False(Shakes(() => camera.Shake(hero.Object.Position + new Vector3(30, 0, 0), 2)));
        Assert.True(Shakes(() => camera.Shake(hero.Object.Position + Vector3.UnitX, 1)));
        Assert.True(
            Shakes(() =>
                hero.Health.SetValue(hero.Health.GetValue() - 100, new(enemy, null, DamageType.AssaultRifle))
            )
        );

        _desktop.Move(new(200, 0));
        Run(1);
        Assert.True(Vector3.Dot(Scenes.Find<Listener>()!.Object.Forward, hero.Object.Forward) > 0.99f);

        bool Shakes(Action cause)
        {
            Run(0.6f);
            Vector3 before = camera.Camera.Object.Position;
            cause();
            Run(0.03f);
            return Vector3.Distance(before, camera.Camera.Object.Position) > 0.01f;
        }
    }

    [Fact]
    public void Who_comes_back_is_told_how_things_stand_now()
    {
        Start(isBot: false);
        BattleManager battle = BattleManager.Instance;
        foreach (BattleManager.Player player in battle.Players)
            player.DebugDisableAi = true;
        battle.LocalCharacter!.Health.SetValue(0, ImpactDealer.Physics, true);
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.KillScreen, 2);
        for (int i = 0; i < 4; i++)
        {
            battle.SendGameModeNotification(EGameModeNotification.DeathmatchBagPickBag);
            Run(0.2f);
        }
        battle.SendGameModeNotification(EGameModeNotification.DeathmatchBagIsCarried, TeamId.SWAT);
        battle.SendGameModeNotification(EGameModeNotification.MatchEnding, TeamId.NONE, "", "30");
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.HUDScreen, 30);
        Run(3);
        Assert.DoesNotContain("30 seconds left", Words(Hud));
        Assert.All(Words(Part<InGameInfo>()), words =>
            Assert.Equal(TextsManager.GetText("gameinfo_message_case_enemy"), words)
        );
    }

    /// <summary>The server doesn't name the killer to a player who comes back while he is dead.</summary>
    [Fact]
    public void Who_comes_back_dead_learns_the_cause_all_the_same()
    {
        Game.Character hero = StartAlone(),
            enemy = BattleManager.Instance.GetEnemies(hero.GetTeamId())[0],
            friend = BattleManager.Instance.Characters.First(other => other != hero && other.IsFriend(hero));
        Learns(enemy.battleLogic.playerName, new(enemy, null, DamageType.AssaultRifle));
        Learns(enemy.battleLogic.playerName, new(enemy, null, DamageType.Vehicle));
        Learns("gamescreen_mishap_ally", new(friend, null, DamageType.FragGrenade));
        Learns("gamescreen_mishap_self", new(hero, null, DamageType.FragGrenade));
        Learns("gamescreen_mishap_traffic", new(null, null, DamageType.Train));
        Learns("gamescreen_helicopter_name", new(null, null, DamageType.Helicopter));
        Learns("gamescreen_mishap_zombie", new(null, null, DamageType.ZombieMelee));
        Learns("gamescreen_mishap", ImpactDealer.Physics);

        void Learns(string cause, ImpactDealer dealer)
        {
            hero.Health.SetValue(hero.Health.GetValue() - 1, dealer, true);
            GameUI.OpenScreen(UIScreens.KillScreen, new KillInfoScreen.ScreenData(default));
            Assert.Equal(
                TextsManager.GetText(cause),
                Texts(GameUI.GetScreenByType<KillInfoScreen>()!.Object)
                    .Single(text =>
                        text is { Object: { IsActiveInTree: true, Name: "PlayerName" or "MishapName" } }
                    )
                    .Value
            );
        }
    }

    [Fact]
    public void Who_comes_back_is_never_lost_from_sight()
    {
        Start(isBot: false, "Assault");
        BattleManager battle = BattleManager.Instance;
        foreach (BattleManager.Player player in battle.Players)
            player.DebugDisableAi = true;
        int blinks = 0;
        for (int life = 0; life < 6; life++)
        {
            battle.LocalCharacter!.Health.SetImmune(0);
            battle.LocalCharacter.Health.SetValue(0, new(null, null, DamageType.Train), true);
            RunUntil(() => GameUI.CurrentScreenType == UIScreens.KillScreen, 2);
            Assert.Contains(
                TextsManager.GetText("gamescreen_mishap_traffic"),
                Words(GameUI.GetScreenByType<KillInfoScreen>()!)
            );
            RunUntil(() => KillInfoScreen.TimeUntilPlayButtonClickCanBeMade() <= 0, 60);
            KillInfoScreen.GoToBattleNew(KillInfoScreen.SelectedPresetIndex);
            RunUntil(() => GameUI.CurrentScreenType == UIScreens.HUDScreen, 2);
            Game.Character hero = battle.LocalCharacter;
            for (int frame = 0; frame < 150; frame++)
            {
                App.Frame(0.03f);
                Vector3 seen = UIManager.Instance.GameCamera!.Camera.ToView(hero.Object.Position);
                Assert.True(seen is { X: > 0.4f and < 0.6f, Y: > 0.15f and < 0.5f }, $"he stands at {seen}");
                Assert.True(Child("FootRing").Get<Model>()!.IsEnabled);
                if (hero.visual.HeroSkin?.mesh is not { IsEnabled: false })
                    continue;
                blinks++;
                Assert.True(Child("Shell").IsActive);
            }
            Assert.True(hero.visual.HeroSkin!.mesh!.IsEnabled);
            Assert.False(Child("Shell").IsActive);

            SceneObject Child(string name) => hero.Object.Children.First(child => child.Name == name);
        }
        Assert.NotEqual(0, blinks);
    }

    [Fact]
    public void The_banner_sets_the_scores_against_its_middle_and_the_result_says_why_it_is_over()
    {
        Start(isBot: false);
        BattleManager battle = BattleManager.Instance;
        battle.AddScore(TeamId.GANG, 7, -1);
        battle.AddScore(TeamId.SWAT, 102, -1);
        RunUntil(() => battle.IsGameFinished, 1);
        Run(1.5f);
        List<MeshHolder> slots = [];
        Part<MatchScore>().Object.GetAll(slots, Search.Below);
        Assert.Equal(
            "   7102 ",
            string.Concat(
                slots
                    .Where(slot => slot.Object.Parent!.Name != "Flare")
                    .Select(slot => slot.Mesh?.AssetName[^1] ?? ' ')
            )
        );
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.VictoryScreen, 5);
        Assert.Contains("They got to 100 first", GetResultTexts());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Once_a_battle_is_over_nobody_is_asked_whether_to_leave_it(bool isDead)
    {
        Game.Character hero = StartAlone();
        BattleManager battle = BattleManager.Instance;
        if (isDead)
        {
            Kill(hero, battle.GetEnemies(hero.GetTeamId())[0]);
            RunUntil(() => GameUI.CurrentScreenType == UIScreens.KillScreen, 5);
        }
        Tap(Key.Escape);
        Assert.True(DialogMessageScreen.IsPrompting);
        battle.AddScore(TeamId.SWAT, 102, -1);
        RunUntil(() => battle.IsGameFinished, 1);
        Run(0.5f);
        Assert.False(DialogMessageScreen.IsShown);

        Tap(Key.Escape);
        Assert.False(DialogMessageScreen.IsShown);
        _desktop.ClickMiddle(GameUI.GetScreen(GameUI.CurrentScreenType)!.Object.FindBelow("Home")!);
        Assert.False(DialogMessageScreen.IsShown);
    }

    private static IEnumerable<string> GetResultTexts() => Words(GameUI.GetScreen(UIScreens.VictoryScreen)!);

    [Fact]
    public void Pointers_keep_off_the_buttons_and_a_locked_point_has_none()
    {
        Start(isBot: false, "CapturePoints");
        // All panels stay inside the display's safe area.
        UiRect safe = Hud.Object.Find("Panels")!.Get<UiRect>()!;
        Assert.Equal(SafeAreaUIScaler.GetSafeArea().X, safe.AnchorMin.X * App.ScreenSize.X, 0.01f);
        CompassPointIndicator[] points = Part<Compass>().PointIndicators;
        Assert.Equal(
            [1, 1, 1, 0],
            points[..4].Select(point => point.mainCanvasGroup.Alpha).OrderDescending()
        );
        UiRect[] panels =
        [
            .. Hud.ActionButtons!.Buttons.Select(button => button.RectTransform),
            Part<AbilityHints>().Object.Get<UiRect>()!,
            Part<WeaponHUD>().Object.Get<UiRect>()!,
        ];
        for (int turn = 0; turn < 100; turn++)
        {
            _desktop.Move(new(25, 0));
            Run(0.06f);
            foreach (CompassPointIndicator point in points.Where(point => point.IsAtEdge))
            {
                Vector2 icon = TestDesktop.Middle(point.alertRoot.Object);
                Assert.DoesNotContain(panels, panel => panel.Contains(icon));
            }
        }
    }

    [Fact]
    public void Pointers_keep_off_the_heroes_with_whom_a_player_can_return()
    {
        StartAlone("Domination").Health.SetValue(0, ImpactDealer.Physics, true);
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.KillScreen, 2);
        Run(0.1f);
        SceneObject screen = GameUI.GetScreenByType<KillInfoScreen>()!.Object;
        Compass compass = screen.GetBelow<Compass>()!;
        List<HeroCard> cards = [];
        screen.GetAll(cards, Search.Below);
        Assert.Equal(3, cards.Count);
        UiRect canvas = compass.canvasRectTransform;
        for (float x = -0.5f; x <= 0.5f; x += 0.05f)
        for (float y = -0.5f; y <= 0.5f; y += 0.05f)
        {
            Vector2 at = compass.KeepClear(new Vector2(x, y) * canvas.Rect.Size);
            Vector3 seen = canvas.Object.ToWorld(new(canvas.Rect.Center + at, 0));
            Assert.DoesNotContain(cards, card => card.Object.Get<UiRect>()!.Contains(new(seen.X, seen.Y)));
        }
    }

    [Fact]
    public void A_spectator_sees_what_a_hero_has_ready_and_presses_nothing()
    {
        Start(isBot: false);
        LocalSettings.Instance.IsSpectator = true;
        Hud.Disable();
        Hud.Enable();
        Run(0.3f);
        ActionButtonsComponent buttons = Hud.ActionButtons!;
        Assert.All(buttons.Buttons.Where(button => button.Enabled), button =>
            Assert.True(button is AbilityButton or DashButton)
        );
        Assert.DoesNotContain(Texts(buttons.Object), text => text.Value == "Space" && text.Object.IsActive);
        buttons.DashButton!.OnClick(null);
        Assert.False(buttons.DashButton.IsPressed());
    }

    [Fact]
    public void Of_notices_that_crowd_the_last_is_told_next()
    {
        Start(isBot: false);
        BattleManager battle = BattleManager.Instance;
        foreach (BattleManager.Player player in battle.Players)
            player.DebugDisableAi = true;
        for (int i = 0; i < 5; i++)
            battle.SendGameModeNotification(EGameModeNotification.DeathmatchBagPickBag);
        battle.SendGameModeNotification(EGameModeNotification.DeathmatchBagIsCarried, TeamId.SWAT);
        string news = TextsManager.GetText("gameinfo_message_case_enemy");
        RunUntil(() => Words(Part<InGameInfo>()).Contains(news), 3);
    }

    [Fact]
    public void Hits_of_one_moment_make_one_number()
    {
        Start(isBot: false);
        Game.Character hero = BattleManager.Instance.LocalCharacter!,
            enemy = BattleManager.Instance.GetEnemies(hero.GetTeamId())[0];
        hero.Health.SetImmune(0);
        foreach (int pellets in (int[])[3, 1])
        {
            for (int i = 0; i < pellets; i++)
                hero.Health.SetValue(hero.Health.GetValue() - 40, new(enemy, null, DamageType.Shotgun));
            Run(0.1f);
        }
        Assert.Equal(
            ["120", "40"],
            Words(Part<CharactersIcons>()).Where(words => int.TryParse(words, out _))
        );
    }

    [Fact]
    public void Abilities_are_explained_once_and_again_on_request()
    {
        Start(isBot: false);
        CustomCanvasGroup hints = Part<AbilityHints>().Object.Get<CustomCanvasGroup>()!;
        Assert.True(hints.Enabled);
        Assert.Contains(TextsManager.GetText("ability_paperweight"), Words(hints));
        RunUntil(() => !hints.Enabled, 10);
        _desktop.Press(Key.LeftControl);
        RunUntil(() => hints.Enabled, 0.1f);
    }

    [Fact]
    public void A_stick_tells_direction_and_strength()
    {
        Start(isBot: false);
        ScreenJoystick stick = Array.Find(Hud.ScreenJoysticks, s => !s.IsCameraStick)!;
        Assert.True(stick.Enabled);
        float unit = _desktop.Size.Y / 900;
        PointerEvent finger = new() { Id = 4, Position = new Vector2(300, 300) * unit };
        stick.OnPointerDown(finger, false);
        Assert.Equal((0, 0), Read());

        finger.Position = new Vector2(300, 350) * unit;
        stick.OnDrag(finger);
        Assert.Equal((1, 0), Read());
        Assert.Equal(0.5f, stick.DistanceNormalized, 0.01f);

        // Dragging moves the stick's base along; a second finger has no effect.
        finger.Position = new Vector2(700, 300) * unit;
        stick.OnDrag(finger);
        Assert.Equal(500, stick.Base.AnchoredPosition.X, 1);
        stick.OnDrag(new() { Id = 5, Position = default });
        Assert.Equal((0, 1), Read());
        stick.OnPointerUp(finger, false);
        Assert.Equal((0, 0), Read());

        (float, float) Read()
        {
            PlayerInput input = default;
            stick.GetPlayerInput(ref input);
            return (MathF.Round(input.speed, 2), MathF.Round(input.strafe, 2));
        }
    }
}
