/*
 * Numbers that identify messages in the stream and also index the message pools and the component
 * arrays of NetworkIdentity. Server and clients must therefore agree on them, and each must be
 * unique and below the 128 entries of the pool arrays.
 */
namespace KNet;

/// <summary>The message types of the network layer. <see cref="Game.GameMessageType"/> has those of the game.</summary>
public static class MessageType
{
    /// <summary>Marks the end of a packet.</summary>
    public const int None = 0;
    public const int PlayerAuth = 1;
    public const int LatencyInfo = 2;
    public const int Spawn = 3;
    public const int PacketConfirmation = 4;
    public const int SyncWorldState = 5;
    public const int SyncWorldStateReady = 6;
    public const int SyncWorldStateSuccess = 7;
    public const int SyncTransform = 8;
    public const int SyncLocalRotation = 9;
    public const int SyncLocalPosition = 10;
    public const int SyncAnimator = 11;
    public const int SyncBoolVar = 12;
    public const int SyncIntVar = 13;
    public const int SyncFloatVar = 14;
    public const int SyncEnabled = 15;
    public const int SyncAudioSource = 16;
    public const int SyncAnimation = 17;
    public const int TriggerEmpty = 18;
    public const int TriggerBool = 19;
    public const int TriggerAnimator = 20;
    public const int Count = 21;
    /// <summary>
    /// Lies outside the run from 0 to 20 that Count covers, so Count is not an upper bound for it.
    /// </summary>
    public const int SyncEffect = 58;
}
