using System.Diagnostics.CodeAnalysis;

namespace KNet;

/// <summary>A received message that the game handles. The stream is at the start of its fields.</summary>
/// <param name="playerId">The player who sent it to the server; null on clients.</param>
/// <param name="lastHandledMsgType">The type of the previous message in the packet; -1 for the first.</param>
/// <param name="packetTime">The battle time of the packet.</param>
public readonly record struct MessageReceivedData(
    string? playerId,
    int msgType,
    int lastHandledMsgType,
    int packetTime,
    BinaryStream stream
)
{
    /// <summary>
    /// Reads the message, which the caller must release. Returns false if it is invalid or of another type.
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

    /// <summary>Reads the message, passes it to a handler and releases it.</summary>
    /// <returns>False if the message is invalid.</returns>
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
