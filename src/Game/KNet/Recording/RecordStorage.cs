namespace KNet;

/// <summary>The recorded states and events of one replicated object.</summary>
public sealed class RecordStorage : Asset
{
    public bool isPlaying;

    /// <summary>Added to every recorded time, in whole ticks.</summary>
    public int delay;

    public BinaryStream syncStream = new([]);
    public BinaryStream triggerStream = new([]);

    // What the file holds, as base64 text.
    [Authored]
    private string _sync = "";

    [Authored]
    private string _trigger = "";

    protected override void OnLoaded()
    {
        syncStream = new(Convert.FromBase64String(_sync));
        triggerStream = new(Convert.FromBase64String(_trigger));
    }
}
