namespace KNet;

/// <summary>Describes a failed transport operation.</summary>
public readonly record struct NetworkErrorData(int connectionId, TransportError errorCode, string operation);
