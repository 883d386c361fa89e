using System.Numerics;
using Engine;
using Game;
using Game.UI;
using Game.UI2;
using KNet;
using Utils;

namespace Client.Tests;

/// <summary>
/// A match in a real window, controlled by key and mouse events of a virtual X screen. The test sets up the scene and
/// steps the frames, so that the result doesn't depend on the machine's speed.
/// </summary>
[Trait("Needs", "Linux")]
public sealed class ControlsTests : AppTest, IClassFixture<VirtualScreen>
{
    private const float FrameTime = 0.03f;

    /// <summary>The centre of an empty field beside the level.</summary>
    private static readonly Vector3 Middle = new(0, 0, 150);

    private readonly VirtualScreen _screen;
    private readonly HurriedWindow _window;

    public ControlsTests(VirtualScreen screen)
    {
        _screen = screen;
        _window = new(screen);
    }

    private static BattleManager Battle => BattleManager.Instance;
    private static Character Hero => Battle.LocalCharacter!;
    private static Character Enemy => Battle.Players.First(p => p.teamId != Hero.GetTeamId()).ActiveAvatar;
    private static int Rounds => Hero.weapon.ActiveWeapon!.syncData.clipCapacity;

    [Fact]
    public void Every_key_and_the_mouse_do_what_the_player_is_told()
    {
        Begin();
        Turns();
        Walks();
        Crouches();
        Dashes();
        ShootsAndReloads();
        SwapsWeapons();
        UsesAbilities("key q", "key e");
        UsesAbilities("click 1", "click 3");
        ClicksAButton();
        Drives();
        DiesAndReturns();
        MovesAndResizesTheWindow();
        Leaves();
    }

    private void Begin()
    {
        Start(new() { Desktop = _window });
        // Without a window manager, keys go to the window under the pointer.
        Point(_window.Size / 2);
        QuickMatch.Start("Deathmatch", "Dockyard", isBot: false, isSeen: true);
        Await("the match begins", () => Battle.Exists() && Battle.IsGameStarted, 10);
        foreach (BattleManager.Player player in Battle.Players)
            player.DebugDisableAi = true;
        new SceneObject("Field") { Position = Middle - Vector3.UnitY / 2 }
            .Add<Box>()
            .Size = new(120, 1, 120);
        Hero.Object.Position = Middle;
        Await("the mouse is captured", () => _window.CapturesPointer);
        Run(0.5f);
    }

    private void Turns()
    {
        foreach (int side in (int[])[-1, 1, 1])
        {
            float before = Hero.Object.Angles.Y;
            Send($"mousemove_relative -- {side * 100} 0");
            Run(0.8f);
            float facing = Hero.Object.Angles.Y;
            Assert.InRange(side * AngleUtils.Normalize180(facing - before), 5, 90);
            Assert.InRange(
                AngleUtils.Normalize180(UIManager.Instance.GameCamera!.CameraRotation.Y - facing),
                -2,
                2
            );
        }
    }

    /// <summary>W moves up the screen, whatever the hero's direction.</summary>
    private void Walks()
    {
        Vector3 ahead = Ahead(0),
            right = Ahead(90);
        foreach (
            (string key, Vector3 way) in new[] { ("w", ahead), ("s", -ahead), ("a", -right), ("d", right) }
        )
        {
            Vector3 from = Hero.Object.Position;
            Send("keydown " + key);
            Await($"{key} walks", () => Vector3.Dot(Hero.Object.Position - from, way) > 2);
            Send("keyup " + key);
            Assert.True(Vector3.Dot(Vector3.Normalize(Hero.Object.Position - from), way) > 0.95f, key);
            Run(0.5f);
            from = Hero.Object.Position;
            Run(0.3f);
            Assert.True(Vector3.Distance(from, Hero.Object.Position) < 0.1f, $"he walks on after {key}");
        }
    }

    private void Crouches()
    {
        Send("key c");
        Await("he crouches", () => Hero.movement.sync.isCrouching);
        Run(0.5f);
        Send("key c");
        Await("he stands up", () => !Hero.movement.sync.isCrouching);
    }

    private void Dashes()
    {
        Vector3 from = Hero.Object.Position;
        Send("key space");
        Await("he dashes", () => Hero.dash.IsActive);
        Await("the dash ends", () => !Hero.dash.IsActive);
        Assert.True(Vector3.Distance(from, Hero.Object.Position) > 1.5f);
    }

