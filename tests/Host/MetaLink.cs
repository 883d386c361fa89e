using System.Net.WebSockets;
using Game.Meta;

namespace Host;

/// <summary>A client's connection to the meta server.</summary>
public sealed class MetaLink(WebSocket socket)
{
    /// <summary>The size of a message's type and id.</summary>
    private const int HeadLength = 5;

    /// <summary>The number of messages received.</summary>
    public int Received { get; private set; }
    public int Sent { get; private set; }

    public bool IsOpen => socket.State == WebSocketState.Open;

    /// <summary>Passes on all requests until the connection ends.</summary>
    internal async Task Listen(Action<RequestType, int, byte[]> onAsked)
    {
        byte[] buffer = new byte[1 << 20];
        try
        {
            while (IsOpen)
            {
                ValueWebSocketReceiveResult got = await socket.ReceiveAsync(buffer.AsMemory(), default);
                if (got.MessageType == WebSocketMessageType.Close)
                {
                    await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default);
                    // The client waits a second for the end of the connection itself.
                    socket.Dispose();
                    return;
                }
                Wire message = new(buffer[..HeadLength]);
                int type = 0,
                    id = 0;
                message.U8(ref type);
                message.U32(ref id);
                onAsked((RequestType)type, id, buffer[HeadLength..got.Count]);
                Received++;
            }
        }
        catch (Exception e) when (e is WebSocketException or ObjectDisposedException) { }
    }

    public void Reply(RequestType type, int id, AbstractResponse response) =>
        Send((int)type, response, w => w.U32(ref id));

    public void Tell(AbstractEvent told) => Send((int)told.Type, told, null);

    private void Send(int type, IWired body, Action<Wire>? head)
    {
        using MemoryStream frame = new();
        Wire w = new(frame);
        w.U8(ref type);
        head?.Invoke(w);
        body.List(w);
        Send(frame.ToArray());
    }

    /// <summary>Does nothing if the client is gone.</summary>
    public void Send(byte[] frame)
    {
        if (!IsOpen)
            return;
        lock (socket)
        {
            Sent++;
            socket.SendAsync(frame, WebSocketMessageType.Binary, true, default).Wait();
        }
    }

    public void Close(int code) => socket.CloseOutputAsync((WebSocketCloseStatus)code, "bye", default).Wait();

    /// <summary>Closes the connection without a closing handshake, as when the network fails.</summary>
    public void Cut() => socket.Abort();
}
