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
    private readonly int _port;
    private BadNetwork? _road;
    private bool _isRealTime;

    public OnlineMatchTests()
    {
        _port = Host<Func<int>>(nameof(MatchHost.Open))();
        _runHost = Host<Action<float>>(nameof(MatchHost.Frame));
        App.Start(new AppOptions { Seed = 2, Data = Directory.CreateTempSubdirectory("skirmaro").FullName });
        Account.Instance.PlayerId = "mira";
    }

    private T Host<T>(string method)
        where T : Delegate => _game.Get<T>(typeof(MatchHost), method);

    private bool RunUntil(Func<bool> holds, double seconds = 20)
    {
        int frames = 0;
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds; Thread.Sleep(1))
        {
            if (_isRealTime && watch.Elapsed.TotalSeconds < frames * FrameTime)
                continue;
            frames++;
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
        _road?.Dispose();
        // Other tests play offline.
        NetworkEnviroment.Init(NetworkType.Offline, new NetworkConfig());
        NetworkEnviroment.Shutdown();
    }

    /// <summary>The client sees people where they were a moment ago.</summary>
    private void AssertAgreement()
    {
        const float Behind = 3;
        var describe = Host<Func<float[]>>(nameof(MatchHost.Describe));
        float[] theirs = [];
        float[] ours = [];
        bool agree = RunUntil(() =>
        {
            theirs = describe();
            ours = MatchHost.Describe(BattleManager.Instance);
            return theirs.Length == ours.Length
                && !theirs
                    .Where((t, i) => Math.Abs(t - ours[i]) > (i > 1 && (i - 2) % 5 > 2 ? Behind : 0))
                    .Any();
        });
        Assert.True(agree, $"{string.Join(' ', theirs)}\n{string.Join(' ', ours)}");
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0.05, 100, 30)]
    public void A_client_plays_the_hosts_match(double loss, int delay, int jitter)
    {
        _isRealTime = delay > 0;
        if (_isRealTime)
            _road = new(_port, loss, delay, jitter);
        ClientManager session = ClientManager.Instance;
        session.StartClient("secret", "127.0.0.1", _road?.Port ?? _port);
        Assert.True(RunUntil(() => session.State == ClientState.Playing), $"still {session.State}");
        AssertAgreement();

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
        session.SendInput(default, default);
        AssertAgreement();

        Host<Action>(nameof(MatchHost.Finish))();
        Assert.True(RunUntil(() => session.State == ClientState.PlayingFinishedGame));
        Assert.Equal(TeamId.GANG, BattleManager.Instance.WinnerTeam);
    }

    [Fact]
    public void Who_drops_out_comes_back()
    {
        _isRealTime = true;
        _road = new(_port, 0, 0, 0);
        ClientManager session = ClientManager.Instance;
        session.StartClient("secret", "127.0.0.1", _road.Port);
        Assert.True(RunUntil(() => session.State == ClientState.Playing), $"still {session.State}");

        _road.IsCut = true;
        Assert.True(RunUntil(() => session.State == ClientState.ConnectingToGameServer), "noticed nothing");
        _road.IsCut = false;
        Assert.True(RunUntil(() => session.State == ClientState.Playing), $"still {session.State}");
        AssertAgreement();
    }

    [Fact]
    public void What_befalls_somebody_shows_on_clients()
    {
        ClientManager session = ClientManager.Instance;
        session.StartClient("secret", "127.0.0.1", _port);
        Assert.True(RunUntil(() => session.State == ClientState.Playing), $"still {session.State}");
        global::Game.Character own = BattleManager.Instance.LocalCharacter!;
        BuffData sprint = AbilitiesConfig.Instance.buffs.First(b => b.EffectType.value != 0 && b.type == 0);
        Host<Action<int>>(nameof(MatchHost.Buff))(sprint.id.value);
        string effect = FXConfig.Instance.GetItem(sprint.EffectType)!.name;
        Assert.True(RunUntil(() => own.buffLogic.GetBuff(sprint.id) != null), "no buff");
        Assert.True(RunUntil(() => own.Object.Find(effect) is { IsActive: true }), "no effect");

        // Whoever has just come is protected.
        Assert.True(
            RunUntil(() =>
            {
                Host<Action>(nameof(MatchHost.Kill))();
                return own.IsDead;
            }),
            "lives on"
        );
        SceneObject body = own.visual.Ragdoll!.Object;
        Assert.True(RunUntil(() => body.IsActive && own.visual.Ragdoll.spine2.Position.Y < 0.5f), "stands");
        Assert.True(Vector3.Distance(own.Object.Position, own.visual.Ragdoll.hips.Position) < 4);
    }
}
