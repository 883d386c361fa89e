namespace KNet;

/// <summary>The client has spawned all objects.</summary>
public sealed class SyncWorldStateSuccessMessage() : AbstractMessage(MessageType.SyncWorldStateSuccess);
