using Engine;
using Game.Meta;
using Game.UI2;
using Host;
using KNet;

namespace Game.Tests.Online;

/// <summary>
/// The whole game as a player starts it, with a meta server and its game servers. Client and servers advance frame by
/// frame and messages arrive before the other side's next turn, so that the machine's speed doesn't matter.
/// </summary>
public abstract class LifeTest : GameTest
{
    private const float FrameTime = 0.025f;
    private static readonly TimeSpan LongestWay = TimeSpan.FromSeconds(60);

    protected readonly TestDesktop Desktop = new();
    protected readonly MetaServer Server = new(new());

    protected LifeTest()
        : base(isNetworkStepped: true) => Window = Desktop;

    protected static ClientManager Session => ClientManager.Instance;
    protected static Account Account => Account.Instance;
    protected static SceneObject Screen => GameUI.GetScreen(GameUI.CurrentScreenType)!.Object;

    /// <summary>Starts the program with the addresses of the test's meta server and web site.</summary>
    protected void Begin()
    {
        // A separate process would end with its match.
        if (NetworkEnviroment.IsActive)
            Session.LeaveMatch(true);
        Restart();
        VersionsConfig.Instance.metaServerAddress = Server.Address;
        VersionsConfig.Instance.site = "https://skirmaro.example";
        PrelaunchScene.Open();
        // The session subscribes to the connection when it is first used, so the connection must exist by then.
        Wait(0.5f);
    }

    /// <summary>Starts the program for a player who has consented before, and waits for the lobby.</summary>
    protected void Enter()
    {
        Prefs.Set(PrelaunchScene.ConsentKey, 1);
        Prefs.Save();
        Begin();
        UntilScreen(UIScreens.MainScreen);
    }

    protected void Frame()
    {
        // A test may have sent something or closed the connection since the last frame.
        AwaitMessages();
        App.Frame(FrameTime);
        // Logging is off by default for players online, but the test reads the log.
        Logger.EnableLogging = true;
        AwaitMessages();
        Server.Step();
    }

    private void AwaitMessages() =>
        Assert.True(SpinWait.SpinUntil(() => HasArrived, LongestWay), "A message got lost on its way");

    /// <summary>
    /// No message between the game and the meta server is in transit, and the game knows whether the connection has opened
    /// or closed.
    /// </summary>
    private bool HasArrived =>
        ServerConnection.Instance.OrNull() is not { Socket: { } socket } connection
        || (
            connection.State != ServerConnection.ConnectionState.Connecting
            && Server.Last is { IsOpen: true } link
                ? (socket.Sent, socket.Received) == (link.Received, link.Sent)
                : socket.HasNotice
        );

    protected void Wait(float seconds)
    {
        for (double end = Clock.Real + seconds; Clock.Real < end; )
            Frame();
    }

    protected void Until(Func<bool> happens, string what, float limit = 10)
    {
        for (double end = Clock.Real + limit; !happens(); Frame())
            if (Clock.Real > end)
                Assert.Fail(
                    $"{what}: {Scenes.Active}, {GameUI.CurrentScreenType}, {Session.State}\n"
                        + string.Join('\n', Logged.TakeLast(25).Select(entry => entry.Text))
                );
    }

    protected void UntilScreen(UIScreens screen, float limit = 10) =>
        Until(
            () =>
                GameUI.Instance is { IsInitialized: true }
                && GameUI.GetScreen(screen) is { isScreenEnabled: true },
            $"no {screen}",
            limit
        );

    protected static SceneObject Root(string name) => Scenes.Roots.Single(root => root.Name == name);

    protected void Click(SceneObject part)
    {
        Desktop.ClickMiddle(part);
        Wait(0.5f);
    }

    protected void Click(string name) =>
        Click(Screen.FindBelow(name) ?? throw new InvalidOperationException($"There is no {name}"));

    protected void Escape()
    {
        Desktop.Tap(Key.Escape);
        Wait(0.5f);
    }

    protected static SceneObject Dialog => GameUI.GetScreen(UIScreens.DialogMessageScreen)!.Object;

    protected void Confirm() => Click(Dialog.Find("Prompt/Buttons/Right")!);

    /// <summary>The text of the open dialog; null if there is none.</summary>
    protected static string? Message =>
        DialogMessageScreen.IsPrompting ? Dialog.FindBelow("Message")!.Get<Text>()!.Value : null;

    public override void Dispose()
    {
        ServerConnection.Instance.OrNull()?.Object.DestroyNow();
        Server.Dispose();
        base.Dispose();
    }
}
