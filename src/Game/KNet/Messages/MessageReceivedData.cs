using System.Diagnostics.CodeAnalysis;

namespace KNet;

/// <summary>A received message for the game, not yet deserialized. The stream is at its payload.</summary>
/// <param name="playerId">The sender, on a server; null on a client.</param>
/// <param name="lastHandledMsgType">Type of the previous message in the packet, -1 for the first.</param>
/// <param name="packetTime">Battle time of the packet.</param>
public readonly record struct MessageReceivedData(
    string? playerId,
    int msgType,
    int lastHandledMsgType,
    int packetTime,
    BinaryStream stream
)
{
    /// <summary>
    /// Deserializes the message; fails if it has another type or is malformed. The caller must release it.
    /// </summary>
    public bool TryRead<T>([NotNullWhen(true)] out T? message)
        where T : AbstractMessage, new()
    {
        message = null;
        if (msgType != Kind<T>.Type)
        {
            stream.Fail();
            return false;
        }
        message = AbstractMessage.Deserialize<T>(stream, msgType, packetTime);
        if (!stream.HasFailed)
            return true;
        message.Release();
        message = null;
        return false;
    }

    /// <summary>Deserializes the message, passes it to the handler and releases it.</summary>
    /// <returns>False if the message can't be deserialized.</returns>
    public bool Handle<T>(Action<T> handler)
        where T : AbstractMessage, new()
    {
        if (!TryRead(out T? message))
            return false;
        handler(message);
        message.Release();
        return true;
    }

    private static class Kind<T>
        where T : AbstractMessage, new()
    {
        public static readonly int Type = new T().Type;
    }
}
