namespace Engine;

public enum TransportEventKind : byte
{
    Data,
    Connected,
    Disconnected,

    /// <summary>A socket or a datagram failed; see <see cref="TransportEvent.Error"/>.</summary>
    Failed,
}

/// <summary>
/// An event of an endpoint. Connection ids start at 1; <paramref name="Count"/> is the length of the data.
/// </summary>
public readonly record struct TransportEvent(
    TransportEventKind Kind,
    int Connection,
    int Count = 0,
    TransportError Error = TransportError.Ok
);
