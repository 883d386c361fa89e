using System.Numerics;
using Engine;
using Game.UI2;

namespace Game.Tests;

/// <summary>A battle played with simulated keys and mouse, without a real window.</summary>
public class ControlsTests : GameTest
{
    private readonly TestDesktop _desktop = new();

    private static Game.Character Hero => BattleManager.Instance.LocalCharacter!;

    private void Open()
    {
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Data = Data,
                Desktop = _desktop,
            }
        );
        _desktop.Move(_desktop.Size / 2);
    }

    private void Start()
    {
        Open();
        QuickMatch.Start("Deathmatch", "Dockyard", false, isSeen: true);
        Run(2);
        Assert.Equal(ClientState.Playing, ClientManager.Instance.State);
    }

    private void Hold(Key key, float seconds)
    {
        _desktop.Press(key);
        Run(seconds);
        _desktop.Release(key);
        Run(0.06f);
    }

    [Fact]
    public void Keys_and_mouse_play_a_hero()
    {
        Start();
        Assert.True(_desktop.CapturesPointer);
        Vector3 from = Hero.Object.Position;
        Vector3 ahead = Hero.Object.Forward;
        Hold(Key.W, 1);
        Assert.True(Vector3.Dot(Hero.Object.Position - from, ahead) > 2);

        float yaw = Hero.input.Direction;
        for (int i = 0; i < 20; i++)
        {
            _desktop.Move(_desktop.Size / 2 + new Vector2(i * 10, 0));
            Run(0.03f);
        }
        float turned = (Hero.input.Direction - yaw + 540) % 360 - 180;
        Assert.InRange(turned, 20, 120);

        Hold(Key.C, 0.3f);
        Assert.True(Hero.movement.sync.isCrouching);
        Hold(Key.C, 0.3f);
        Assert.False(Hero.movement.sync.isCrouching);

        AbstractWeapon? held = Hero.weapon!.ActiveWeapon;
        Hold(Key.Tab, 1.5f);
        Assert.NotEqual(held, Hero.weapon.ActiveWeapon);

        from = Hero.Object.Position;
        Hold(Key.Space, 0.5f);
        Assert.True(Vector3.Distance(from, Hero.Object.Position) > 1.5f);

        _desktop.Press(Key.LeftControl);
        Run(0.06f);
        Assert.False(_desktop.CapturesPointer);
        _desktop.Release(Key.LeftControl);
        Run(0.06f);
        Assert.True(_desktop.CapturesPointer);

        Hold(Key.Escape, 0.3f);
        Assert.True(DialogMessageScreen.IsShown);
        Assert.False(_desktop.CapturesPointer);
        Hold(Key.Escape, 0.4f);
        Assert.False(DialogMessageScreen.IsShown);
    }

    [Fact]
    public void The_leave_key_steps_back_one_thing_at_a_time()
    {
        Open();
        Scenes.Load("Lobby");
        Run(0.5f);
        GameUI.OpenScreen(UIScreens.PlayerScreen);
        Run(0.3f);
        PlayerScreenProfileTab tab = GameUI
            .GetScreen(UIScreens.PlayerScreen)!
            .Object.GetBelow<PlayerScreenProfileTab>()!;
        tab.ChangeAvatarClicked();
        Hold(Key.Escape, 0.1f);
        Assert.False(tab.IsPopupOpen);
        Assert.Equal(UIScreens.PlayerScreen, GameUI.CurrentScreenType);
        Hold(Key.Escape, 0.3f);
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
        Hold(Key.Escape, 0.3f);
        Assert.True(DialogMessageScreen.IsShown);
        Hold(Key.Escape, 0.5f);
        Assert.False(DialogMessageScreen.IsShown);
    }
}
