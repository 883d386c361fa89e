using System.Diagnostics;
using Engine;
using Game.Meta;
using Game.Tests.KNet;
using Game.Tests.Session;
using KNet;
using Utils;

namespace Game.Tests.Meta;

/// <summary>Login, search, match and result, with both servers on this machine.</summary>
public class MatchmakingTests : GameTest
{
    private readonly SecondGame _game = new();
    private readonly MetaHost _meta = new();
    private readonly Action<float> _runHost;

    public MatchmakingTests() => _runHost = Host<Action<float>>(nameof(MatchHost.Frame));

    private T Host<T>(string method)
        where T : Delegate => _game.Get<T>(typeof(MatchHost), method);

    private void RunUntil(Func<bool> done, string what)
    {
        for (var watch = Stopwatch.StartNew(); !done(); Thread.Sleep(1))
        {
            Assert.True(
                watch.Elapsed.TotalSeconds < 30,
                $"{what}: {ClientManager.Instance.State}\n{string.Join('\n', Logged.TakeLast(12).Select(l => l.Text))}"
            );
            _runHost(0.02f);
            App.Frame(0.02f);
        }
    }

    [Fact]
    public void From_the_lobby_into_a_match_and_back()
    {
        int port = Host<Func<int>>(nameof(MatchHost.Open))();
        LaunchParams.Init(offline: false, server: false);
        Game.Meta.Account record = Game.Account.Instance.ToRecord();
        record.playerId = "mira";
        MatchInfo match = new()
        {
            levelId = LevelsConfig.Instance.levels[0].id.value,
            matchId = "m1",
            players =
            [
                new()
                {
                    isLocal = true,
                    playerId = "mira",
                    name = "Mira",
                    presets =
                    [
                        new()
                        {
                            Hero = new()
                            {
                                Id = 53,
                                Level = 1,
                                SkinId = 53,
                            },
                        },
                    ],
                },
            ],
        };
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
                _ => null,
            };
            response?.List(answer);
            isSearched |= type == RequestType.StartMatchmaking;
            return response != null;
        };
        ServerConnection connection = new SceneObject("Meta").Add<ServerConnection>();
        ClientManager session = ClientManager.Instance;
        connection.Connect(0, _meta.Address);
        RunUntil(() => connection.IsAuthed, "login");

        Listener heard = new();
        AnalyticsManager.Instance.RegisterExternalAnalytic(heard);
        session.EnterOnlineMatch("");
        RunUntil(() => isSearched && !connection.IsBusy, "search");
        Assert.Equal(ClientState.SearchingMatch, session.State);
        Tell(new PotentialMatchCreatedEvent { matchInfo = match });
        RunUntil(() => session.State == ClientState.WaitingMatchSession, "preparation");
        Tell(
            new MatchReadyEvent
            {
                matchInfo = match,
                matchSession = new()
                {
                    playerSessionId = "secret",
                    host = "127.0.0.1",
                    port = port,
                },
            }
        );
        RunUntil(() => session.State == ClientState.Playing, "start");
        Assert.True(session.IsPlayingOnlineMatch());

        Host<Action>(nameof(MatchHost.Finish))();
        RunUntil(() => session.State == ClientState.WaitingGameResult, "end");
        record.softCurrency += 60;
        record.version++;
        Tell(
            new MatchDoneEvent
            {
                non_preminum_reward_account = record,
                players = [new() { playerId = "mira" }],
            }
        );
        RunUntil(() => session.State == ClientState.WatchingGameResult, "result");
        Assert.Equal((560, 1), (Game.Account.Instance.SoftCurrency, Game.Account.Instance.WinStreak));
        session.StopWatchingGameResult();
        Assert.Equal(ClientState.Idle, session.State);
        Assert.Equal(
            "menuPlay FirstTimeOnlinePlayButtonClick MatchOnlineStarted BattleConnect FirstTimeRoundStart "
                + "RoundOnlineStarted1 RoundOnlineFinished1 FirstTimeRoundFinish RoundOnlineWin1 "
                + "MatchOnlineFinished MatchStats",
            string.Join(' ', heard.Events)
        );
    }

    private sealed class Listener : IAnalyticsTransport
    {
        public readonly List<string> Events = [];

        public void TrackEvent(string eventName, Dictionary<string, object?> eventData) =>
            Events.Add(eventName);
    }

    private void Tell(AbstractEvent told)
    {
        using MemoryStream frame = new();
        Wire w = new(frame);
        int type = (int)told.Type;
        w.U8(ref type);
        told.List(w);
        _meta.Send(frame.ToArray());
    }

    public override void Dispose()
    {
        if (NetworkEnviroment.World.IsActive)
            NetworkEnviroment.World.Shutdown();
        if (NetworkEnviroment.IsActive)
            NetworkEnviroment.Shutdown();
        Host<Action>(nameof(MatchHost.Close))();
        NetworkEnviroment.Init(NetworkType.Offline, new NetworkConfig());
        NetworkEnviroment.Shutdown();
        _meta.Dispose();
        LaunchParams.Forget();
        base.Dispose();
    }
}
