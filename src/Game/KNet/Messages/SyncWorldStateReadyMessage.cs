namespace KNet;

/// <summary>Tells the server that the client has loaded the level and can receive the objects.</summary>
public sealed class SyncWorldStateReadyMessage() : AbstractMessage(MessageType.SyncWorldStateReady);
