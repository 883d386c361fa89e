/*
 * Buffers event texts in files under one folder, so that they survive a restart and can be
 * uploaded later. InitStream opens a file for a stream, StoreEvent appends to it, and a full file
 * is replaced by a new one and thereby becomes closed. GetCachedEvents hands out closed files
 * only, including those left by an earlier run, and OnCachedEventsPurged deletes one when its
 * events are no longer needed. The list of streams and their open files are shared between threads
 * and guarded by _lock. After Close no stream is known, and StoreEvent refuses events until
 * InitStream is called again.
 */
using System.Buffers.Binary;
using System.Text;

namespace Utils.RemoteLogger;

/// <summary>
/// Stores events on this device until they are uploaded, with one open file and some closed ones per stream. A record
/// consists of its length in four bytes and UTF-8 text.
/// </summary>
public sealed class EventStorage
{
    private sealed class StreamStorageContext(string streamName)
    {
        public string StreamName => streamName;
        public string FileName = "";
        public FileStream? FStream;
        public int RecordsCount;
    }

    private const int MAX_FILE_SIZE_BYTES = 65536;
    private const int MAX_FILES = 16;
    private const int LengthBytes = 4;
    /// <summary>
    /// A fresh file can take even the largest text: 65531 bytes and the 4 length bytes make 65535,
    /// just below the limit that StoreEvent tests with &gt;=.
    /// </summary>
    private const int MaxTextBytes = MAX_FILE_SIZE_BYTES - LengthBytes - 1;

    private readonly int _max_records;
    private readonly string _evt_folder;
    private readonly List<StreamStorageContext> _streamLogData = [];
    private readonly Lock _lock = new();

