using System.Numerics;
using System.Reflection;
using Engine;
using Game.UI;
using Game.UI2;
using Utils;

namespace Game.Tests.Session;

/// <summary>A new player's tutorial, played with simulated keys and mouse only.</summary>
public class TutorialTests : GameTest
{
    private readonly TestDesktop _desktop = new();
    private Vector2 _mouse;

    private static BattleManager Battle => BattleManager.Instance;
    private static Game.Character Hero => Battle.LocalCharacter!;

    private void Start()
    {
        App.Start(
            new AppOptions
            {
                Seed = 3,
                Data = Data,
                Desktop = _desktop,
            }
        );
        QuickMatch.Start("Tutorial", null, isBot: false, isSeen: true);
        Assert.True(Until(IsPlaying, 3));
        Until(() => false, 1.2f);
    }

    private static bool IsPlaying() => ClientManager.Instance.State == ClientState.Playing;

    private static bool Until(Func<bool> happens, float seconds)
    {
        for (; seconds > 0 && !happens(); seconds -= 0.03f)
            App.Frame(0.03f);
        return happens();
    }

    /// <summary>Runs one frame in which the mouse aims the player at a position.</summary>
    private void Face(float x, float z)
    {
        Vector3 way = new Vector3(x, 0, z) - Hero.Object.Position;
        float wanted = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        float turn = AngleUtils.Normalize180(wanted - Hero.input.Direction);
        _desktop.Move(_mouse += new Vector2(turn * 2, 0));
        App.Frame(0.03f);
    }

    private bool Walk(float x, float z, float seconds = 8)
    {
        const float near = 0.7f;
        _desktop.Press(Key.W);
        bool isThere = false;
        for (; seconds > 0 && !isThere; seconds -= 0.03f)
        {
            Face(x, z);
            Vector3 at = Hero.Object.Position;
            isThere = Vector2.Distance(new(at.X, at.Z), new(x, z)) < near;
        }
        _desktop.Release(Key.W);
        return isThere;
    }

    private static bool IsHurt() => Hero.Health.GetValue() < Hero.Health.GetMaxValue();

    private static bool Reads(string key)
    {
        List<Text> texts = [];
        GameUI.GetScreenByType<HUDScreen>()!.Object.GetAll(texts, Search.Below);
        return texts.Exists(text => text.Value == TextsManager.GetText(key));
    }

    private static SceneObject Lesson => GameUI.GetScreenByType<HUDScreen>()!.Object.Find("Panels/Lesson")!;

    private static bool IsSilent() => !Lesson.Get<FadeGroup>()!.Enabled;

    private static bool Says(string key) =>
        !IsSilent() && Lesson.Find("Words")!.Get<Text>()!.Value == TextsManager.GetText(key);

