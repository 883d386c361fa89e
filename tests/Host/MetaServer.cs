using System.Collections.Concurrent;
using System.Reflection;
using Game.Meta;

namespace Host;

/// <summary>
/// A small meta server. It keeps an account for each device by the rules of the offline account, and sends players who
/// search for a match to a new game server. Responses are delayed, as on a real network.
/// </summary>
public sealed partial class MetaServer(MatchPlan plan, int port = 0) : MetaListener(port)
{
    private const int PlayersPerMatch = 10;

    private static readonly Dictionary<RequestType, Func<AbstractRequest>> Requests = FindRequests();

    private readonly ConcurrentQueue<(MetaLink from, RequestType type, int id, byte[] body)> _asked = new();
    private readonly PriorityQueue<Action, (double time, int order)> _due = new();
    private readonly Dictionary<string, Member> _members = [];
    private readonly List<Member> _searching = [];
    private readonly List<(Task<HostProcess> start, Member[] members)> _starting = [];
    private readonly List<Battle> _battles = [];
    private Member _last = new();
    private int _order;

    /// <summary>A device's account.</summary>
    private sealed class Member
    {
        public Game.Meta.Account Account = new();

        /// <summary>The connection over which it logged in last.</summary>
        public MetaLink? Link;
        public Battle? Battle;
        public MatchReadyEvent? Ready;
        public MatchDoneEvent? Result;

        /// <summary>The id of a squad from which the player was removed and doesn't know it yet.</summary>
        public string? LostSquad;

        /// <summary>Players without a game of their own are always there.</summary>
        public bool IsOnline => Link is null or { IsOpen: true };

        public AccountInfo Describe() =>
            new()
            {
                playerId = Account.playerId,
                Name = Account.name,
                experience = Account.experience,
                rating = Account.rating,
                countryCode = Account.countryCode,
                avatarId = Account.avatar,
                online = IsOnline,
            };
    }

    private sealed class Battle(HostProcess host, Member[] members) : IDisposable
    {
        public readonly HostProcess Host = host;
        public readonly Member[] Members = members;
        public readonly double Opened = Clock.Real;
        public Task<HostProcess.Report>? Running;
        public bool IsOver;

        /// <summary>When the game server closes: its players then have seen who won.</summary>
        public double Closing = double.PositiveInfinity;

        public void Dispose()
        {
            Running?.Wait();
            Host.Dispose();
        }
    }

    /// <summary>Seconds between a request and its response.</summary>
    public float Delay { get; set; } = 0.1f;

    /// <summary>Seconds that matchmaking takes. Up to ten who search at its end play one match.</summary>
    public float SearchTime { get; set; } = 1;

    /// <summary>Whether searches end without a match.</summary>
    public bool Fails { get; set; }

    /// <summary>Called at each login to modify the account before it is sent.</summary>
    public Action<Game.Meta.Account>? Prepare { get; set; }

    /// <summary>Whether the connection breaks between this request and its response.</summary>
    public Predicate<AbstractRequest>? Breaks { get; set; }

    /// <summary>The account that logged in last.</summary>
    public Game.Meta.Account Player => _last.Account;

    /// <summary>The game server of the last match.</summary>
    public HostProcess? Match => _battles.LastOrDefault()?.Host;

    public List<GetNewsRequest.NewsPost> News { get; } = [];

    /// <summary>All requests except pings, in order.</summary>
    public List<AbstractRequest> Asked { get; } = [];

    protected override void OnAsked(MetaLink from, RequestType type, int id, byte[] body) =>
        _asked.Enqueue((from, type, id, body));

    /// <summary>Call this once a frame on the main thread, because catalogues aren't thread-safe.</summary>
    public void Step()
    {
        while (_asked.TryDequeue(out (MetaLink from, RequestType type, int id, byte[] body) asked))
            After(Delay, () => Answer(asked.from, asked.type, asked.id, asked.body));
        while (_due.TryPeek(out Action? act, out (double time, int order) at) && at.time <= Clock.Real)
        {
            _due.Dequeue();
            act();
        }
        foreach ((Task<HostProcess> start, Member[] members) in _starting.FindAll(s => s.start.IsCompleted))
        {
            _starting.Remove((start, members));
            Open(start.Result, members);
        }
        _battles.ForEach(Advance);
        foreach (Battle battle in _battles.FindAll(battle => battle.Closing <= Clock.Real))
        {
            _battles.Remove(battle);
            battle.Dispose();
        }
    }

    private void Advance(Battle battle)
    {
        double until = Clock.Real - battle.Opened;
        battle.Running ??= Run(() => battle.Host.RunTo(until));
        if (!battle.Running.IsCompleted)
            return;
        HostProcess.Report report = battle.Running.Result;
        battle.Running = null;
        if (battle.IsOver || report.Moments is not [.., { Winner: not TeamId.NONE }])
            return;
        battle.IsOver = true;
        After(Delay, () => TellResult(battle));
    }

    /// <summary>In real time, a slow game server doesn't hold up the players of other matches.</summary>
    private Task<T> Run<T>(Func<T> ask)
    {
        Task<T> running = Task.Run(ask);
        if (plan.IsStepped)
            running.Wait();
        return running;
    }

    private void After(float seconds, Action act) => _due.Enqueue(act, (Clock.Real + seconds, _order++));

