using System.Diagnostics;
using System.Numerics;
using Engine;
using KNet;
using Utils;

namespace Game.Tests.KNet;

[Collection("App")]
public sealed class HostAndClientTests : IDisposable
{
    private const float FrameTime = 0.015f;

    private readonly SecondGame _game = new();
    private readonly Action<float> _runHost;
    private readonly Level _level;
    private readonly List<bool> _heard = [];
    private string _greeting = "";
    private bool _isPlaying;

    public HostAndClientTests()
    {
        int port = Host<Func<int>>(nameof(TestHost.Open))();
        _runHost = Host<Action<float>>(nameof(TestHost.Frame));
        _level = Level.Start(NetworkType.Client);
        _level.Bell.OnTrigger += msg => _heard.Add(((TriggerBoolComponent.TriggerBoolMessage)msg).value);
        ClientEntity client = NetworkEnviroment.Client;
        client.InitHost(0, 1);
        client.onWorldSyncRequest += data =>
        {
            if (_isPlaying)
                return;
            Greeting greeting = new();
            greeting.Deserialize(data);
            _greeting = greeting.Text;
            client.AcceptWorldSync();
            NetworkEnviroment.World.onPreparation += () =>
            {
                _isPlaying = true;
                client.SendMessage(
                    AbstractMessage.GetMessage<SyncWorldStateSuccessMessage>(
                        MessageType.SyncWorldStateSuccess
                    ),
                    UDPSendType.Reliable
                );
            };
        };
        new SceneObject("driver").Add<Driver>().Test = this;
        Port = port;
    }

    private int Port { get; }

    private T Host<T>(string method)
        where T : Delegate => _game.Get<T>(typeof(TestHost), method);

    private sealed class Driver : Component
    {
        public HostAndClientTests Test = null!;

        protected override void OnStep() => NetworkEnviroment.TimeManager.FixedUpdate();

        protected override void OnFrame()
        {
            NetworkEnviroment.TimeManager.Update();
            ClientEntity client = NetworkEnviroment.Client;
            client.ReceiveData();
            if (Test._isPlaying)
            {
                var probe = AbstractMessage.GetMessage<LatencyInfoMessage>(MessageType.LatencyInfo);
                probe.clientTime = NetworkEnviroment.TimeManager.CurrentTime;
                client.SendMessage(probe, UDPSendType.Unreliable);
                NetworkEnviroment.World.Update();
            }
            client.Update();
        }
    }

    /// <summary>Runs both games until something holds.</summary>
    private bool RunUntil(Func<bool> holds, double seconds = 10)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds; Thread.Sleep(2))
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
        NetworkEnviroment.Shutdown();
        Host<Action>(nameof(TestHost.Close))();
        // Other tests play offline.
        NetworkEnviroment.Init(NetworkType.Offline, new NetworkConfig());
        NetworkEnviroment.Shutdown();
    }

    [Fact]
    public void A_client_shows_what_the_host_has()
    {
        NetworkEnviroment.Client.ConnectToServer("mira", "secret", null, "127.0.0.1", Port);
        Assert.True(RunUntil(() => Host<Func<string>>(nameof(TestHost.Players))() == "mira"));
        Assert.Equal("Hello", _greeting);

        SceneObject crate = NetworkEnviroment.World.GetObject(2)!.Object;
        Assert.True(
            RunUntil(() => Vector3.Distance(crate.Position, new(5, 0, 5)) < 0.01f),
            "the spawned crate"
        );

        var move = Host<Action<float>>(nameof(TestHost.Move));
        float x = 0;
        Assert.True(
            RunUntil(() =>
            {
                move(x += 0.1f);
                return x > 20;
            })
        );
        Assert.True(RunUntil(() => MathF.Abs(_level.Cart.Object.Position.X - x) < 0.01f), "the cart");
        Assert.True(RunUntil(() => _level.Scores.GetValue(0) == 20), "the score");
        // Shown two to four send intervals behind the host.
        Assert.InRange(
            Host<Func<int>>(nameof(TestHost.Time))() - NetworkEnviroment.TimeManager.CurrentTime,
            45,
            250
        );

        Host<Action<bool>>(nameof(TestHost.Ring))(true);
        Assert.True(RunUntil(() => _heard.Count > 0), "the bell");
        Assert.Equal([true], _heard);

        var input = AbstractMessage.GetMessage<PlayerInputMessage>(GameMessageType.PlayerInput);
        input.input = new() { speed = 0.5f };
        NetworkEnviroment.Client.SendMessage(input, UDPSendType.Reliable);
        Assert.True(RunUntil(() => _level.Scores.GetValue(1) == 49), "the input");
    }

    [Fact]
    public void Mutated_packets_harm_nobody()
    {
        NetworkEnviroment.Client.ConnectToServer("mira", "secret", null, "127.0.0.1", Port);
        Assert.True(RunUntil(() => Host<Func<string>>(nameof(TestHost.Players))() == "mira"));
        Assert.Equal("mira", Host<Func<int, string>>(nameof(TestHost.Mutate))(20000));

        Logger.EnableLogging = false;
        _ = AnalyticsManager.Instance;
        int roots = Scenes.Roots.Count;
        new PacketMutator().Feed(NetworkEnviroment.Client, 1, 20000);
        Logger.EnableLogging = true;
        Assert.Equal(roots, Scenes.Roots.Count);
        NetworkEnviroment.World.Update();
    }

    [Fact]
    public void A_wrong_session_gets_nothing()
    {
        bool isRefused = false;
        NetworkEnviroment.Client.onDisconnect += () => isRefused = true;
        NetworkEnviroment.Client.ConnectToServer("mira", "guessed", null, "127.0.0.1", Port);
        Assert.True(RunUntil(() => isRefused));
        Assert.Equal("", _greeting);
    }
}
