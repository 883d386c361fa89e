namespace Utils.RemoteLogger;

/// <summary>What became of an upload.</summary>
public enum EventStatus
{
    STATUS_OK,

    /// <summary>Never accepted: the events are dropped.</summary>
    STATUS_BAD_DATA,
    STATUS_TRY_LATER,
}
