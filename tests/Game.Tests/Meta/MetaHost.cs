using System.Net;
using System.Net.WebSockets;
using Game.Meta;

namespace Game.Tests.Meta;

/// <summary>A small meta server on this machine. Questions are answered by the test.</summary>
internal sealed class MetaHost : IDisposable
{
    private readonly HttpListener _listener = new();
    private readonly int _port;
    private WebSocket? _socket;

    /// <summary>Gets type, id and a reader behind them; writes the answer's body, or returns false for none.</summary>
    public Func<RequestType, Wire, Wire, bool> Answer = (_, _, _) => false;

    public readonly List<RequestType> Asked = [];

    /// <summary>What the last question listed, behind its type and id.</summary>
    public byte[] LastBody { get; private set; } = [];

    public MetaHost()
    {
        System.Net.Sockets.TcpListener free = new(IPAddress.Loopback, 0);
        free.Start();
        _port = ((IPEndPoint)free.LocalEndpoint).Port;
        free.Stop();
        _listener.Prefixes.Add($"http://127.0.0.1:{_port}/");
        _listener.Start();
        _ = Run();
    }

    public string Address => $"ws://127.0.0.1:{_port}";

    private async Task Run()
    {
        try
        {
            while (true)
            {
                HttpListenerContext context = await _listener.GetContextAsync();
                Assert.Equal("/2020101900", context.Request.RawUrl);
                _socket = (await context.AcceptWebSocketAsync(null)).WebSocket;
                _ = Talk(_socket);
            }
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { }
    }

    private async Task Talk(WebSocket socket)
    {
        byte[] buffer = new byte[1 << 20];
        try
        {
            while (socket.State == WebSocketState.Open)
            {
                WebSocketReceiveResult got = await socket.ReceiveAsync(buffer, default);
                if (got.MessageType == WebSocketMessageType.Close)
                    return;
                Wire question = new(buffer[..got.Count]);
                int type = 0,
                    id = 0;
                question.U8(ref type);
                question.U32(ref id);
                if (type != (int)RequestType.Ping)
                    lock (Asked)
                    {
                        Asked.Add((RequestType)type);
                        LastBody = buffer[5..got.Count];
                    }
                using MemoryStream frame = new();
                Wire answer = new(frame);
                answer.U8(ref type);
                answer.U32(ref id);
                if (Answer((RequestType)type, question, answer))
                    await Send(frame.ToArray());
            }
        }
        catch (WebSocketException) { }
    }

    public Task Send(byte[] frame) => _socket!.SendAsync(frame, WebSocketMessageType.Binary, true, default);

    public void Tell(AbstractEvent told)
    {
        using MemoryStream frame = new();
        Wire w = new(frame);
        int type = (int)told.Type;
        w.U8(ref type);
        told.List(w);
        Send(frame.ToArray());
    }

    public Task Close(int code) => _socket!.CloseOutputAsync((WebSocketCloseStatus)code, "bye", default);

    public void Dispose() => _listener.Close();
}
