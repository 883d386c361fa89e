using Engine;
using Game.Meta;
using Host;
using Utils;

namespace Game.Tests.Meta;

/// <summary>Login, matchmaking, match and result, with a meta server and a game server on this machine.</summary>
public class MatchmakingTests : GameTest
{
    private readonly HostProcess _host = new(new() { Roster = ["mira"] });
    private readonly MetaHost _meta = new();

    public MatchmakingTests()
        : base(isNetworkStepped: true) { }

    protected override bool IsRealTime => true;

    protected override void RunFrame(float seconds)
    {
        _host.RunTo(Clock.Real);
        base.RunFrame(seconds);
    }

    [Fact]
    public void From_the_lobby_into_a_match_and_back()
    {
        LaunchParams.Init(offline: false, server: false);
        Game.Meta.Account record = Game.Account.Instance.ToRecord();
        record.playerId = "mira";
        MatchInfo match = _host.Matches[0];
        bool isSearched = false;
        _meta.Answer = (type, question, answer) =>
        {
            AbstractResponse? response = type switch
            {
                RequestType.Auth => new AuthRequest.Response { account = record },
                RequestType.Ping => new PingRequest.Response(),
                RequestType.StartMatchmaking => new StartMatchmakingRequest.Response
                {
                    state = StartMatchmakingRequest.State.Queue,
                    estimatedWaitTime = 9,
                },
                RequestType.GetMatchReadyData => new GetMatchReadyDataRequest.Response(),
                _ => null,
            };
            response?.List(answer);
            isSearched |= type == RequestType.StartMatchmaking;
            return response != null;
        };
        ServerConnection connection = new SceneObject("Meta").Add<ServerConnection>();
        ClientManager session = ClientManager.Instance;
        connection.Connect(0, _meta.Address);
        RunUntil(() => connection.IsAuthed, frameTime: 0);

        Listener heard = new();
        AnalyticsManager.Instance.RegisterExternalAnalytic(heard);
        session.EnterOnlineMatch("");
        RunUntil(() => isSearched && !connection.IsBusy, frameTime: 0);
        Assert.Equal(ClientState.SearchingMatch, session.State);
        _meta.Tell(new PotentialMatchCreatedEvent { matchInfo = match });
        RunUntil(() => session.State == ClientState.PreparingMatch, frameTime: 0);
        RunUntil(() => session.State == ClientState.WaitingMatchSession, frameTime: 0.02f);
        _meta.Tell(
            new MatchReadyEvent
            {
                matchInfo = match,
                matchSession = new()
                {
                    playerSessionId = MatchPlan.SessionOf("mira"),
                    host = "127.0.0.1",
                    port = _host.Port,
                },
            }
        );
        RunUntil(() => session.State == ClientState.ConnectingToGameServer, frameTime: 0);
        RunUntil(() => session.State == ClientState.Playing, frameTime: 0.02f);
        Assert.True(session.IsPlayingOnlineMatch());

        _host.Finish(TeamId.GANG);
        RunUntil(() => session.State == ClientState.PlayingFinishedGame, frameTime: 0.02f);
        record.softCurrency += 60;
        record.version++;
        _meta.Tell(
            new MatchDoneEvent
            {
                non_preminum_reward_account = record,
                players = [new() { playerId = "mira" }],
            }
        );
        RunUntil(() => session.FinishedMatchesCount == 1, frameTime: 0);
        RunUntil(() => session.State == ClientState.WatchingGameResult, frameTime: 0.1f);
        Assert.Equal((560, 1), (Game.Account.Instance.SoftCurrency, Game.Account.Instance.WinStreak));
        session.StopWatchingGameResult();
        Assert.Equal(ClientState.Idle, session.State);
        Assert.Equal(
            "menuPlay FirstTimeOnlinePlayButtonClick MatchOnlineStarted BattleConnect FirstTimeRoundStart "
                + "RoundOnlineStarted1 RoundOnlineFinished1 FirstTimeRoundFinish RoundOnlineWin1 "
                + "MatchOnlineFinished MatchStats",
            // The game's clock runs faster than real time, so its pings time out.
            string.Join(' ', heard.Events.Where(name => name != "MetaWebsocketError"))
        );
    }

    private sealed class Listener : IAnalyticsTransport
    {
        public readonly List<string> Events = [];

        public void TrackEvent(string eventName, Dictionary<string, object?> eventData) =>
            Events.Add(eventName);
    }

    public override void Dispose()
    {
        _host.Dispose();
        _meta.Dispose();
        base.Dispose();
    }
}
