using System.Diagnostics;
using System.Numerics;
using Engine;
using Game.Tests.KNet;
using KNet;

namespace Game.Tests.Session;

[Collection("App")]
public sealed class OnlineMatchTests : IDisposable
{
    private const float FrameTime = 0.015f;

    private readonly SecondGame _game = new();
    private readonly Action<float> _runHost;

    public OnlineMatchTests()
    {
        int port = Host<Func<int>>(nameof(MatchHost.Open))();
        _runHost = Host<Action<float>>(nameof(MatchHost.Frame));
        App.Start(new AppOptions { Seed = 2, Data = Directory.CreateTempSubdirectory("skirmaro").FullName });
        Account.Instance.PlayerId = "mira";
        ClientManager.Instance.StartClient("secret", "127.0.0.1", port);
    }

    private T Host<T>(string method)
        where T : Delegate => _game.Get<T>(typeof(MatchHost), method);

    private bool RunUntil(Func<bool> holds, double seconds = 20)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds; Thread.Sleep(1))
        {
            _runHost(FrameTime);
            App.Frame(FrameTime);
            if (holds())
                return true;
        }
        return false;
    }

    public void Dispose()
    {
        if (NetworkEnviroment.World.IsActive)
            NetworkEnviroment.World.Shutdown();
        if (NetworkEnviroment.IsActive)
            NetworkEnviroment.Shutdown();
        Host<Action>(nameof(MatchHost.Close))();
        // Other tests play offline.
        NetworkEnviroment.Init(NetworkType.Offline, new NetworkConfig());
        NetworkEnviroment.Shutdown();
    }

    [Fact]
    public void A_client_plays_the_hosts_match()
    {
        ClientManager session = ClientManager.Instance;
        Assert.True(RunUntil(() => session.State == ClientState.Playing), $"still {session.State}");
        var describe = Host<Func<string>>(nameof(MatchHost.Describe));
        Assert.True(
            RunUntil(() => MatchHost.Describe(BattleManager.Instance) == describe()),
            $"{describe()}\n{MatchHost.Describe(BattleManager.Instance)}"
        );

        SceneObject own = BattleManager.Instance.LocalCharacter!.Object;
        Vector3 start = own.Position;
        Assert.True(
            RunUntil(() =>
            {
                session.SendInput(new() { speed = 1, direction = 90 }, default);
                return Vector3.Distance(start, own.Position) > 2;
            }),
            $"stands at {own.Position}"
        );
        Assert.True(
            RunUntil(() =>
            {
                session.SendInput(default, default);
                return MatchHost.Describe(BattleManager.Instance) == describe();
            }),
            $"{describe()}\n{MatchHost.Describe(BattleManager.Instance)}"
        );

        Host<Action>(nameof(MatchHost.Finish))();
        Assert.True(RunUntil(() => session.State == ClientState.PlayingFinishedGame));
        Assert.Equal(TeamId.GANG, BattleManager.Instance.WinnerTeam);
    }
}
