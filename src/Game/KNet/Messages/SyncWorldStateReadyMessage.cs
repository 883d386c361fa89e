namespace KNet;

/// <summary>The client has loaded the level and wants the objects.</summary>
public sealed class SyncWorldStateReadyMessage() : AbstractMessage(MessageType.SyncWorldStateReady);
