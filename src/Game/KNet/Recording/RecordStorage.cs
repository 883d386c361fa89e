namespace KNet;

/// <summary>The recorded states and events of one replicated object.</summary>
public sealed class RecordStorage : Asset
{
    [NonSerialized]
    public bool isPlaying;

    /// <summary>Added to all recorded times, in milliseconds. A whole number of ticks.</summary>
    [NonSerialized]
    public int delay;

    [NonSerialized]
    public BinaryStream syncStream = new([]);

    [NonSerialized]
    public BinaryStream triggerStream = new([]);

    // The contents of the file, in Base64.
    [Authored]
    private string _sync = "";

    [Authored]
    private string _trigger = "";

    protected override void OnLoaded()
    {
        syncStream = new(Convert.FromBase64String(_sync));
        triggerStream = new(Convert.FromBase64String(_trigger));
    }

    /// <summary>Ends a recording and saves it to a folder. The file can replace that of this asset.</summary>
    public void Save(string folder)
    {
        (_sync, _trigger) = (Close(syncStream), Close(triggerStream));
        Directory.CreateDirectory(folder);
        File.WriteAllText(
            Path.Combine(folder, Path.GetFileName(AssetName) + ".json"),
            $$"""{ "$type": "{{nameof(RecordStorage)}}", "sync": "{{_sync}}", "trigger": "{{_trigger}}" }"""
        );
    }

    /// <summary>Marks the end and cuts the stream to what was written.</summary>
    private static string Close(BinaryStream stream)
    {
        stream.Expand(8);
        stream.WriteMessageType(MessageType.None, -1);
        stream.Init(stream.Buffer, BinaryStream.GetByteIndex(stream.Offset - 1) + 1);
        return Convert.ToBase64String(stream.Buffer, 0, stream.Size);
    }
}
