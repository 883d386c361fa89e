namespace Engine;

public enum TransportEventKind : byte
{
    Data,
    Connected,
    Disconnected,

    /// <summary>A socket or a datagram failed; <see cref="TransportEvent.Error"/> tells how.</summary>
    Failed,
}

/// <summary>What happened on a host. Connections count from 1; <paramref name="Count"/> is the length of the data.</summary>
public readonly record struct TransportEvent(
    TransportEventKind Kind,
    int Connection,
    int Count = 0,
    TransportError Error = TransportError.Ok
);
