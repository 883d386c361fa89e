/*
 * Builds events and uploads them through KinesisHelper, with EventStorage as the fallback when the
 * service is out of reach. Push sends one event directly; if its status is STATUS_TRY_LATER,
 * EventSendStatus stores it. A background thread looks for a closed file about once a second and
 * uploads it as one batch, and EventSendBatchStatus deletes that file or leaves it for another
 * attempt. _currentBatchFile, guarded by _syncObject, keeps a second batch from starting before
 * the first is answered. Without a folder there is neither storage nor thread, and statuses are
 * ignored.
 */
namespace Utils.RemoteLogger;

/// <summary>Stores events on the device and uploads them one file at a time.</summary>
public sealed class LogAggregator : ILogEventSubscriber
{
    /// <summary>
    /// Limits the records per file and so the size of a batch, since a file is uploaded whole.
    /// </summary>
    private const int MaxBatchRecords = 300;
    private static readonly TimeSpan PollInterval = TimeSpan.FromSeconds(1);

    private readonly KinesisHelper _kinesisGateway;
    private readonly EventStorage? _eventStorage;
    private readonly AutoResetEvent _exitEvent = new(false);
    private readonly Lock _syncObject = new();
    private readonly string _source_id;

    /// <summary>File that is being uploaded; empty if there is none.</summary>
    private string _currentBatchFile = "";
    private EventStatus _prev_kinesis_status;
    private string? _session_id;
    private Mode _kinesisMode;

    /// <param name="folder">Folder for events that were not sent yet; null to store none.</param>
    public LogAggregator(string sourceId, IDeliveryStreams cloud, Mode mode, string? folder)
    {
        _source_id = sourceId;
        _kinesisMode = mode;
        _kinesisGateway = new(cloud, this);
        Log.Written += HandleLog;
        if (folder == null)
            return;
        _eventStorage = new(folder, MaxBatchRecords);
        new Thread(Poll) { IsBackground = true, Name = "Events" }.Start();
    }

    /// <summary>Opens a stream for events that cannot be sent immediately.</summary>
    public bool InitStream(string streamName) => _eventStorage?.InitStream(streamName) == true;

    public void SetMode(Mode mode) => _kinesisMode = mode;

    public void StartSession(string sessionId) => _session_id = sessionId;

    public void StopSession() => _session_id = null;

    public void Push(string streamName) => _kinesisGateway.PushData(new(_source_id, streamName, _session_id));

    /// <summary>Does nothing: log messages are not uploaded.</summary>
    private void HandleLog(LogEntry entry) { }

    /// <summary>Does nothing: named events are not uploaded.</summary>
    public void HandleAnalyticEvent(string eventName, Dictionary<string, object?> parameters) { }

    public void Stop()
    {
        _exitEvent.Set();
        Log.Written -= HandleLog;
        _eventStorage?.Close();
    }

    private void Poll()
    {
        // WaitOne returns false after a second without a signal and true once Stop has set the
        // event, which ends the thread.
        while (!_exitEvent.WaitOne(PollInterval))
            lock (_syncObject)
            {
                if (_currentBatchFile.Length > 0)
                    continue;
                _currentBatchFile = _eventStorage!.GetCachedEvents(
                    out List<string> texts,
                    out string streamName
                );
                // The upload may report back before this call returns. _currentBatchFile is
                // already set by then, and the same thread can enter the lock again.
                if (_currentBatchFile.Length > 0)
                    _kinesisGateway.PushEventJsonDataBatch(_currentBatchFile, streamName, texts);
            }
    }

    public void EventSendStatus(string message, string streamName, EventStatus status)
    {
        if (_eventStorage == null)
            return;
        CheckGoOnline(status);
        if (status == EventStatus.STATUS_TRY_LATER)
            _eventStorage.StoreEvent(message, streamName);
    }

    public void EventSendBatchStatus(string file, EventStatus status)
    {
        if (_eventStorage == null)
            return;
        CheckGoOnline(status);
        lock (_syncObject)
        {
            if (!string.Equals(file, _currentBatchFile, StringComparison.OrdinalIgnoreCase))
                return;
            // Clearing the name lets Poll pick a file again; after STATUS_TRY_LATER the same file
            // is kept and can be chosen once more.
            _currentBatchFile = "";
            if (status != EventStatus.STATUS_TRY_LATER)
                EventStorage.OnCachedEventsPurged(file);
        }
    }

    private void CheckGoOnline(EventStatus status)
    {
        EventStatus before = _prev_kinesis_status;
        _prev_kinesis_status = status;
        // The change from STATUS_TRY_LATER to STATUS_OK closes the files that hold records, which
        // makes their events visible to Poll. The field starts as STATUS_OK, the enum's zero
        // value, so a first success changes nothing.
        if (status == EventStatus.STATUS_OK && before == EventStatus.STATUS_TRY_LATER)
            _eventStorage!.OnGoOnline();
    }
}
