using System.Diagnostics;
using Engine;
using Game.Meta;
using State = Game.Meta.ServerConnection.ConnectionState;

namespace Game.Tests.Meta;

public class ServerConnectionTests : GameTest
{
    private readonly MetaHost _host = new();
    private readonly Game.Meta.Account _record;
    private readonly ServerConnection _connection;

    public ServerConnectionTests()
    {
        LaunchParams.Init(offline: false, server: false);
        _record = Game.Account.Instance.ToRecord();
        _record.playerId = "p1";
        _record.softCurrency = 777;
        _host.Answer = Answer;
        _connection = new SceneObject("Meta").Add<ServerConnection>();
    }

    private bool Answer(RequestType type, Wire question, Wire answer)
    {
        AbstractResponse? response = type switch
        {
            RequestType.Auth => new AuthRequest.Response { account = _record },
            RequestType.Ping => new PingRequest.Response(),
            RequestType.ChangeName => new AccountResponse { account = _record },
            _ => null,
        };
        if (type == RequestType.ChangeName)
            question.Str(ref _record.name);
        response?.List(answer);
        return response != null;
    }

    private static void RunUntil(Func<bool> done, string what)
    {
        var watch = Stopwatch.StartNew();
        while (!done())
        {
            Assert.True(watch.Elapsed.TotalSeconds < 10, what);
            App.Frame(0.01f);
            Thread.Sleep(1);
        }
    }

    [Fact]
    public void It_logs_in_asks_hears_and_comes_back()
    {
        ExpectError("Unable to read beyond the end of the stream");
        // Asked too early, it waits for the login.
        string? name = null;
        Game.Account.Instance.ChangeName("Ada", () => name = Game.Account.Instance.Name, null);
        _connection.Connect(0, _host.Address + "/");
        RunUntil(() => name != null, "no answer");
        Assert.Equal(
            ("Ada", "p1", 777),
            (name, Game.Account.Instance.PlayerId, Game.Account.Instance.SoftCurrency)
        );
        lock (_host.Asked)
            Assert.Equal([RequestType.Auth, RequestType.ChangeName], _host.Asked);

        // Told unasked; what this version doesn't know, and what is cut short, does no harm.
        List<EventType> told = [];
        _connection.OnEvent += item => told.Add(item.Type);
        _host.Send([151]);
        _host.Send([136, 1]);
        _host.Send([133, 9]);
        _host.Send([139]);
        RunUntil(() => told.Count == 2, "no event");
        Assert.Equal([EventType.MatchmakingStarted, EventType.MatchmakingFailed], told);

        // A server that closes for an update is found again; a second login elsewhere ends it.
        List<int> closed = [];
        _connection.OnDisconnect += closed.Add;
        bool failed = false;
        Game.Account.Instance.UpdateQuests(null, () => failed = true);
        _host.Close((int)KickReason.ServerIsUpdating);
        RunUntil(() => closed.Count > 0, "not closed");
        Assert.True(failed);
        RunUntil(() => _connection.State == State.Authed, "not back");
        _host.Close((int)KickReason.Multilogin);
        RunUntil(() => closed.Contains(4000), "not kicked");
        Run(3);
        Assert.Equal(State.Closed, _connection.State);
    }

    [Fact]
    public void Without_an_answer_everything_fails_in_time()
    {
        ExpectError("Request timeout:UpdateQuests");
        ExpectError("Failed to send meta request: UpdateQuests");
        int failures = 0;
        Game.Account.Instance.UpdateQuests(null, () => failures++);
        Run(10.2f);
        Assert.Equal(1, failures);
        Assert.True(_connection.IsUseless);
        Game.Account.Instance.UpdateQuests(null, () => failures++);
        Assert.Equal(2, failures);
    }

    public override void Dispose()
    {
        _connection.Object.DestroyNow();
        _host.Dispose();
        base.Dispose();
    }
}
