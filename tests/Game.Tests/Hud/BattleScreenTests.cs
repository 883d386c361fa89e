using System.Numerics;
using Engine;
using Game.UI;
using Game.UI.GameScreenComponents;
using Game.UI2;

namespace Game.Tests;

/// <summary>A whole match with its screens, which nobody sees.</summary>
public class BattleScreenTests : GameTest
{
    private readonly TestDesktop _desktop = new();

    private static HUDScreen Hud => GameUI.GetScreenByType<HUDScreen>()!;

    private static T Part<T>()
        where T : Component => Hud.Object.GetBelow<T>(true)!;

    private void Start(bool isBot)
    {
        App.Start(
            new AppOptions
            {
                Seed = 5,
                Data = Data,
                Desktop = _desktop,
            }
        );
        QuickMatch.Start("Deathmatch", "Dockyard", isBot, isSeen: true);
        Run(2);
    }

    private static bool Until(Func<bool> happens, float seconds)
    {
        for (; seconds > 0 && !happens(); seconds -= 0.03f)
            App.Frame(0.03f);
        return happens();
    }

    [Fact]
    public void Who_dies_chooses_a_hero_and_comes_back()
    {
        Start(isBot: false);
        BattleManager battle = BattleManager.Instance;
        Game.Character first = battle.LocalCharacter!,
            enemy = battle.GetEnemies(first.GetTeamId())[0];
        first.Health.SetValue(0, new(enemy, null, DamageType.AssaultRifle));
        Assert.True(Until(() => GameUI.CurrentScreenType == UIScreens.KillScreen, 2));
        Run(0.1f);

        KillInfoScreen screen = GameUI.GetScreenByType<KillInfoScreen>()!;
        Text[] texts = Texts(screen.Object);
        Assert.Contains(texts, t => t.Value == enemy.battleLogic.playerName);
        // The fallen hero has to wait, the first of the others is proposed.
        Assert.Equal(1, KillInfoScreen.SelectedPresetIndex);
        _desktop.Press(Key.Digit3);
        Run(0.06f);
        _desktop.Release(Key.Digit3);
        Assert.Equal(2, KillInfoScreen.SelectedPresetIndex);
        foreach (bool asks in (bool[])[true, false])
        {
            _desktop.Press(Key.Escape);
            Run(0.06f);
            _desktop.Release(Key.Escape);
            Run(0.4f);
            Assert.Equal(asks, DialogMessageScreen.IsShown);
        }

        float wait = KillInfoScreen.TimeUntilPlayButtonClickCanBeMade();
        Assert.InRange(wait, 0.1f, 20);
        Run(wait + 0.1f);
        _desktop.Press(Key.Space);
        Run(0.06f);
        _desktop.Release(Key.Space);
        Assert.True(Until(() => battle.IsLocalPlayerAlive, 1));
        Assert.Equal(Account.Instance.GetPresetHero(2).value, battle.LocalCharacter!.GetHeroId());
        Assert.True(Until(() => GameUI.CurrentScreenType == UIScreens.HUDScreen, 2));
        Assert.DoesNotContain(Logged, entry => entry.Kind >= LogKind.Error);
    }

    [Fact]
    public void The_match_is_told_from_its_start_to_its_end()
    {
        Start(isBot: true);
        BattleManager battle = BattleManager.Instance;
        int kills = 0;
        battle.KillTrigger!.OnTrigger += _ => kills++;
        // The dead read other news.
        battle.LocalCharacter!.Health.GodMode = true;
        Assert.True(Until(() => kills > 3, 60));
        Run(1);
        Assert.Contains(Part<BattleLog>().Object.Children, line => line.Get<BattleLogElement>() != null);

        battle.DebugFinishBattle(battle.LocalCharacter!.GetTeamId());
        Assert.True(Until(() => GameUI.CurrentScreenType == UIScreens.HUDScreen, 2));
        Run(1.5f);
        Assert.Contains(Texts(Part<RoundResult>().Object), t =>
            t.Value == TextsManager.GetText("gamescreen_victory")
        );
        Assert.True(Until(() => GameUI.CurrentScreenType == UIScreens.VictoryScreen, 5));

        // The same screen serves the next battle.
        ClientManager.Instance.LeaveMatch(false);
        Assert.True(Until(() => ClientManager.Instance.State == ClientState.Idle, 10));
        Run(1);
        ClientManager.Instance.EnterOfflineMatch(battle.LevelId, TeamId.SWAT, false);
        Assert.True(Until(() => BattleManager.Instance is { IsLocalPlayerAlive: true }, 10));
        Run(2);
        Assert.Equal(UIScreens.HUDScreen, GameUI.CurrentScreenType);
        Text[] names = Texts(Part<CharactersIcons>().Object);
        foreach (Game.Character ally in BattleManager.Instance.GetAllies(TeamId.SWAT))
            if (!ally.battleLogic.isLocal)
                Assert.Contains(names, t => t.Value == ally.battleLogic.playerName);
        Assert.DoesNotContain(Logged, entry => entry.Kind >= LogKind.Error);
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

        // The ring is pulled along; another finger moves nothing.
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

    private static Text[] Texts(SceneObject below)
    {
        List<Text> texts = [];
        below.GetAll(texts, Search.Below, true);
        return [.. texts];
    }
}
