namespace KNet;

/// <summary>
/// Sizes, intervals and ranges of the battle protocol. Server and clients need the same values, because most fields are
/// sent with only as many bits as their range needs.
/// </summary>
public sealed class NetworkConfig : ConfigSingleton<NetworkConfig>
{
    /// <summary>The maximum size of a datagram in bytes.</summary>
    public const int MAX_PACKET_SIZE = 1420;

    /// <summary>
    /// If not 0, the duration of a battle tick in milliseconds. The battle resets it when its scene is unloaded.
    /// </summary>
    public int OverrideMsInFixedUpdate;

    [Authored]
    private int _msInFixedUpdate = 15;

    [Authored]
    private int _syncUpdateInterval = 30;

    [Authored]
    private int _clientSendInterval = 30;

    [Authored]
    private int _serverSendInterval = 30;

    [Authored]
    private int _maxGameTime = 600000;

    [Authored]
    private int _maxServerConnectionsCount = 64;

    /// <summary>The maximum size of a sent packet in bytes.</summary>
    [Authored]
    public int packetSize = 1350;

    [Authored]
    private int _maxMsgTypesCount = 128;

    [Authored]
    private int _syncConfirmationWaitTime = 50;

    [Authored]
    private int _maxObjectId = 2048;

    [Authored]
    private int _maxSpawnablesCount = 1024;

    /// <summary>The objects that the server can create on clients. The index is the template id.</summary>
    [Authored]
    private SceneObject[] _spawnableTemplates = [];

    [Authored]
    private WorldBoundary _minWorldBoundary = new(-300, -300, -300);

    [Authored]
    private WorldBoundary _maxWorldBoundary = new(300, 300, 300);

    [Authored]
    public bool useNewClientInterpolationDelayAlgorithm;

    [Authored]
    public InterpolationDelaySettings interpolationDelaySettings = new();

    /// <summary>The connection counts as bad if the latency varies by more than this, in milliseconds.</summary>
    [Authored]
    public int maxComfortableLatencyDeviation = 100;

    [Authored]
    public int maxComfortableLatencyMedian = 300;

    /// <summary>For developers: delays incoming packets.</summary>
    [Authored]
    private bool _emulateDelay;

    [Authored]
    private int[] _emulatedDelays = [0, 250];

    public int MsInFixedUpdate => OverrideMsInFixedUpdate != 0 ? OverrideMsInFixedUpdate : _msInFixedUpdate;
    public int DefaultMsInFixedUpdate => _msInFixedUpdate;
    public int SyncUpdateIniterval => _syncUpdateInterval;
    public int ClientSendInterval => _clientSendInterval;
    public int ServerSendInterval => _serverSendInterval;
    public int MaxGameTime => _maxGameTime;
    public int MaxServerConnectionsCount => _maxServerConnectionsCount;
    public int MaxMsgTypesCount => _maxMsgTypesCount;
    public int SyncConfirmationWaitTime => _syncConfirmationWaitTime;
    public int MaxObjectId => _maxObjectId;
    public int MaxSpawnablesCount => _maxSpawnablesCount;
    public int MaxTemplateId => _spawnableTemplates.Length;
    public WorldBoundary MinWorldBoundary => _minWorldBoundary;
    public WorldBoundary MaxWorldBoundary => _maxWorldBoundary;
    public bool EmulateDelay => _emulateDelay;
    public int[] EmulatedDelays => _emulatedDelays;

    public int MaxGameTimeBitsNumber => BitsNumber(_maxGameTime / _msInFixedUpdate);
    public int MaxMsgTypesCountBitsNumber => BitsNumber(_maxMsgTypesCount);
    public int MaxStreamSizeBitsNumber => BitsNumber(packetSize * 8);
    public int MaxObjectIdBitsNumber => BitsNumber(_maxObjectId);
    public int MaxSpawnablesCountBitsNumber => BitsNumber(_maxSpawnablesCount);
    public int MaxTemplateIdBitsNumber => BitsNumber(MaxTemplateId);

    public static int BitsNumber(int value)
    {
        if (value == 0)
            Logger.LogWarning("Some network settings value is 0");
        return value <= 0 ? 0 : BitOperations.Log2((uint)value) + 1;
    }

    public SceneObject? GetTemplate(int templateId)
    {
        if (templateId >= 0 && templateId < _spawnableTemplates.Length)
            return _spawnableTemplates[templateId];
        Logger.LogErrorFormat("TemplateId = {0} is out of range", templateId);
        return null;
    }

    public int GetTemplateId(SceneObject obj)
    {
        int id = Array.IndexOf(_spawnableTemplates, obj);
        if (id >= 0)
            return id;
        Logger.LogWarningFormat("Can't find template {0} in registered templates list", obj.Name);
        return 0;
    }
}
