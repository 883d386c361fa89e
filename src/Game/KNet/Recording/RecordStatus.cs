namespace KNet;

public enum RecordStatus
{
    None,

    /// <summary>The object's states are recorded.</summary>
    Record,

    /// <summary>The object shows its recorded states, as if they were received from a server.</summary>
    Play,
}
