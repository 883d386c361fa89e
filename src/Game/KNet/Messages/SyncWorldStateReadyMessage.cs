namespace KNet;

/// <summary>The client has loaded the level and requests the spawned objects.</summary>
public sealed class SyncWorldStateReadyMessage() : AbstractMessage(MessageType.SyncWorldStateReady);
