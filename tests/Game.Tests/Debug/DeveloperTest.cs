using Engine;
using Game.Meta;

namespace Game.Tests;

/// <summary>
/// The developers' tools over the lobby, used with mouse and keys. Somebody in this program answers for the meta server:
/// he agrees to each debug command and keeps the account by the rules of the offline game.
/// </summary>
public abstract class DeveloperTest : GameTest
{
    protected readonly TestDesktop Desktop = new() { Size = new(1600, 900) };

    /// <summary>The debug commands that the server has received.</summary>
    protected readonly List<string> Commands = [];

    /// <summary>All other requests.</summary>
    protected readonly List<AbstractRequest> Asked = [];

    /// <summary>What the server answers to a debug command.</summary>
    protected string[] Reply = [];

    private Game.Meta.Account _record = null!;

    protected DeveloperTest()
    {
        Window = Desktop;
        Restart();
        UIManager.EnableDebugUI = true;
        LaunchParams.Init(offline: false, server: false);
        _record = Account.Instance.ToRecord();
        _record.playerId = "me";
        (_record.completedQuests, _record.isMetaTutorialFinished) = ([1, 2, 3], true);
        _record.isTutorialScenePassed = true;
        new OfflineOffice(_record).Renew();
        Account.Instance.Init(_record, true);
        new SceneObject("Server").Add<ServerConnection>().UseStandIn(Answer);
        Scenes.Load("Lobby");
        Run(1.5f);
    }

    /// <summary>Changes the server's account on a debug command.</summary>
    protected Action<string, Game.Meta.Account>? Obey { get; set; }

    private bool Answer(AbstractRequest request)
    {
        if (request is not ExecDebugCmdRequest debug)
        {
            Asked.Add(request);
            return new OfflineOffice(_record).TryAnswer(request);
        }
        Commands.Add(debug.cmd);
        Obey?.Invoke(debug.cmd, _record);
        var answer = (ExecDebugCmdRequest.Response)request.GetResponse();
        (answer.account, answer.logRecords) = (_record, Reply);
        return true;
    }

    protected static void Tell(AbstractEvent told)
    {
        ServerConnection.Instance.Hear(told);
        Run(0.1f);
    }

    protected void Click(string text)
    {
        Desktop.ClickOverlay(text);
        Run(0.1f);
    }

    protected static bool IsShown(string text) => TestDesktop.OverlayTexts.Any(t => t.Contains(text));
}
