namespace Engine;

/// <summary>Why a call failed. The names appear in the log.</summary>
public enum TransportError : byte
{
    Ok,

    /// <summary>The endpoint isn't open, or its port is in use.</summary>
    WrongHost,

    /// <summary>There is no connection with this id.</summary>
    WrongConnection,

    /// <summary>Larger than a datagram or the given buffer.</summary>
    MessageTooLong,
    Timeout,
    NoSuchAddress,

    /// <summary>The peer has reached its maximum number of connections or uses another protocol.</summary>
    Refused,
    SocketFailed,
}
