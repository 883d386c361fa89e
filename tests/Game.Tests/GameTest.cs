using Engine;
using KNet;

namespace Game.Tests;

/// <summary>Begins each test with a fresh game on the shipped content, a folder of its own and no memory.</summary>
[Collection("App")]
public abstract class GameTest : IDisposable
{
    protected readonly string Data = Directory.CreateTempSubdirectory("skirmaro").FullName;
    protected readonly List<LogEntry> Logged = [];

    /// <summary>What the game runs on from the next <see cref="Restart"/>; none for a desktop.</summary>
    protected IAndroidRuntime? Phone { get; set; }

    /// <summary>The window from the next <see cref="Restart"/>; none unless a test needs keys or screens.</summary>
    protected IDesktop? Window { get; set; }

    private readonly bool _isNetworkStepped;

    protected GameTest(bool isNetworkStepped = false)
    {
        _isNetworkStepped = isNetworkStepped;
        LeaveWorld();
        Restart();
        Log.Written += Logged.Add;
    }

    /// <summary>As if the program were started again on the same machine.</summary>
    protected void Restart(params string[] arguments)
    {
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Data = Data,
                Arguments = arguments,
                IsNetworkStepped = _isNetworkStepped,
                Android = Phone,
                Desktop = Window,
            }
        );
        LaunchParams.Forget();
        LocalSettings.Forget();
        Account.Forget();
        Ostrel.OstrelPlatform.Forget();
        Friends.Instance = new();
        Logger.EnableLogging = true;
    }

    protected static void Run(float seconds)
    {
        for (var left = seconds; left > 0; left -= 0.03f)
            App.Frame(0.03f);
    }

    public virtual void Dispose()
    {
        Log.Written -= Logged.Add;
        LeaveWorld();
        Directory.Delete(Data, true);
    }

    private static void LeaveWorld()
    {
        if (NetworkEnviroment.World.IsActive)
            NetworkEnviroment.World.Shutdown();
        if (NetworkEnviroment.IsActive)
            NetworkEnviroment.Shutdown();
        if (NetworkEnviroment.IsOffline)
            return;
        // The role outlives its match, and most tests take it for granted.
        NetworkEnviroment.Init(NetworkType.Offline, new NetworkConfig());
        NetworkEnviroment.Shutdown();
    }
}
