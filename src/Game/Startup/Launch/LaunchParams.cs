namespace Game;

/// <summary>The role of this process, set once by the launch scene.</summary>
public sealed class LaunchParams
{
    private static LaunchParams? _instance;

    private readonly bool offline;
    private readonly bool server;

    static LaunchParams() => App.Resetting += () => _instance = null;

    private LaunchParams(bool offline, bool server)
    {
        this.offline = offline;
        this.server = server;
    }

    /// <summary>The game runs without the meta server. Also true before the launch scene has run.</summary>
    public static bool Offline => _instance?.offline != false;

    /// <summary>This process is a dedicated game server.</summary>
    public static bool Server => _instance?.server == true;
    public static bool IsInited => _instance != null;
    public static bool TestFlight => false;
    public static bool Editor => false;

    public static void Init(bool offline, bool server)
    {
        if (_instance != null)
            Logger.LogWarning("LaunchParams can't be inited twice");
        else
            _instance = new(offline, server);
    }
}
