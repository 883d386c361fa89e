namespace KNet;

/// <summary>A call of the transport that failed.</summary>
public readonly record struct NetworkErrorData(int connectionId, TransportError errorCode, string operation);
