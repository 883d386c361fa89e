namespace KNet;

public enum UDPSendType
{
    /// <summary>In order and complete.</summary>
    Reliable,
    Unreliable,
    Count,
}