    [Fact]
    public void All_gates_open_for_who_does_as_told()
    {
        Start();
        Assert.True(Says("tutorial_walk"));
        Assert.True(Walk(0, -36.5f) && Says("tutorial_go_on"));
        Assert.True(Walk(0, -30.5f) && Says("tutorial_aim"));
        foreach (float side in new[] { -3.4f, 3.6f })
            for (int i = 0; i < 130; i++)
                Face(side, -24.7f);
        Assert.True(Says("tutorial_go_on"));

        // The game is paused until the player does what the step asks for.
        Assert.False(Walk(0, -14));
        Assert.True(Says("tutorial_dash") && Clock.Scale == 0);
        _desktop.Tap(Key.Space);
        Assert.True(Until(() => Says("tutorial_go_on"), 2) && Clock.Scale == 1);

        // Only a crouching player fits under the bar.
        Assert.False(Walk(0, -4, 4));
        Assert.True(Says("tutorial_crouch"));
        _desktop.Tap(Key.C);
        Assert.True(Walk(0, -4) && Says("tutorial_stand"));
        _desktop.Tap(Key.C);

        Assert.True(Walk(0, -1.4f) && Says("tutorial_throw"));
        for (int i = 0; i < 3 && !Says("tutorial_go_on"); i++)
        {
            _desktop.Tap(Key.MouseLeft);
            Until(() => Says("tutorial_go_on"), 2.5f);
        }
        Assert.True(Walk(4.7f, 2) && Walk(4.7f, 5.6f) && Walk(0, 6.4f) && Walk(0, 10));
        Assert.True(Says("tutorial_drive") && Walk(-1.6f, 12));
        _desktop.Tap(Key.F);
        Assert.True(Until(() => Hero.controllable.sync.isInside, 3));
        Run(0.5f);
        SceneObject hint = GameUI.GetScreenByType<HUDScreen>()!.Object.Find("Panels/StickHints")!;
        Assert.True(hint.Get<FadeGroup>()!.Enabled, "How to drive");
        _desktop.Press(Key.W);
        Assert.True(Until(() => Says("tutorial_get_out"), 8));
        // Enemies don't attack before the player can fight back, even if he drives right up to them.
        Assert.False(Until(() => Says("tutorial_fight") || IsHurt(), 4));
        _desktop.Release(Key.W);
        _desktop.Tap(Key.F);
        Assert.True(Until(() => Says("tutorial_fight"), 3));

        Game.Character[] opponents = [.. Battle.Players.Where(p => p.isBot).Select(p => p.ActiveAvatar)];
        for (int second = 0; second < 90 && Array.Find(opponents, o => !o.IsDead) is { } next; second++)
            Walk(next.Object.Position.X, next.Object.Position.Z, 1);
        Assert.True(Until(() => Battle.IsGameFinished, 4));
        Assert.All(opponents, o => Assert.True(o.IsDead));
        Assert.Equal(TeamId.GANG, Battle.WinnerTeam);
        Assert.True(Account.Instance.IsTutorialScenePassed);
        Assert.True(Until(() => GameUI.CurrentScreenType == UIScreens.VictoryScreen, 4));
        Assert.False(Until(() => GameUI.CurrentScreenType != UIScreens.VictoryScreen, 3));
        Assert.True(Until(() => ClientManager.Instance.State == ClientState.Idle, 1));
    }

    [Fact]
    public void Lessons_wait_for_the_player_but_not_for_what_he_has_done()
    {
        Start();
        Assert.True(Walk(0, -36.5f));
        // Both targets can be shot from outside.
        foreach (float side in new[] { -3.4f, 3.6f })
            for (int i = 0; i < 130; i++)
                Face(side, -24.7f);
        // Nobody fires at them before the gate is out of the way.
        AbstractWeapon gun = Hero.weapon.ActiveWeapon!;
        Assert.Equal(gun.ClipCapacity - 6, gun.syncData.clipCapacity);
        Assert.False(Until(() => !Says("tutorial_go_on"), 1));
        Assert.True(Walk(0, -27) && Says("tutorial_go_on"));

        // Even if the computer is slow, no time passes until the player does what he is told to.
        _desktop.Press(Key.W);
        for (float left = 8; left > 0; left -= 0.2f)
            App.Frame(0.2f);
        _desktop.Release(Key.W);
        Assert.True(Says("tutorial_dash"));
        _desktop.Tap(Key.Space);
        Assert.False(Walk(0, -4, 4));
        _desktop.Tap(Key.C);
        // Who doesn't stand up is told so for as long as it takes, and can't go back to where he would have to crouch.
        Assert.True(Walk(3, 1) && Says("tutorial_stand"));
        Assert.False(Walk(0, -7, 6));
        Assert.True(Says("tutorial_stand"));
        _desktop.Tap(Key.C);
        Assert.True(Until(() => Says("tutorial_throw"), 1));
    }

    [Fact]
    public void The_lobby_leads_there_and_Play_stays_for_battles()
    {
        Scenes.Load("Lobby");
        Run(0.5f);
        SceneObject lobby = GameUI.GetScreen(UIScreens.MainScreen)!.Object;
        lobby.GetBelow<BattleChoice>()!.Open();
        List<BattleCard> cards = [];
        lobby.GetAll(cards, Search.Below);
        cards[^1].Object.Get<Button>()!.Clicked.Raise();
        Assert.True(Until(() => IsPlaying() && Says("tutorial_walk"), 5));
        Assert.NotEqual(LevelData.MissionType.Tutorial, BattleChoice.PickLevel()!.missionType);
    }

