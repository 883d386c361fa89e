namespace KNet;

public enum UDPSendType
{
    /// <summary>All messages arrive, in the order in which they were sent.</summary>
    Reliable,
    Unreliable,
    Count,
}