    /// <summary>True after a stream was opened; earlier events are discarded.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>
    /// A folder that cannot be created is only logged; as long as it is missing, InitStream returns
    /// false because Open fails.
    /// </summary>
    public EventStorage(string folder, int maxRecords)
    {
        _max_records = maxRecords;
        _evt_folder = Path.Combine(folder, "evt_logs");
        try
        {
            Directory.CreateDirectory(_evt_folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogErrorFormat("EventLog path '{0}' is unavailable", _evt_folder);
        }
    }

    public bool InitStream(string streamName)
    {
        // The stream name becomes part of a file name.
        if (
            streamName.Length == 0
            || streamName.Contains("..")
            || streamName.AsSpan().IndexOfAny(Path.GetInvalidFileNameChars()) >= 0
        )
        {
            Logger.LogErrorFormat("'{0}' is not a valid stream name", streamName);
            return false;
        }
        lock (_lock)
        {
            if (_streamLogData.Exists(known => known.StreamName == streamName))
                return true;
            StreamStorageContext context = new(streamName);
            if (!Open(context))
                return false;
            // The stream is registered only after its file is open, so a failed call can simply be
            // repeated.
            _streamLogData.Add(context);
            return IsInitialized = true;
        }
    }

    /// <summary>Returns false if the event was not stored.</summary>
    public bool StoreEvent(string text, string streamName)
    {
        byte[] record = new byte[LengthBytes + Encoding.UTF8.GetByteCount(text)];
        int length = record.Length - LengthBytes;
        // Empty text is refused too, because ReadStoredEvents takes a length below 1 as damage.
        if (length is 0 or > MaxTextBytes)
        {
            Logger.LogErrorFormat("The event is too large: {0} bytes", length);
            return false;
        }
        // A text of one "é" has 2 bytes in UTF-8, so its record has 6 bytes: 2, 0, 0, 0 and then
        // the two text bytes.
        BinaryPrimitives.WriteInt32LittleEndian(record, length);
        Encoding.UTF8.GetBytes(text, record.AsSpan(LengthBytes));
        lock (_lock)
        {
            if (!IsInitialized || _streamLogData.Find(c => c.StreamName == streamName) is not { } context)
                return false;
            // FStream is null after an earlier Open has failed, so each new event tries again. The
            // size test includes the record about to be written, which keeps a file below 65536
            // bytes.
            bool isFull =
                context.FStream == null
                || context.RecordsCount >= _max_records
                || context.FStream.Length + record.Length >= MAX_FILE_SIZE_BYTES;
            if (isFull && !Open(context))
                return false;
            try
            {
                context.FStream!.Write(record);
                // Empties the stream's buffer into the file, so that a stored event does not
                // depend on a later Dispose.
                context.FStream.Flush();
            }
            catch (IOException e)
            {
                Logger.LogError(e.Message);
                return false;
            }
            context.RecordsCount++;
            return true;
        }
    }

    /// <summary>
    /// Called when the service is reachable again: starts a new file for each stream, so that the old ones can be uploaded.
    /// </summary>
    public bool OnGoOnline()
    {
        lock (_lock)
        {
            if (!IsInitialized)
                return false;
            bool areOpen = true;
            // A stream without records keeps its empty file. The &= operator evaluates its right
            // side even after a failure, so the remaining streams still get new files.
            foreach (StreamStorageContext context in _streamLogData)
                areOpen &= context.RecordsCount == 0 || Open(context);
            return IsInitialized = areOpen;
        }
    }

    /// <summary>
    /// Returns the path, stream and events of the next closed file; the path is empty if there is none.
    /// </summary>
    public string GetCachedEvents(out List<string> texts, out string streamName)
    {
        foreach (string path in Directory.Exists(_evt_folder) ? Directory.GetFiles(_evt_folder) : [])
        {
            // A file that is still being written is passed over; it becomes available after Open
            // has replaced it or Close has run.
            if (IsFileActive(path))
                continue;
            texts = ReadStoredEvents(path);
            if (texts.Count > 0)
            {
                // The texts are already in memory, so the result stays complete even if the
                // trimming deletes the file that is being returned.
                FitMaxFilesCount();
                streamName = ExtractStreamName(path);
                return path;
            }
            // The file gave no events, so it is removed; otherwise later calls would read it
            // again.
            SafeDeleteFile(path);
        }
        (texts, streamName) = ([], "");
        return "";
    }

    public static void OnCachedEventsPurged(string path) => SafeDeleteFile(path);

    /// <summary>Reads all valid records. Everything after a damaged one is lost.</summary>
    public static List<string> ReadStoredEvents(string path)
    {
        List<string> texts = [];
        try
        {
            using FileStream file = File.OpenRead(path);
            byte[] buffer = new byte[MAX_FILE_SIZE_BYTES];
            while (true)
            {
                // Reads up to four bytes: zero means that the file ended cleanly between two
                // records, one to three mean a cut-off length.
                int read = file.ReadAtLeast(buffer.AsSpan(0, LengthBytes), LengthBytes, false);
                if (read == 0)
                    return texts;
                int length = BinaryPrimitives.ReadInt32LittleEndian(buffer);
                if (read < LengthBytes || length is < 1 or > MAX_FILE_SIZE_BYTES - LengthBytes)
                {
                    Logger.LogError("Event Store file corruption while reading event length.");
                    return texts;
                }
                // The text overwrites the length bytes in the same buffer, which works because the
                // length was decoded before.
                if (file.ReadAtLeast(buffer.AsSpan(0, length), length, false) < length)
                {
                    Logger.LogError("Event Store file corruption while reading event.");
                    return texts;
                }
                texts.Add(Encoding.UTF8.GetString(buffer, 0, length));
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogError(e.Message);
            return texts;
        }
    }

    /// <summary>
    /// Keeps the 16 newest files by creation time. With 20 files the 4 oldest are candidates, but
    /// open ones are skipped, so more than 16 can remain.
    /// </summary>
    private void FitMaxFilesCount()
    {
        FileInfo[] files = new DirectoryInfo(_evt_folder).GetFiles();
        if (files.Length <= MAX_FILES)
            return;
        foreach (FileInfo old in files.OrderByDescending(file => file.CreationTimeUtc).Skip(MAX_FILES))
            if (!IsFileActive(old.FullName))
                SafeDeleteFile(old.FullName);
    }

    private bool IsFileActive(string path)
    {
        string name = Path.GetFileName(path);
        lock (_lock)
            return _streamLogData.Exists(c =>
                c.FStream != null && string.Equals(c.FileName, name, StringComparison.OrdinalIgnoreCase)
            );
    }

    /// <summary>
    /// Reverses the naming in Open by cutting at the last hyphen, so a stream name may itself
    /// contain hyphens: "a-b-kx3fq2ab.c1d" gives "a-b". A file name without a hyphen gives empty
    /// text.
    /// </summary>
    internal static string ExtractStreamName(string path)
    {
        string name = Path.GetFileName(path);
        return name[..Math.Max(0, name.LastIndexOf('-'))];
    }

    private static void SafeDeleteFile(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogError(e.Message);
        }
    }

    /// <summary>
    /// Callers hold _lock. A previous file is closed first, which releases it for upload; if the
    /// new one cannot be created, FStream stays null and the result is false.
    /// </summary>
    private bool Open(StreamStorageContext context)
    {
        context.FStream?.Dispose();
        context.FStream = null;
        context.RecordsCount = 0;
        context.FileName = $"{context.StreamName}-{Path.GetRandomFileName()}";
        try
        {
            context.FStream = new(
                Path.Combine(_evt_folder, context.FileName),
                FileMode.CreateNew,
                FileAccess.Write,
                FileShare.Read
            );
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogError(e.Message);
            return false;
        }
    }

    internal void Close()
    {
        lock (_lock)
        {
            foreach (StreamStorageContext context in _streamLogData)
                context.FStream?.Dispose();
            _streamLogData.Clear();
            IsInitialized = false;
        }
    }
}
