using Engine;
using Game.Meta;

namespace Game.Tests;

/// <summary>
/// Developer tools in the lobby, used with simulated keys and mouse. A fake meta server in this process accepts all debug
/// commands and applies the rules of the offline account.
/// </summary>
public abstract class DeveloperTest : GameTest
{
    protected readonly TestDesktop Desktop = new() { Size = new(1600, 900) };

    /// <summary>Debug commands that the server has received.</summary>
    protected readonly List<string> Commands = [];

    /// <summary>All other requests that the server has received.</summary>
    protected readonly List<AbstractRequest> Asked = [];

    /// <summary>Fills a response and returns true, or returns false to apply the offline account's rules.</summary>
    protected Func<AbstractRequest, AbstractResponse, bool>? Fill;

    /// <summary>The server's response to a debug command.</summary>
    protected string[] Reply = [];

    /// <summary>The server's copy of the account.</summary>
    private protected Game.Meta.Account Record { get; }

    /// <summary>Executes a debug command on the server.</summary>
    protected Action<string>? Obey;

    protected DeveloperTest()
    {
        Window = Desktop;
        Restart();
        UIManager.EnableDebugUI = true;
        LaunchParams.Init(offline: false, server: false);
        Record = Account.Instance.ToRecord();
        Record.playerId = "me";
        (Record.completedQuests, Record.isMetaTutorialFinished) = ([1, 2, 3], true);
        Record.isTutorialScenePassed = true;
        new OfflineServer(Record).Renew();
        Account.Instance.Init(Record, true);
        SampleConnection.Start(Answer);
        Scenes.Load("Lobby");
        Run(1.5f);
    }

    private bool Answer(AbstractRequest request)
    {
        if (request is not ExecDebugCmdRequest debug)
        {
            Asked.Add(request);
            return Fill?.Invoke(request, request.GetResponse()) == true
                || new OfflineServer(Record).TryAnswer(request);
        }
        Commands.Add(debug.cmd);
        Obey?.Invoke(debug.cmd);
        ExecDebugCmdRequest.Response answer = (ExecDebugCmdRequest.Response)request.GetResponse();
        (answer.account, answer.logRecords) = (Record, Reply);
        return true;
    }

    protected static void Tell(AbstractEvent told)
    {
        SampleConnection.Receive(told);
        Run(0.1f);
    }

    protected void Click(string text)
    {
        Desktop.ClickOverlay(text);
        Run(0.1f);
    }

    protected static bool IsShown(string text) => TestDesktop.OverlayTexts.Any(t => t.Contains(text));
}