    [Fact]
    public void Who_falls_begins_anew()
    {
        Start();
        BattleManager first = Battle;
        Hero.Health.SetValue(0, ImpactDealer.Physics, true);
        Assert.True(Until(IsSilent, 0.5f));
        Assert.True(Until(() => Reads("tutorial_restarts"), 1.5f));
        Assert.True(Until(() => Battle.Exists() && Battle != first && IsPlaying(), 6));
        Assert.True(Until(() => Says("tutorial_walk"), 0.5f));
        Assert.Equal((TutorialState.Start, false), (Battle.TutorialState, Hero.IsDead));
        Assert.False(Account.Instance.IsTutorialScenePassed);
    }

    /// <summary>Delays add up, and those in real time continue while the game is paused for a button.</summary>
    [Fact]
    public void Steps_follow_each_other()
    {
        Start();
        UIManager screens = UIManager.Instance;
        SceneObject first = new("First"),
            second = new("Second"),
            third = new("Third");
        // Without any character to wait for, it fires at once.
        TutorialDeathTrigger trigger = new SceneObject("Script")
        {
            IsActive = false,
        }.Add<TutorialDeathTrigger>();
        Set(trigger, "_activationCondition", TutorialDeathTrigger.ActivationCondition.AllOfThemDead);
        Set<List<Impact>>(
            trigger,
            "_impacts",
            [
                new()
                {
                    ImpactType = Impact.Type.ToggleUI,
                    HudElements = HudElement.Reload | HudElement.Dash,
                },
                new()
                {
                    ImpactType = Impact.Type.ToggleUI,
                    HudElements = HudElement.Reload,
                    ToggleBehaviour = Impact.ToggleUiBehaviour.DisableOnlySelected,
                },
                Hide(first, 1, false),
                Hide(second, 2, false),
                new() { ImpactType = Impact.Type.RestrictUI, RestrictedHud = HudElement.Dash },
                Hide(third, 1, true),
                new() { ImpactType = Impact.Type.RestrictUI, Delay = 1 },
            ]
        );
        trigger.Object.IsActive = true;
        Run(0.5f);
        Assert.Equal((HudElement.Dash, true), (screens.TutorialHudMask, first.IsActive));
        Run(0.7f);
        Assert.Equal((false, true), (first.IsActive, second.IsActive));
        Run(2);
        Assert.Equal((false, true, 0f), (second.IsActive, third.IsActive, Clock.Scale));
        Run(3);
        Assert.Equal((false, 0f), (third.IsActive, Clock.Scale));
        _desktop.Tap(Key.Space);
        Run(0.1f);
        Assert.Equal(1, Clock.Scale);

        // Fires as soon as the player aims at the target.
        TutorialAimTrigger look = new SceneObject("Look") { IsActive = false }.Add<TutorialAimTrigger>();
        SceneObject there = new("There") { Position = Hero.Object.Position + new Vector3(-5, 1.2f, 0) };
        EllipticCone cone = new SceneObject("Cone").Add<EllipticCone>();
        (cone.Height, cone.HorizontalAngle, cone.VerticalAngle) = (10, 12, 30);
        Set(look, "_cone", cone);
        Set(look, "_target", there);
        Set<List<Impact>>(look, "_impacts", [Hide(there, 0, false)]);
        look.Object.IsActive = true;
        Run(0.3f);
        Assert.True(there.IsActive);
        for (int i = 0; i < 40; i++)
            Face(there.Position.X, there.Position.Z);
        Assert.False(there.IsActive);

        static Impact Hide(SceneObject what, float delay, bool isRealTime) =>
            new()
            {
                ImpactType = Impact.Type.ToggleObject,
                ToggleObject = what,
                Delay = delay,
                IgnoreTimeScale = isRealTime,
            };
    }

    /// <summary>Sets a private field, as deserialized content does.</summary>
    private static void Set<T>(TutorialTriggerBase trigger, string name, T value)
    {
        for (Type? type = trigger.GetType(); type != null; type = type.BaseType)
            type.GetField(name, BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly)
                ?.SetValue(trigger, value);
    }
}
