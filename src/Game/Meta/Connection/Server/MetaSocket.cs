using System.Collections.Concurrent;
using System.Net.WebSockets;

namespace Game.Meta;

/// <summary>
/// Lifecycle of one WebSocket. Received messages are queued for the main thread, so that messages of a closed socket
/// cannot reach its successor.
/// </summary>
internal sealed class MetaSocket
{
    /// <summary>Maximum message size. An account takes some kilobytes, a patch a few megabytes.</summary>
    private const int MaxMessage = 64 << 20;

    private static readonly TimeSpan LongestGoodbye = TimeSpan.FromSeconds(1);

    /// <param name="Message">Null if the socket was opened or closed.</param>
    /// <param name="Code">WebSocket close code; 0 for an error.</param>
    public readonly record struct Notice(byte[]? Message, int? Code, string Reason);

    private readonly ClientWebSocket _socket = new();
    private readonly CancellationTokenSource _stop = new();
    private readonly ConcurrentQueue<Notice> _heard = new();
    private readonly Task _receiving;
    private Task _sending = Task.CompletedTask;

    public MetaSocket(Uri address) => _receiving = Run(address);

    public bool IsOpen => _socket.State == WebSocketState.Open;
    public bool IsClosed => _socket.State is WebSocketState.Closed or WebSocketState.Aborted;

    /// <summary>Number of messages sent. Tests use it to wait for messages in transit.</summary>
    public int Sent { get; private set; }
    public int Received { get; private set; }
    public bool HasNotice => !_heard.IsEmpty;

    public bool TryHear(out Notice notice) => _heard.TryDequeue(out notice);

    /// <summary>Messages are sent in the order of the calls.</summary>
    /// <param name="done">Called from a background thread.</param>
    public void Send(byte[] frame, Action<bool>? done)
    {
        Sent++;
        _sending = SendAfter(_sending, frame, done);
    }

    private async Task SendAfter(Task before, byte[] frame, Action<bool>? done)
    {
        bool isSent = false;
        try
        {
            await before.ConfigureAwait(false);
            await _socket
                .SendAsync(frame, WebSocketMessageType.Binary, true, _stop.Token)
                .ConfigureAwait(false);
            isSent = true;
        }
        catch (Exception e) when (IsExpected(e))
        {
            Hear(0, e.Message);
        }
        done?.Invoke(isSent);
    }

    private async Task Run(Uri address)
    {
        try
        {
            await _socket.ConnectAsync(address, _stop.Token).ConfigureAwait(false);
            _heard.Enqueue(new(null, null, ""));
            byte[] part = new byte[16 << 10];
            using MemoryStream whole = new();
            while (true)
            {
                ValueWebSocketReceiveResult got = await _socket
                    .ReceiveAsync(part.AsMemory(), _stop.Token)
                    .ConfigureAwait(false);
                if (got.MessageType == WebSocketMessageType.Close)
                {
                    Hear((int?)_socket.CloseStatus ?? 0, _socket.CloseStatusDescription ?? "");
                    return;
                }
                if (whole.Length + got.Count > MaxMessage)
                    throw new InvalidDataException("The message is too long");
                whole.Write(part, 0, got.Count);
                if (!got.EndOfMessage)
                    continue;
                _heard.Enqueue(new(whole.ToArray(), null, ""));
                Received++;
                whole.SetLength(0);
            }
        }
        catch (Exception e) when (IsExpected(e))
        {
            Hear(0, e.Message);
        }
    }

    private static bool IsExpected(Exception e) =>
        e
            is WebSocketException
                or OperationCanceledException
                or InvalidOperationException
                or InvalidDataException
                or IOException;

    private void Hear(int code, string reason) => _heard.Enqueue(new(null, code, reason));

    /// <summary>
    /// Sends what is still waiting and says goodbye, so that the server receives everything. Takes a moment at most.
    /// </summary>
    public async Task Close()
    {
        _stop.CancelAfter(LongestGoodbye);
        try
        {
            await _sending.ConfigureAwait(false);
            await _socket
                .CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, _stop.Token)
                .ConfigureAwait(false);
            await _receiving.ConfigureAwait(false);
        }
        catch (Exception e) when (IsExpected(e))
        {
            // The connection was not open.
        }
        await _stop.CancelAsync().ConfigureAwait(false);
        _socket.Dispose();
    }
}
