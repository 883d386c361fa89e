using Engine;
using KNet;

namespace Game.Tests.KNet;

/// <summary>A minimal game server that runs in a <see cref="SecondGame"/>.</summary>
public static class TestHost
{
    private static Level _level = null!;
    private static readonly List<string> Joined = [];

    public static int Open(string data)
    {
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Data = data,
                IsNetworkStepped = true,
                // The client uses the data folder.
                IsTrial = true,
            }
        );
        _level = Level.Start(NetworkType.Server);
        NetworkEnviroment.World.Init(false);
        SceneObject crate = _level.Crate.Clone();
        crate.Position = new(5, 0, 5);
        NetworkEnviroment.World.SpawnObject(crate, _level.Crate, "mira");
        NetworkEnviroment.World.Prepare();
        ServerEntity server = NetworkEnviroment.Server;
        server.IsExpected = (player, session) => player == "mira" && session == "secret";
        server.ShouldSynchronizeWorld = true;
        server.onAuth += data => server.SynchronizeWorldState(data.playerId, new Greeting { Text = "Hello" });
        server.onWorldSynchronized += Joined.Add;
        server.onMessageReceived = data =>
        {
            if (!data.TryRead(out PlayerInputMessage? input))
                return false;
            _level.Scores.SetValue(1, (int)(input.input.speed * 100));
            input.Release();
            return true;
        };
        server.InitHost(0, NetworkEnviroment.Settings.MaxServerConnectionsCount);
        new SceneObject("driver").Add<Driver>();
        return server.Port;
    }

    public static void Frame(float seconds) => App.Frame(seconds);

    public static string Players() => string.Join(',', Joined);

    public static void Move(float x)
    {
        _level.Cart.Object.Position = new(x, 0, 0);
        _level.Scores.SetValue(0, (int)x);
    }

    public static void Ring(bool value)
    {
        _level.Bell.value = value;
        _level.Bell.Trigger();
    }

    public static int Time() => NetworkEnviroment.TimeManager.CurrentTime;

    public static void Close()
    {
        NetworkEnviroment.World.Shutdown();
        NetworkEnviroment.Shutdown();
    }

    private sealed class Driver : Component
    {
        protected override void OnStep()
        {
            NetworkEnviroment.TimeManager.FixedUpdate();
            NetworkEnviroment.World.FixedUpdate();
            NetworkEnviroment.Server.FixedUpdate();
        }

        protected override void OnFrame()
        {
            NetworkEnviroment.TimeManager.Update();
            NetworkEnviroment.Server.ReceiveData();
        }
    }
}

internal sealed class Greeting : ISerializable
{
    public string Text = "";

    public bool Serialize(BinaryStream stream) => stream.WriteString(Text, 60);

    public void Deserialize(BinaryStream stream) => Text = stream.ReadString(60);
}

/// <summary>The same replicated objects on both sides.</summary>
internal sealed class Level
{
    public required SceneObject Crate;
    public required SyncTransformComponent Cart;
    public required SyncIntVarComponent Scores;
    public required TriggerBoolComponent Bell;

    public static Level Start(NetworkType role)
    {
        SceneObject crate = new("crate", new SceneObject("templates") { IsActive = false });
        crate.Add<NetworkIdentity>();
        crate.Add<SyncTransformComponent>();
        NetworkConfig settings = new();
        typeof(NetworkConfig)
            .GetField(
                "_spawnableTemplates",
                System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic
            )!
            .SetValue(settings, new[] { crate });
        NetworkEnviroment.Init(role, settings);

        SceneObject cart = new("cart");
        cart.Add<NetworkIdentity>();
        SceneObject board = new("board");
        board.Add<NetworkIdentity>();
        SyncIntVarComponent scores = board.Add<SyncIntVarComponent>();
        scores.Vars.Add(new() { maxValue = 200 });
        scores.Vars.Add(new() { maxValue = 200 });
        return new()
        {
            Crate = crate,
            Cart = cart.Add<SyncTransformComponent>(),
            Scores = scores,
            Bell = board.Add<TriggerBoolComponent>(),
        };
    }
}
