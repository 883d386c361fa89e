using System.Collections.Concurrent;
using System.Reflection;
using Game.Meta;

namespace Host;

/// <summary>
/// A small meta server. It keeps an account for each device by the rules of the offline account, and sends players who
/// search for a match to a new game server. Responses are delayed, as on a real network.
/// </summary>
public sealed class MetaServer(MatchPlan plan, int port = 0) : MetaListener(port)
{
    private static readonly Dictionary<RequestType, Func<AbstractRequest>> s_requests = FindRequests();

    private readonly ConcurrentQueue<(int connection, RequestType type, int id, byte[] body)> _asked = new();
    private readonly PriorityQueue<Action, (double time, int order)> _due = new();
    private readonly Dictionary<string, Game.Meta.Account> _accounts = [];
    private int _order;
    private double _matchOpened;
    private bool _isMatchOver;
    private MatchReadyEvent? _ready;
    private MatchDoneEvent? _lastResult;

    /// <summary>Seconds between a request and its response.</summary>
    public float Delay { get; set; } = 0.1f;

    /// <summary>Seconds that matchmaking takes.</summary>
    public float SearchTime { get; set; } = 1;

    /// <summary>Called at each login to modify the account before it is sent.</summary>
    public Action<Game.Meta.Account>? Prepare { get; set; }

    /// <summary>The account that logged in last.</summary>
    public Game.Meta.Account Player { get; private set; } = new();

    /// <summary>The game server of the current match.</summary>
    public HostProcess? Match { get; private set; }

    public List<GetNewsRequest.NewsPost> News { get; } = [];

    /// <summary>All requests except pings, in order.</summary>
    public List<AbstractRequest> Asked { get; } = [];

    protected override void OnAsked(RequestType type, int id, byte[] body) =>
        _asked.Enqueue((Connection, type, id, body));

    /// <summary>Call this once a frame on the main thread, because catalogues aren't thread-safe.</summary>
    public void Step()
    {
        while (_asked.TryDequeue(out var asked))
            After(Delay, () =>
            {
                // Requests of an earlier connection get no response.
                if (asked.connection == Connection)
                    Answer(asked.type, asked.id, asked.body);
            });
        while (_due.TryPeek(out Action? act, out var at) && at.time <= Clock.Real)
        {
            _due.Dequeue();
            act();
        }
        if (Match == null)
            return;
        HostProcess.Report report = Match.RunTo(Clock.Real - _matchOpened);
        if (_isMatchOver || report.Moments is not [.., { Winner: not TeamId.NONE }])
            return;
        _isMatchOver = true;
        After(Delay, TellResult);
    }

    private void After(float seconds, Action act) => _due.Enqueue(act, (Clock.Real + seconds, _order++));

    private void Answer(RequestType type, int id, byte[] body)
    {
        if (!s_requests.TryGetValue(type, out var make))
            throw new NotSupportedException($"{type}");
        AbstractRequest request = make();
        request.List(new Wire(body));
        if (type != RequestType.Ping)
            Asked.Add(request);
        if (Fill(request))
            Reply(type, id, request.GetResponse());
    }

    private bool Fill(AbstractRequest request)
    {
        switch (request.GetResponse())
        {
            case AuthRequest.Response login:
                login.account = Player = LogIn(((AuthRequest)request).deviceId);
                return true;
            case StartMatchmakingRequest.Response search:
                if (Match != null && !_isMatchOver)
                {
                    search.state = StartMatchmakingRequest.State.Match;
                    (search.matchInfo, search.matchSession) = (_ready!.matchInfo, _ready.matchSession);
                    return true;
                }
                search.estimatedWaitTime = (int)MathF.Ceiling(SearchTime);
                After(SearchTime, FindMatch);
                return true;
            case GetMatchReadyDataRequest.Response ready:
                ready.matchReadyEvent = _ready;
                return true;
            case GetLostMatchResultRequest.Response lost:
                (lost.ageOfResult, lost.matchResultData) = (_lastResult == null ? 0 : 1, _lastResult);
                return true;
            case GetNewsRequest.Response news:
                news.news.posts = [.. News];
                return true;
            // This server has no friends and no clans.
            case PingRequest.Response
            or StopMatchmakingRequest.Response
            or ListFriendsRequest.Response
            or EmptyResponse:
                return true;
            default:
                return new OfflineServer(Player).TryAnswer(request);
        }
    }

    private Game.Meta.Account LogIn(string device)
    {
        if (!_accounts.TryGetValue(device, out Game.Meta.Account? account))
        {
            account = Copy(Game.Account.Instance.ToRecord());
            account.playerId = $"player{_accounts.Count + 1}";
            _accounts[device] = account;
        }
        Prepare?.Invoke(account);
        new OfflineServer(account).Renew();
        return account;
    }

    private void FindMatch()
    {
        Match?.Dispose();
        string id = Player.playerId;
        Match = new(plan with { Roster = [id] });
        (_matchOpened, _isMatchOver) = (Clock.Real, false);
        _ready = new()
        {
            matchInfo = Match.Matches[0],
            matchSession = new()
            {
                playerSessionId = MatchPlan.SessionOf(id),
                host = "127.0.0.1",
                port = Match.Port,
            },
        };
        Tell(new PotentialMatchCreatedEvent { matchInfo = _ready.matchInfo });
        After(Delay, () => Tell(_ready));
    }

    private void TellResult()
    {
        _lastResult = Match!.GetResult(Player);
        _accounts[_accounts.First(known => known.Value == Player).Key] = Player = _lastResult.account;
        Tell(_lastResult);
    }

    internal static T Copy<T>(T record)
        where T : IWired, new()
    {
        using MemoryStream bytes = new();
        record.List(new Wire(bytes));
        T copy = new();
        copy.List(new Wire(bytes.ToArray()));
        return copy;
    }

    private static Dictionary<RequestType, Func<AbstractRequest>> FindRequests()
    {
        Dictionary<RequestType, Func<AbstractRequest>> found = [];
        foreach (Type type in typeof(AbstractRequest).Assembly.GetTypes())
        {
            if (!type.IsSubclassOf(typeof(AbstractRequest)) || type.IsAbstract || type.IsGenericType)
                continue;
            ConstructorInfo constructor = type.GetConstructors()[0];
            object?[] blank =
            [
                .. constructor
                    .GetParameters()
                    .Select(p =>
                        p.ParameterType == typeof(string) ? ""
                        : p.ParameterType.IsValueType ? Activator.CreateInstance(p.ParameterType)
                        : null
                    ),
            ];
            AbstractRequest Make() => (AbstractRequest)constructor.Invoke(blank);
            found[Make().Type] = Make;
        }
        return found;
    }

    public override void Dispose()
    {
        Match?.Dispose();
        base.Dispose();
    }
}
