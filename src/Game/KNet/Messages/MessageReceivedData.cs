using System.Diagnostics.CodeAnalysis;

namespace KNet;

/// <summary>A message for the game, with the packet's stream at its payload.</summary>
/// <param name="playerId">Who sent it to a server; none on a client.</param>
/// <param name="lastHandledMsgType">The one before in the packet, -1 for the first.</param>
/// <param name="packetTime">Battle time of the packet.</param>
public readonly record struct MessageReceivedData(
    string? playerId,
    int msgType,
    int lastHandledMsgType,
    int packetTime,
    BinaryStream stream
)
{
    /// <summary>Reads the message; another one or a malformed one is never handed out. The receiver releases it.</summary>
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

    /// <summary>Reads the message, lends it to a handler and releases it.</summary>
    /// <returns>False for one that cannot be read.</returns>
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
