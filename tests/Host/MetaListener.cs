using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using Game.Meta;

namespace Host;

/// <summary>The server side of the meta server's protocol.</summary>
public abstract class MetaListener : IDisposable
{
    private const string KeyHeader = "Sec-WebSocket-Key:";

    /// <summary>Shows clients that the server knows the protocol.</summary>
    private const string KeyEnd = "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";

    // On Windows an HttpListener would need an administrator for an IP address.
    private readonly TcpListener _listener;
    private volatile MetaLink? _last;

    /// <param name="port">0 for any free port.</param>
    protected MetaListener(int port = 0)
    {
        _listener = new(IPAddress.Loopback, port);
        _listener.Start();
        _ = Run();
    }

    public string Address => $"ws://{_listener.LocalEndpoint}";

    /// <summary>Refuses new connections and keeps existing ones.</summary>
    public bool IsAway { get; set; }

    /// <summary>The client that connected last.</summary>
    public MetaLink? Last => _last;

    /// <summary>Handles a request. Called on another thread.</summary>
    protected abstract void OnAsked(MetaLink from, RequestType type, int id, byte[] body);

    private async Task Run()
    {
        try
        {
            while (true)
                await Accept((await _listener.AcceptTcpClientAsync()).GetStream());
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }
    }

    private async Task Accept(NetworkStream client)
    {
        try
        {
            using StreamReader request = new(client, leaveOpen: true);
            string? first = await request.ReadLineAsync();
            string? key = null;
            while (await request.ReadLineAsync() is { Length: > 0 } line)
                if (line.StartsWith(KeyHeader, StringComparison.OrdinalIgnoreCase))
                    key = line[KeyHeader.Length..].Trim();
            string response =
                IsAway ? "503 Service Unavailable"
                : key == null ? "400 Bad Request"
                : "101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: "
                    + Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + KeyEnd)));
            await client.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {response}\r\n\r\n"));
            if (!response.StartsWith("101"))
            {
                client.Close();
                return;
            }
            MetaLink link = new(WebSocket.CreateFromStream(client, new() { IsServer = true }));
            _last = link;
            // The path is the game's version.
            int age = string.CompareOrdinal(first, $"GET /{VersionsConfig.gameVersion} HTTP/1.1");
            _ = link.Listen(
                (type, id, body) =>
                {
                    if (age == 0)
                        OnAsked(link, type, id, body);
                    else
                        link.Close((int)(age < 0 ? KickReason.UpdateRequired : KickReason.ServerIsUpdating));
                }
            );
        }
        // A client that is gone already.
        catch (IOException) { }
    }

    public virtual void Dispose()
    {
        _listener.Dispose();
        GC.SuppressFinalize(this);
    }
}
