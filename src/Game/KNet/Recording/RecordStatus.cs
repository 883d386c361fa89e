namespace KNet;

public enum RecordStatus
{
    None,

    /// <summary>Acts like a server and writes its states to the recording.</summary>
    Record,

    /// <summary>Acts like a client that receives the recorded states.</summary>
    Play,
}