    /// <summary>The hero fires automatically at an enemy under the crosshair.</summary>
    private void ShootsAndReloads()
    {
        Vector3 home = Enemy.Object.Position;
        int full = Rounds,
            health = Enemy.Health.GetValue();
        Hero.Health.GodMode = true;
        Enemy.Object.Position = Hero.Object.Position + 6 * Ahead(80);
        Enemy.Health.SetImmune(0);
        Run(1);
        Assert.Equal(full, Rounds);

        for (int i = 0; i < 30 && Rounds == full; i++)
        {
            Send("mousemove_relative 40 0");
            Run(0.2f);
        }
        Await("the enemy is hit", () => Enemy.Health.GetValue() < health);
        Assert.Same(Hero, Enemy.Health.ImpactDealer.character);
        Enemy.Object.Position = home;
        Run(0.3f);

        Assert.False(Hero.reload.sync.isReloading);
        Assert.InRange(Rounds, 1, full - 1);
        Send("key r");
        Await("he reloads", () => Hero.reload.sync.isReloading, 0.2f);
        Await("the clip is full", () => Rounds == full && !Hero.reload.sync.isReloading, 5);
    }

    private void SwapsWeapons()
    {
        foreach (bool isSecond in (bool[])[true, false])
        {
            Send("key Tab");
            Await("he swaps weapons", () => Hero.weapon.sync.isSecondaryWeaponSelected == isSecond);
            Run(1);
        }
    }

    private void UsesAbilities(string first, string second)
    {
        foreach (
            (string words, Game.CharacterLogic.AbilityLogic slot) in new[]
            {
                (first, Hero.firstAbility),
                (second, Hero.secondAbility),
            }
        )
        {
            AbstractAbility ability = slot.Ability!;
            bool IsReady() =>
                ability.syncData is { isActive: false, hasCooldown: false, hasStackCooldown: false };
            Await("the ability is ready", IsReady, 30);
            Send(words);
            Await($"\"{words}\" uses it", () => !IsReady());
            Await("it is over", () => !ability.syncData.isActive, 15);
            Run(1);
        }
    }

    /// <summary>The left Ctrl key releases the mouse pointer to the HUD.</summary>
    private void ClicksAButton()
    {
        float direction = Hero.input.Direction;
        Send("keydown Control_L");
        Await("the mouse is free", () => !_window.CapturesPointer);
        CrouchButton crouch = GameUI.GetScreenByType<HUDScreen>()!.ActionButtons!.CrouchButton!;
        foreach (bool crouches in (bool[])[true, false])
        {
            Click(crouch.RectTransform, isSlow: crouches);
            Await("the button works", () => Hero.movement.sync.isCrouching == crouches);
            Run(0.5f);
        }
        Send("keyup Control_L");
        Await("the mouse is captured again", () => _window.CapturesPointer);
        Run(0.3f);
        Assert.Equal(direction, Hero.input.Direction, 0.1f);
    }

    private void Drives()
    {
        SceneObject forklift = Assets.Get<SceneObject>("vehicles/Forklift").Clone();
        forklift.Position = Middle + new Vector3(-30, 0.3f, -30);
        NetworkEnviroment.World.SpawnObject(forklift, forklift, null);
        NetworkEnviroment.World.Prepare();
        Hero.Object.Position = Middle + new Vector3(-31.6f, 0, -30.4f);
        Run(1);
        Send("key f");
        Await("he gets in", Hero.IsInsideVehicle, 4);
        Vector3 from = forklift.Position;
        Send("keydown w");
        Await("he drives", () => Vector3.Distance(from, forklift.Position) > 3, 5);
        Send("keyup w");
        Run(2);
        Send("key f");
        Await("he gets out", () => Hero.CurrentControllable == null, 6);
    }

