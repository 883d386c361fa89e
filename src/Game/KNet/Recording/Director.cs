namespace KNet;

/// <summary>Records the replicated objects below it, or plays their records back.</summary>
public sealed class Director : Component
{
    [Authored]
    private RecordStatus _recordStatus;

    [Authored]
    private string _recordsStoragePath = "";

    [Authored]
    private bool _playOnAwake;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _playDelay;

    private readonly List<NetworkIdentity> _identities = [];
    private bool _isPlaying;

    public RecordStatus RecordStatus => _recordStatus;

    protected override void OnWake()
    {
        Object.GetAll(_identities, Search.Below, true);
        foreach (NetworkIdentity identity in _identities)
        {
            identity.recordStatus = _recordStatus;
            foreach (RecordStorage storage in identity.recordStorage)
            {
                storage.isPlaying = false;
                if (_recordStatus == RecordStatus.Play)
                {
                    storage.syncStream.Reset();
                    storage.triggerStream.Reset();
                }
                else if (_recordStatus == RecordStatus.Record)
                {
                    storage.syncStream.Init([], 0);
                    storage.triggerStream.Init([], 0);
                }
            }
        }
        if (_recordStatus == RecordStatus.Play && _playOnAwake)
            Play(_playDelay * 1000);
    }

    /// <param name="delay">Milliseconds.</param>
    public void Play(float delay)
    {
        if (_isPlaying)
            return;
        _isPlaying = true;
        int tick = NetworkEnviroment.Settings.MsInFixedUpdate;
        foreach (NetworkIdentity identity in _identities)
        foreach (RecordStorage storage in identity.recordStorage)
        {
            storage.isPlaying = true;
            storage.delay = (int)delay / tick * tick;
        }
    }

    /// <summary>Ends both streams of every record and cuts them to what was written.</summary>
    protected override void OnQuit()
    {
        if (_recordStatus != RecordStatus.Record)
            return;
        foreach (NetworkIdentity identity in _identities)
        foreach (RecordStorage storage in identity.recordStorage)
        {
            Close(storage.syncStream);
            Close(storage.triggerStream);
        }
    }

    private static void Close(BinaryStream stream)
    {
        stream.Expand(8);
        stream.WriteMessageType(MessageType.None, -1);
        stream.Init(stream.Buffer, BinaryStream.GetByteIndex(stream.Offset - 1) + 1);
    }
}