    private void Answer(MetaLink from, RequestType type, int id, byte[] body)
    {
        if (Read(type, body) is not { } request)
            return;
        if (type != RequestType.Ping)
            Asked.Add(request);
        // The player may have lost this connection and logged in over another one since.
        if (request is AuthRequest login && from.IsOpen)
            LogIn(login.deviceId, from);
        Member? member = _members.Values.FirstOrDefault(member => member.Link == from);
        if (type != RequestType.Ping && (member == null || !Fill(request, member)))
            return;
        if (Breaks?.Invoke(request) == true)
            from.Cut();
        else
            from.Reply(type, id, request.GetResponse());
        if (request is AuthRequest)
            TellSquad(member!);
    }

    /// <returns>Null for a message that this server doesn't know, for example from a newer game.</returns>
    private static AbstractRequest? Read(RequestType type, byte[] body)
    {
        try
        {
            AbstractRequest request = Requests[type]();
            request.List(new Wire(body));
            return request;
        }
        catch (Exception e) when (e is KeyNotFoundException or IOException or InvalidDataException)
        {
            Logger.LogError($"Ignored a request of type {type}: {e.Message}");
            return null;
        }
    }

    /// <summary>Carries out a request of a player who has no game of his own.</summary>
    /// <returns>The player's id.</returns>
    public string Act(string device, AbstractRequest request)
    {
        Member member = Register(device);
        Fill(request, member);
        return member.Account.playerId;
    }

    private bool Fill(AbstractRequest request, Member member)
    {
        if (FillSocial(request, member))
            return true;
        switch (request.GetResponse())
        {
            case AuthRequest.Response login:
                login.account = member.Account;
                return true;
            case StartMatchmakingRequest.Response search:
                if (member.Battle is { IsOver: false })
                {
                    search.state = StartMatchmakingRequest.State.Match;
                    (search.matchInfo, search.matchSession) = (
                        member.Ready!.matchInfo,
                        member.Ready.matchSession
                    );
                    return true;
                }
                Search(member, search);
                return true;
            case StopMatchmakingRequest.Response stop:
                if (IsMatched(member))
                    stop.type = StopMatchmakingRequest.ResponseType.AlreadyMatched;
                CancelSearch(member);
                return true;
            case GetMatchReadyDataRequest.Response ready:
                ready.matchReadyEvent = member.Ready;
                return true;
            case GetLostMatchResultRequest.Response lost:
                (lost.ageOfResult, lost.matchResultData) = (member.Result == null ? 0 : 1, member.Result);
                return true;
            case GetNewsRequest.Response news:
                news.news.posts = [.. News];
                return true;
            // This server has no clans.
            case EmptyResponse:
                return true;
            default:
                return new OfflineServer(member.Account).TryAnswer(request);
        }
    }

    private Member Register(string device)
    {
        if (!_members.TryGetValue(device, out Member? member))
        {
            member = new() { Account = Copy(Game.Account.Instance.ToRecord()) };
            _members[device] = member;
            member.Account.playerId = $"player{_members.Count}";
        }
        return member;
    }

    private void LogIn(string device, MetaLink link)
    {
        Member member = Register(device);
        (member.Link, _last) = (link, member);
        Prepare?.Invoke(member.Account);
        new OfflineServer(member.Account).Renew();
    }

    private void FindMatch(Member first)
    {
        if (!_searching.Contains(first))
            return;
        Member[] members = [.. _searching.Take(PlayersPerMatch)];
        _searching.RemoveRange(0, members.Length);
        if (Fails)
            foreach (Member member in members)
                member.Link?.Tell(new MatchmakingFailedEvent());
        // Players without a game of their own only play along.
        if (Fails || members.All(member => member.Link == null))
            return;
        MatchPlan match = plan with
        {
            Roster = [.. members.Select(member => member.Account.playerId)],
            Names = [.. members.Select(member => member.Account.name)],
            Teams = AssignTeams(members),
        };
        _starting.Add((Run(() => new HostProcess(match)), members));
    }

    /// <summary>The members of a squad play in one team if it has room. Otherwise the teams fill up evenly.</summary>
    private TeamId[] AssignTeams(Member[] members)
    {
        List<Member> gang = [],
            swat = [];
        foreach (Member member in members)
        {
            List<Member> mates = GetMates(member),
                smaller = gang.Count <= swat.Count ? gang : swat,
                other = smaller == gang ? swat : gang;
            bool isWithMates = other.Count < PlayersPerMatch / 2 && other.Exists(mates.Contains);
            (isWithMates ? other : smaller).Add(member);
        }
        return [.. members.Select(member => gang.Contains(member) ? TeamId.GANG : TeamId.SWAT)];
    }

    private void Open(HostProcess host, Member[] members)
    {
        Battle battle = new(host, members);
        _battles.Add(battle);
        foreach ((int i, Member member) in members.Index())
        {
            (member.Battle, member.Result) = (battle, null);
            MatchReadyEvent ready = member.Ready = new()
            {
                matchInfo = host.Matches[i],
                matchSession = new()
                {
                    playerSessionId = MatchPlan.SessionOf(member.Account.playerId),
                    host = "127.0.0.1",
                    port = host.Port,
                },
            };
            member.Link?.Tell(new PotentialMatchCreatedEvent { matchInfo = ready.matchInfo });
            After(Delay, () => member.Link?.Tell(ready));
        }
    }

    private static void TellResult(Battle battle)
    {
        battle.Running?.Wait();
        battle.Closing = Clock.Real + GameServerConfig.Instance.finishedMatchDuration;
        foreach (Member member in battle.Members)
        {
            member.Result = battle.Host.GetResult(member.Account);
            member.Account = member.Result.account;
            member.Link?.Tell(member.Result);
        }
    }

    public static T Copy<T>(T record)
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
        _starting.ForEach(starting => starting.start.Result.Dispose());
        _battles.ForEach(battle => battle.Dispose());
        base.Dispose();
    }
}
