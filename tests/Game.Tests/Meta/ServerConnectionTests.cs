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

    protected override bool IsRealTime => true;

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

    [Fact]
    public void It_logs_in_asks_hears_and_comes_back()
    {
        ExpectError("Unable to read beyond the end of the stream");
        // A request before the login is queued.
        string? name = null;
        Game.Account.Instance.ChangeName("Ada", () => name = Game.Account.Instance.Name, null);
        _connection.Connect(0, _host.Address + "/");
        RunUntil(() => name != null);
        Assert.Equal(
            ("Ada", "p1", 777),
            (name, Game.Account.Instance.PlayerId, Game.Account.Instance.SoftCurrency)
        );
        lock (_host.Asked)
            Assert.Equal([RequestType.Auth, RequestType.ChangeName], _host.Asked);

        // Events from the server; unknown and truncated ones are ignored.
        List<EventType> told = [];
        _connection.OnEvent += item => told.Add(item.Type);
        _host.Send([151]);
        _host.Send([136, 1]);
        _host.Send([133, 9]);
        _host.Send([139]);
        RunUntil(() => told.Count == 2);
        Assert.Equal([EventType.MatchmakingStarted, EventType.MatchmakingFailed], told);

        // The client reconnects after a server update, but not after a login on another device.
        List<int> closed = [];
        _connection.OnDisconnect += closed.Add;
        bool failed = false;
        Game.Account.Instance.UpdateQuests(null, () => failed = true);
        _host.Close((int)KickReason.ServerIsUpdating);
        RunUntil(() => closed.Count > 0);
        Assert.True(failed);
        RunUntil(() => _connection.State == State.Authed);
        _host.Close((int)KickReason.Multilogin);
        RunUntil(() => closed.Contains(4000));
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

    [Fact]
    public void Requests_sent_just_before_the_end_arrive()
    {
        _connection.Connect(0, _host.Address);
        RunUntil(() => _connection.State == State.Authed);
        for (int i = 0; i < 50; i++)
            Game.Account.Instance.ChangeName(new string('a', 100_000), null, null);
        _connection.Object.DestroyNow();
        lock (_host.Asked)
            Assert.Equal(50, _host.Asked.Count(type => type == RequestType.ChangeName));
    }

    public override void Dispose()
    {
        _connection.Object.DestroyNow();
        _host.Dispose();
        base.Dispose();
    }
}
