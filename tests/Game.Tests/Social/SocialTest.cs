using Engine;
using Game.Meta;
using Game.Tests.Meta;

namespace Game.Tests.Social;

/// <summary>The player "me", logged in at a fake server whose responses are set by the test.</summary>
public abstract class SocialTest : GameTest
{
    private readonly MetaHost _host = new();
    private readonly Dictionary<RequestType, AbstractResponse> _answers = [];
    private protected readonly Game.Meta.Account _record;

    protected SocialTest()
    {
        LaunchParams.Init(offline: false, server: false);
        _record = Game.Account.Instance.ToRecord();
        _record.playerId = "me";
        _answers[RequestType.Auth] = new AuthRequest.Response { account = _record };
        _answers[RequestType.Ping] = new PingRequest.Response();
        _host.Answer = (type, _, answer) =>
        {
            lock (_answers)
                if (_answers.TryGetValue(type, out AbstractResponse? response))
                {
                    response.List(answer);
                    return true;
                }
            return false;
        };
        ServerConnection connection = new SceneObject("Meta").Add<ServerConnection>();
        connection.Connect(0, _host.Address);
        RunUntil(() => connection.IsAuthed);
    }

    protected override bool IsRealTime => true;

    private protected void Answer(RequestType type, AbstractResponse response)
    {
        lock (_answers)
            _answers[type] = response;
    }

    /// <summary>All requests except the login.</summary>
    private protected RequestType[] Asked
    {
        get
        {
            lock (_host.Asked)
                return [.. _host.Asked.Where(type => type != RequestType.Auth)];
        }
    }

    private protected byte[] LastBody
    {
        get
        {
            lock (_host.Asked)
                return _host.LastBody;
        }
    }

    private protected static AccountInfo Player(string id, bool online = true) =>
        new()
        {
            playerId = id,
            Name = id,
            online = online,
        };

    private protected static GroupInfo Squad(int version, string leader, params string[] members) =>
        new()
        {
            groupId = "g",
            version = version,
            leader = Player(leader),
            members = [.. members.Select(id => Player(id))],
        };

    public override void Dispose()
    {
        Clan.Clear();
        Group.Instance.Clear();
        Friends.Instance.Clear();
        ChatEngineManager.Service = null;
        _host.Dispose();
        base.Dispose();
    }
}