    private void DiesAndReturns()
    {
        Character fallen = Hero;
        Hero.Object.Position = Middle;
        Hero.Health.GodMode = false;
        // Behind the hero, who therefore doesn't fire.
        Enemy.Object.Position = Middle + 5 * Ahead(180);
        Enemy.Object.Angles = Hero.Object.Angles;
        Enemy.input.ApplyInput(new() { direction = Hero.Object.Angles.Y });
        Await("he is shot", () => fallen.IsDead, 30);
        Await("the death screen opens", () => GameUI.CurrentScreenType == UIScreens.KillScreen, 3);
        Await("the mouse is free", () => !_window.CapturesPointer);

        // The dead hero is on cooldown, so its key has no effect.
        foreach ((int key, int preset) in new[] { (3, 2), (1, 2), (2, 1), (3, 2) })
        {
            Send($"key {key}");
            Assert.Equal(preset, KillInfoScreen.SelectedPresetIndex);
        }
        Await("he may return", () => KillInfoScreen.TimeUntilPlayButtonClickCanBeMade() <= 0, 20);
        Send("key space");
        Await("he returns", () => Battle.IsLocalPlayerAlive, 1);
        Assert.Equal(Account.Instance.GetPresetHero(2).value, Hero.GetHeroId());
        Assert.NotEqual(fallen.GetHeroId(), Hero.GetHeroId());
        Await("the mouse is captured again", () => _window.CapturesPointer);
        Run(0.5f);
    }

    /// <summary>The captured pointer jumps when the window changes, but the hero doesn't turn.</summary>
    private void MovesAndResizesTheWindow()
    {
        const string window = "search --name ^Skirmaro$ ";
        Vector2 small = _window.Size,
            large = new(800, 450);
        float direction = Hero.input.Direction;
        foreach (
            (string words, Vector2 size) in new[]
            {
                ("key F11", VirtualScreen.Size),
                ("key F11", small),
                (window + "windowmove 600 300", small),
                ("key F11", VirtualScreen.Size),
                ("key F11", small),
                (window + "windowsize 800 450 windowmove 0 0", large),
                (window + "windowsize 640 360 windowmove 640 0", small),
            }
        )
        {
            Send(words);
            Await($"the window measures {size} after {words}", () => _window.Size == size, 10);
            Run(0.3f);
            Assert.Equal(direction, Hero.input.Direction, 0.1f);
        }
    }

    /// <summary>Escape opens a confirmation dialog, and closes it again.</summary>
    private void Leaves()
    {
        foreach (bool asks in (bool[])[true, false, true])
        {
            Send("key Escape");
            Run(0.5f);
            Assert.Equal((asks, !asks), (DialogMessageScreen.IsShown, _window.CapturesPointer));
            Assert.Equal(ClientState.Playing, ClientManager.Instance.State);
        }
        List<Button> answers = [];
        Scenes.Find<DialogMessageScreen>()!.Object.GetAll(answers, Search.Below, false);
        Click(answers[^1].Object.Get<UiRect>()!);
        Await("the match is left", () => ClientManager.Instance.State == ClientState.Idle, 10);
    }

    /// <summary>A horizontal unit vector, rotated clockwise from the hero's direction.</summary>
    private static Vector3 Ahead(float degrees)
    {
        (float x, float z) = MathF.SinCos(float.DegreesToRadians(Hero.Object.Angles.Y + degrees));
        return new(x, 0, z);
    }

    private void Point(Vector2 pixel)
    {
        (int x, int y) = _window.OnScreen(pixel);
        Send($"mousemove {x} {y}");
    }

    /// <param name="isSlow">
    /// Holds the button for several frames; otherwise it is released, and the mouse has moved on, before the next one.
    /// </param>
    private void Click(UiRect target, bool isSlow = false)
    {
        Point(TestDesktop.Middle(target.Object));
        foreach (
            string words in isSlow
                ? (string[])["mousedown 1", "mouseup 1"]
                : ["click 1 mousemove_relative 0 -150"]
        )
            Send(words);
    }

    /// <summary>The events are polled in the first frame, read in the second and take effect in the third.</summary>
    private void Send(string words)
    {
        _screen.Send(words);
        for (int i = 0; i < 3; i++)
            App.Frame(FrameTime);
    }

    private static void Run(float seconds)
    {
        for (; seconds > 0; seconds -= FrameTime)
            App.Frame(FrameTime);
    }

    /// <param name="seconds">In game time.</param>
    private static void Await(string what, Func<bool> happens, float seconds = 2)
    {
        for (; seconds > 0 && !happens(); seconds -= FrameTime)
            App.Frame(FrameTime);
        Assert.True(happens(), $"Waited in vain until {what}");
    }

    public override void Dispose()
    {
        // GPU resources must be released before the window.
        base.Dispose();
        _window.Dispose();
    }
}
