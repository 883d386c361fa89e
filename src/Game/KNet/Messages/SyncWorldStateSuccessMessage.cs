namespace KNet;

/// <summary>The client's world stands.</summary>
public sealed class SyncWorldStateSuccessMessage() : AbstractMessage(MessageType.SyncWorldStateSuccess);
