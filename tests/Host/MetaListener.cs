using System.Net;
using System.Net.WebSockets;
using Game.Meta;

namespace Host;

/// <summary>The server side of the meta server's protocol. Sends to the client that connected last.</summary>
public class MetaListener : IDisposable
{
    private const string Path = "/2020101900";

    /// <summary>The size of a message's type and id.</summary>
    private const int HeadLength = 5;

    private sealed class Link(HttpListenerContext context, WebSocket socket)
    {
        public readonly HttpListenerContext Context = context;
        public readonly WebSocket Socket = socket;
        public int Received;
        public int Sent;
    }

    private readonly HttpListener _listener = new();
    private readonly int _port;
    private volatile Link? _link;

    /// <param name="port">0 for any free port.</param>
    public MetaListener(int port = 0)
    {
        _port = port == 0 ? Utils.NetworkUtils.GetFreePort() : port;
        _listener.Prefixes.Add($"http://127.0.0.1:{_port}/");
        _listener.Start();
        _ = Run();
    }

    public string Address => $"ws://127.0.0.1:{_port}";

    /// <summary>Refuses new connections and keeps the existing one.</summary>
    public bool IsAway { get; set; }

    public bool IsOpen => _link?.Socket.State == WebSocketState.Open;

    /// <summary>The number of connections so far.</summary>
    protected int Connection { get; private set; }

    /// <summary>The number of messages received over the current connection.</summary>
    public int Received => _link?.Received ?? 0;
    public int Sent => _link?.Sent ?? 0;

    /// <summary>Handles a request. Called on another thread.</summary>
    protected virtual void OnAsked(RequestType type, int id, byte[] body) { }

    private async Task Run()
    {
        try
        {
            while (true)
            {
                HttpListenerContext context = await _listener.GetContextAsync();
                if (IsAway || context.Request.RawUrl != Path)
                {
                    context.Response.StatusCode = IsAway ? 503 : 404;
                    context.Response.Close();
                    continue;
                }
                _link = new(context, (await context.AcceptWebSocketAsync(null)).WebSocket);
                Connection++;
                _ = Listen(_link);
            }
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { }
    }

    private async Task Listen(Link link)
    {
        byte[] buffer = new byte[1 << 20];
        try
        {
            while (link.Socket.State == WebSocketState.Open)
            {
                ValueWebSocketReceiveResult got = await link.Socket.ReceiveAsync(buffer.AsMemory(), default);
                if (got.MessageType == WebSocketMessageType.Close)
                    return;
                Wire message = new(buffer[..HeadLength]);
                int type = 0,
                    id = 0;
                message.U8(ref type);
                message.U32(ref id);
                OnAsked((RequestType)type, id, buffer[HeadLength..got.Count]);
                link.Received++;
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

    /// <summary>Does nothing if no client is connected.</summary>
    public void Send(byte[] frame)
    {
        if (_link is not { Socket.State: WebSocketState.Open } link)
            return;
        lock (link)
        {
            link.Sent++;
            link.Socket.SendAsync(frame, WebSocketMessageType.Binary, true, default).Wait();
        }
    }

    public void Close(int code) =>
        _link!.Socket.CloseOutputAsync((WebSocketCloseStatus)code, "bye", default).Wait();

    /// <summary>Closes the connection without a closing handshake, as when the network fails.</summary>
    public void Cut()
    {
        _link!.Socket.Abort();
        _link.Context.Response.Abort();
    }

    public virtual void Dispose()
    {
        _listener.Close();
        GC.SuppressFinalize(this);
    }
}
