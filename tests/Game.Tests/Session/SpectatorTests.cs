using Engine;
using Game.Meta;
using Game.UI2;

namespace Game.Tests.Session;

public class SpectatorTests : GameTest
{
    private readonly TestDesktop _desktop = new();

    private static TextInput Entry =>
        GameUI.GetScreenByType<DialogMessageScreen>()!.Object.GetBelow<TextInput>(true)!;

    private void Enter(string code)
    {
        SpectatorManager.EnterSpectatorMode();
        Run(0.7f);
        _desktop.Type(code);
        Run(0.06f);
        // The first Return ends text input, the second confirms.
        _desktop.Tap(Key.Return);
        _desktop.Tap(Key.Return);
    }

    [Fact]
    public void A_match_is_watched_by_its_code()
    {
        App.Start(new AppOptions { Data = Data, Desktop = _desktop });
        Scenes.Load("LaunchData");
        Run(0.1f);
        Assets.Get<SceneObject>("screens/Frame").Clone();
        Run(0.1f);
        LocalSettings settings = LocalSettings.Instance;

        Enter("");
        Assert.False(settings.IsSpectator);
        Enter("HARBOUR7 and far too long");
        Assert.True(settings.IsSpectator);

        // Events of matches that other players start must be ignored.
        Tell("HARBOUR8");
        Assert.Equal(ClientState.Idle, ClientManager.Instance.State);
        Tell("HARBOUR7 and ");
        Assert.Equal(ClientState.PreparingMatch, ClientManager.Instance.State);

        SpectatorManager.Reset();
        Assert.Equal((ClientState.Idle, false), (ClientManager.Instance.State, settings.IsSpectator));
        SpectatorManager.EnterSpectatorMode();
        Assert.Equal("HARBOUR7 and ", Entry.text);

        static void Tell(string secret) =>
            SpectatorManager.HandleSpectatorMatchReadyEvent(new SpectatorMatchReadyEvent { secret = secret });
    }
}
