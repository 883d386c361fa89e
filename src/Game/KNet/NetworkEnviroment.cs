using Game;

namespace KNet;

/// <summary>
/// The state of the battle network: the role of this process, its connections, the replicated world, the clock and
/// statistics. The match session initializes it for each match and shuts it down afterwards.
/// </summary>
public static class NetworkEnviroment
{
    /// <summary>Set by <see cref="Init"/> with each match; a dedicated server has its role from the start.</summary>
    public static NetworkType Type { get; set; }

    // Development limits on bots and heroes, set at launch.
    public static bool RestrictBots;
    public static int RestrictMinRating,
        RestrictMaxRating;
    public static bool OverrideCharacters;
    public static List<CharacterSpawnData.Hero> OverrideCharactersList = [];
    public static int CharacterOverrideIndex;

    public static NetworkConfig Settings { get; private set; } = new();
    public static ServerEntity Server { get; } = new();
    public static ClientEntity Client { get; } = new();
    public static WorldState World { get; } = new();
    public static TimeManager TimeManager { get; } = new();
    public static NetworkInfo Info { get; } = new();

    public static bool IsActive { get; private set; }

    public static bool IsOffline => Type == NetworkType.Offline;
    public static bool IsClient => Type == NetworkType.Client;
    public static bool IsServer => Type == NetworkType.Server;

    /// <summary>Whether this process applies the rules of the battle.</summary>
    public static bool IsServerOrOffline => Type != NetworkType.Client;

    /// <summary>Whether this process displays the battle.</summary>
    public static bool IsClientOrOffline => Type != NetworkType.Server;

    /// <summary>Whether the object only shows received or recorded states.</summary>
    public static bool IsClientBehaviour(NetworkIdentity? identity) =>
        IsClient || identity is { recordStatus: RecordStatus.Play };

    /// <summary>Whether the object's states are sent or recorded.</summary>
    public static bool IsServerBehaviour(NetworkIdentity? identity) =>
        IsServer || identity is { recordStatus: RecordStatus.Record };

    static NetworkEnviroment() =>
        App.Resetting += () =>
        {
            if (World.IsActive)
                World.Shutdown();
            if (IsActive)
                Shutdown();
            Type = NetworkType.Offline;
            Settings = new();
            RestrictBots = OverrideCharacters = false;
            RestrictMinRating = RestrictMaxRating = CharacterOverrideIndex = 0;
            OverrideCharactersList = [];
        };

    public static void Init(NetworkType type, NetworkConfig settings)
    {
        if (IsActive)
        {
            Logger.LogError("Call Shutdown() before Init()");
            return;
        }
        IsActive = true;
        Type = type;
        Settings = settings;
        if (IsClient)
            Client.Init();
        if (IsServer)
            Server.Init();
        TimeManager.Init(0);
        Info.Init();
    }

    public static void Shutdown()
    {
        if (!IsActive)
        {
            Logger.LogError("Call Init() before Shutdown()");
            return;
        }
        AbstractMessage.DropPools();
        if (IsClient)
            Client.Shutdown();
        if (IsServer)
            Server.Shutdown();
        IsActive = false;
    }

    public static byte GetSendChannelId(UDPSendType sendType) => (byte)sendType;
}
