using System.Net;
using System.Net.WebSockets;
using Game.Meta;

namespace Host;

/// <summary>The server side of the meta server's protocol.</summary>
public abstract class MetaListener : IDisposable
{
    private const string Path = "/2020101900";

    private readonly HttpListener _listener = new();
    private readonly int _port;
    private volatile MetaLink? _last;

    /// <param name="port">0 for any free port.</param>
    protected MetaListener(int port = 0)
    {
        _port = port == 0 ? Utils.NetworkUtils.GetFreePort() : port;
        _listener.Prefixes.Add($"http://127.0.0.1:{_port}/");
        _listener.Start();
        _ = Run();
    }

    public string Address => $"ws://127.0.0.1:{_port}";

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
            {
                HttpListenerContext context = await _listener.GetContextAsync();
                if (IsAway || context.Request.RawUrl != Path)
                    Refuse(context, IsAway ? 503 : 404);
                else
                    await Accept(context);
            }
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { }
    }

    private async Task Accept(HttpListenerContext context)
    {
        try
        {
            MetaLink link = new(context, (await context.AcceptWebSocketAsync(null)).WebSocket);
            _last = link;
            _ = link.Listen((type, id, body) => OnAsked(link, type, id, body));
        }
        // An ordinary web request, or a client that is gone already.
        catch (Exception e) when (e is WebSocketException or IOException)
        {
            Refuse(context, 400);
        }
    }

    private static void Refuse(HttpListenerContext context, int status)
    {
        context.Response.StatusCode = status;
        context.Response.Close();
    }

    public virtual void Dispose()
    {
        _listener.Close();
        GC.SuppressFinalize(this);
    }
}
