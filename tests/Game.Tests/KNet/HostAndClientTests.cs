using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests.KNet;

public sealed class HostAndClientTests : GameTest
{
    private readonly SecondGame _game = new();
    private readonly Action<float> _runHost;
    private readonly Level _level;
    private readonly List<bool> _heard = [];
    private string _greeting = "";
    private bool _isPlaying;

    public HostAndClientTests()
        : base(isNetworkStepped: true)
    {
        int port = Host<Func<string, int>>(nameof(TestHost.Open))(Data);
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
                LatencyInfoMessage probe = AbstractMessage.GetMessage<LatencyInfoMessage>(
                    MessageType.LatencyInfo
                );
                probe.clientTime = NetworkEnviroment.TimeManager.CurrentTime;
                client.SendMessage(probe, UDPSendType.Unreliable);
                NetworkEnviroment.World.Update();
            }
            client.Update();
        }
    }

    protected override void RunFrame(float seconds)
    {
        _runHost(seconds);
        base.RunFrame(seconds);
    }

    public override void Dispose()
    {
        Host<Action>(nameof(TestHost.Close))();
        base.Dispose();
    }

    [Fact]
    public void A_client_shows_what_the_host_has()
    {
        NetworkEnviroment.Client.ConnectToServer("mira", "secret", null, "127.0.0.1", Port);
        RunUntil(() => Host<Func<string>>(nameof(TestHost.Players))() == "mira");
        Assert.Equal("Hello", _greeting);

        SceneObject crate = NetworkEnviroment.World.GetObject(2)!.Object;
        RunUntil(() => Vector3.Distance(crate.Position, new(5, 0, 5)) < 0.01f);

        Action<float> move = Host<Action<float>>(nameof(TestHost.Move));
        float x = 0;
        RunUntil(() =>
        {
            move(x += 0.1f);
            return x > 20;
        });
        RunUntil(() => MathF.Abs(_level.Cart.Object.Position.X - x) < 0.01f);
        RunUntil(() => _level.Scores.GetValue(0) == 20);
        // The client renders two to four send intervals behind the host.
        Assert.InRange(
            Host<Func<int>>(nameof(TestHost.Time))() - NetworkEnviroment.TimeManager.CurrentTime,
            45,
            250
        );

        Host<Action<bool>>(nameof(TestHost.Ring))(true);
        RunUntil(() => _heard.Count > 0);
        Assert.Equal([true], _heard);

        PlayerInputMessage input = AbstractMessage.GetMessage<PlayerInputMessage>(
            GameMessageType.PlayerInput
        );
        input.input = new() { speed = 0.5f };
        NetworkEnviroment.Client.SendMessage(input, UDPSendType.Reliable);
        RunUntil(() => _level.Scores.GetValue(1) == 49);
    }

    [Fact]
    public void A_wrong_session_gets_nothing()
    {
        bool isRefused = false;
        NetworkEnviroment.Client.onDisconnect += () => isRefused = true;
        NetworkEnviroment.Client.ConnectToServer("mira", "guessed", null, "127.0.0.1", Port);
        RunUntil(() => isRefused);
        Assert.Equal("", _greeting);
    }

    [Fact]
    public void A_player_with_a_slow_connection_gets_in()
    {
        NetworkEnviroment.Client.ConnectToServer("mira", "secret", null, "127.0.0.1", Port);
        for (int i = 0; i < 30; i++)
        {
            _runHost(0.1f);
            Thread.Sleep(2);
        }
        RunUntil(() => _isPlaying);
    }

    /// <summary>Three times as many as a match has players. They open again as soon as the host has closed them.</summary>
    [Fact]
    public void Silent_connections_do_not_keep_players_out()
    {
        List<Transport> silent =
        [
            .. Enumerable
                .Range(0, 30)
                .Select(_ => Transport.Open(0, 1, out TransportError _, VersionsConfig.gameVersion)),
        ];
        silent.ForEach(Open);
        byte[] buffer = new byte[Transport.MaxSize];
        int closed = 0;
        RunUntil(
            () =>
            {
                OpenAgain();
                return closed == silent.Count;
            },
            seconds: 7
        );
        NetworkEnviroment.Client.ConnectToServer("mira", "secret", null, "127.0.0.1", Port);
        RunUntil(() =>
        {
            OpenAgain();
            return _isPlaying;
        });
        silent.ForEach(transport => transport.Close());

        void Open(Transport transport) => transport.Connect("127.0.0.1", Port, out _);
        void OpenAgain()
        {
            foreach (Transport transport in silent)
                while (transport.Next(buffer, out TransportEvent e))
                    if (e.Kind == TransportEventKind.Disconnected)
                    {
                        closed++;
                        Open(transport);
                    }
        }
    }
}
