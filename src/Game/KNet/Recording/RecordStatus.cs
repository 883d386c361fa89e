namespace KNet;

public enum RecordStatus
{
    None,

    /// <summary>Acts as the authority and writes its states down.</summary>
    Record,

    /// <summary>Acts as a client copy and follows what was written.</summary>
    Play,
}
