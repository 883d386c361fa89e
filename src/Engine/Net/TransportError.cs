namespace Engine;

/// <summary>Why a call of the transport failed. The names go into log lines.</summary>
public enum TransportError : byte
{
    Ok,

    /// <summary>The host isn't open, or its port was taken.</summary>
    WrongHost,

    /// <summary>No connection has this id.</summary>
    WrongConnection,

    /// <summary>More bytes than a datagram or the given buffer holds.</summary>
    MessageTooLong,
    Timeout,
    NoSuchAddress,

    /// <summary>The other side has no place left or speaks something else.</summary>
    Refused,
    SocketFailed,
}
