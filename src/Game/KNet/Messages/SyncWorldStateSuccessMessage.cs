namespace KNet;

/// <summary>Tells the server that the client has created all objects.</summary>
public sealed class SyncWorldStateSuccessMessage() : AbstractMessage(MessageType.SyncWorldStateSuccess);
