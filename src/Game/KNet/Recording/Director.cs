namespace KNet;

/// <summary>Records the replicated objects below this one, or plays their recordings.</summary>
public sealed class Director : Component
{
    [Authored]
    private RecordStatus _recordStatus;

    /// <summary>The subfolder of the data folder in which a recording is saved when the game quits.</summary>
    [Authored]
    private string _recordsStoragePath = "records";

    [Authored]
    private bool _playOnAwake;

    /// <summary>In seconds.</summary>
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

    /// <param name="delay">In milliseconds.</param>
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

    protected override void OnQuit()
    {
        if (_recordStatus != RecordStatus.Record)
            return;
        foreach (NetworkIdentity identity in _identities)
        foreach (RecordStorage storage in identity.recordStorage)
            storage.Save(Path.Combine(Files.Data, _recordsStoragePath));
    }
}
