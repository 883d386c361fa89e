namespace Utils.RemoteLogger;

/// <summary>Result of an upload.</summary>
public enum EventStatus
{
    STATUS_OK,

    /// <summary>The events were rejected and are discarded.</summary>
    STATUS_BAD_DATA,
    STATUS_TRY_LATER,
}
