using System.Numerics;
using Engine;
using Game.UI2;

namespace Game.Tests.Online;

/// <summary>A client with its UI, controlled by keys.</summary>
public sealed class OnlineScreenTests : OnlineTest
{
    private readonly TestDesktop _desktop = new();

    public OnlineScreenTests()
    {
        Window = _desktop;
        Restart();
        Scenes.Load("Lobby");
        Run(0.5f);
    }

    [Fact]
    public void A_player_walks_dies_returns_drops_out_and_sees_the_end()
    {
        // No loss: the choice of a hero is sent only 1.5 s before the return, and resending can take that long.
        Join(new() { Roster = [Mira] }, delay: 100, jitter: 30);
        WaitFor(UIScreens.HUDScreen);
        Game.Character first = Battle.LocalCharacter!;
        Vector3 start = first.Object.Position;
        Hold(Key.W, 1.5f);
        Assert.True((first.Object.Position - start).Length() > 1, "stands");

        Host.KillHumans();
        WaitFor(UIScreens.KillScreen);
        Wait(0.5f);
        // The selected hero also respawns without a click.
        Hold(Key.Digit3, 0.1f);
        PlayUntil(() => Battle.IsLocalPlayerAlive, 40, Rest);
        WaitFor(UIScreens.HUDScreen);
        int third = Host.Matches[0].players.Single(player => player.isLocal).presets[2].Hero!.Id;
        Assert.Equal(third, Battle.LocalCharacter!.GetHeroId());

        Road.IsCut = true;
        Wait(5);
        Assert.True(DialogMessageScreen.IsShown, "is told nothing");
        Host.KillHumans();
        Road.IsCut = false;
        PlayUntil(() => Session.State == ClientState.Playing, 5, Rest);
        WaitFor(UIScreens.KillScreen);
        Assert.False(DialogMessageScreen.IsShown);
        Assert.True(GameUI.GetScreen(UIScreens.KillScreen)!.Object.FindBelow("Killer")!.IsActiveInTree);

        Host.Finish(TeamId.GANG);
        WaitFor(UIScreens.VictoryScreen);
        AssertNone(Errors);
    }

    [Fact]
    public void A_guest_begins_and_returns_looking_the_way_he_was_put()
    {
        Join(new());
        WaitFor(UIScreens.HUDScreen);
        Wait(2);
        Assert.Equal(Battle.Spawners.First(s => s.teamId == TeamId.GANG).Object.Angles.Y, Yaw(), 1f);

        Host.KillHumans();
        WaitFor(UIScreens.KillScreen);
        Wait(KillInfoScreen.TimeUntilPlayButtonClickCanBeMade() + 0.7f);
        Hold(Key.Space, 0.1f);
        WaitFor(UIScreens.HUDScreen);
        Wait(2);
        SceneObject own = Battle.LocalCharacter!.Object;
        SceneObject point = Battle.GangRespawnsPoints.MinBy(p => (p.Position - own.Position).Length())!;
        Assert.Equal(point.Angles.Y, Yaw(), 1f);

        static float Yaw() => Battle.LocalCharacter!.Object.Angles.Y;
    }

    [Fact]
    public void A_spectator_turns_the_manual_camera()
    {
        Join(new() { Roster = [Mira] });
        WaitFor(UIScreens.HUDScreen);
        LocalSettings.Instance.IsSpectator = true;
        HUDScreen hud = GameUI.GetScreenByType<HUDScreen>()!;
        hud.Disable();
        hud.Enable();
        Wait(0.5f);
        Assert.False(Pointers.IsCaptured);
        Hold(Key.Space, 0.1f);
        Wait(0.5f);
        float before = UIManager.Instance.GameCamera!.CameraRotation.Y;
        for (int i = 0; i < 10; i++)
        {
            _desktop.Move(new(100 + 20 * i, 100));
            Wait(0.03f);
        }
        Wait(0.5f);
        float turn = Ease.AngleBetween(before, UIManager.Instance.GameCamera.CameraRotation.Y);
        Assert.True(MathF.Abs(turn) > 10, $"{turn}");
    }

    private static void Rest(Game.Character own) { }

    private void Wait(float seconds) => Play(seconds, Rest);

    private void WaitFor(UIScreens screen) => PlayUntil(() => GameUI.CurrentScreenType == screen, 8, Rest);

    private void Hold(Key key, float seconds)
    {
        _desktop.Press(key);
        Wait(seconds);
        _desktop.Release(key);
    }
}
