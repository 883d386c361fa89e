using System.Text.Json;
using Engine;
using NATS.Client.Core;
using NATS.Client.JetStream;
using NATS.Client.JetStream.Models;

namespace Game;

/// <summary>
/// Each channel is a subject of one stream, which keeps its latest messages. Reconnects by itself after an outage.
/// </summary>
internal sealed class NatsChatClient : IChatClient
{
    private const string StreamName = "chat";
    private const int MessagesPerChannel = 100;
    private const int LongestMessage = 8192;
    private static readonly TimeSpan MaxAge = TimeSpan.FromDays(30);

    /// <summary>For one request.</summary>
    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(5);

    /// <summary>Before a lost subscription is renewed.</summary>
    private static readonly TimeSpan RetryDelay = TimeSpan.FromSeconds(1);

    private readonly NatsConnection _connection;
    private readonly NatsJSContext _jetStream;
    private readonly CancellationTokenSource _disposed = new();
    private readonly Dictionary<string, CancellationTokenSource> _subscriptions = [];

    /// <summary>Canceled and replaced when the connection is lost: a restarted server has forgotten who listens.</summary>
    private CancellationTokenSource _connected = new();

    /// <summary>Since the connection was opened.</summary>
    private volatile bool _isStreamReady;
    private volatile bool _isOutageLogged;

    /// <summary>The last message, after which the next one is sent, so that they keep their order.</summary>
    private Task _lastPublished = Task.CompletedTask;

    public string UserId { get; }

    public event Action<ChatPost>? Heard;

    public NatsChatClient(Uri address, string user, string password, string userId)
    {
        UserId = userId;
        _connection = new(
            new()
            {
                Url = address.ToString(),
                Name = userId,
                AuthOpts = user.Length > 0 ? new() { Username = user, Password = password } : new(),
                TlsOpts = new() { Mode = address.IsLoopback ? TlsMode.Auto : TlsMode.Require },
            }
        );
        _connection.ConnectionDisconnected += (_, _) =>
        {
            _isStreamReady = false;
            Interlocked.Exchange(ref _connected, new()).Cancel();
            return ValueTask.CompletedTask;
        };
        _jetStream = new(_connection);
    }

    /// <summary>
    /// Channel names contain ids from the meta server. Escaped, a name is a single token: dots, wildcards and spaces in
    /// it cannot address other channels.
    /// </summary>
    internal static string GetSubject(string channel) =>
        $"{StreamName}.{Uri.EscapeDataString(channel).Replace(".", "%2E")}";

    private async Task OpenStream(CancellationToken token)
    {
        await _connection.ConnectAsync().AsTask().WaitAsync(token);
        if (_isStreamReady)
            return;
        try
        {
            await _jetStream.CreateStreamAsync(
                new(StreamName, [StreamName + ".*"])
                {
                    MaxMsgsPerSubject = MessagesPerChannel,
                    MaxMsgSize = LongestMessage,
                    MaxAge = MaxAge,
                },
                token
            );
        }
        // The stream exists with limits that the server's operator chose.
        catch (NatsJSApiException e) when (e.Error.ErrCode == 10058) { }
        _isStreamReady = true;
    }

    /// <param name="after">Delivers messages from after this time; null to start with the next new one.</param>
    private ValueTask<INatsJSConsumer> OpenChannel(
        string channel,
        DateTimeOffset? after,
        CancellationToken token
    ) =>
        _jetStream.CreateConsumerAsync(
            StreamName,
            new()
            {
                // Without a name, all clients would share one consumer and get a part of the messages each.
                Name = Guid.NewGuid().ToString("N"),
                // Not the list of filters: servers before 2.10 ignore it and would deliver all channels.
                FilterSubject = GetSubject(channel),
                DeliverPolicy =
                    after == null ? ConsumerConfigDeliverPolicy.New : ConsumerConfigDeliverPolicy.ByStartTime,
                OptStartTime = after?.AddTicks(1) ?? default,
                AckPolicy = ConsumerConfigAckPolicy.None,
                MemStorage = true,
            },
            token
        );

    public void Subscribe(string channel)
    {
        if (_subscriptions.ContainsKey(channel))
            return;
        CancellationTokenSource stop = CancellationTokenSource.CreateLinkedTokenSource(_disposed.Token);
        _subscriptions[channel] = stop;
        Task.Run(() => Listen(channel, stop.Token));
    }

    public void Unsubscribe(string channel)
    {
        if (_subscriptions.Remove(channel, out CancellationTokenSource? stop))
            stop.Cancel();
    }

    private async Task Listen(string channel, CancellationToken stop)
    {
        // The server's time, which need not be the time here.
        DateTimeOffset? last = null;
        while (!stop.IsCancellationRequested)
            try
            {
                await OpenStream(stop);
                using CancellationTokenSource lost = CancellationTokenSource.CreateLinkedTokenSource(
                    stop,
                    _connected.Token
                );
                INatsJSConsumer consumer = await OpenChannel(channel, last, stop);
                // If the connection is lost before the first message, the channel continues from here.
                last ??= consumer.Info.Created;
                _isOutageLogged = false;
                await foreach (
                    NatsJSMsg<byte[]> message in consumer.ConsumeAsync<byte[]>(cancellationToken: lost.Token)
                )
                {
                    last = message.Metadata?.Timestamp ?? last;
                    ChatPost post = Read(channel, message);
                    App.Post(() =>
                    {
                        if (!stop.IsCancellationRequested)
                            Heard?.Invoke(post);
                    });
                }
            }
            catch (OperationCanceledException) { }
            catch (Exception e)
            {
                if (stop.IsCancellationRequested)
                    return;
                if (!_isOutageLogged)
                    Log.Warning($"The chat is not connected and keeps trying: {e.Message}");
                _isOutageLogged = true;
                await Task.Delay(RetryDelay, CancellationToken.None);
            }
    }

    private static ChatPost Read(string channel, NatsJSMsg<byte[]> message)
    {
        Dictionary<string, object?>? payload = null;
        try
        {
            payload = JsonSerializer
                .Deserialize<Dictionary<string, JsonElement>>(message.Data)
                ?.ToDictionary(
                    pair => pair.Key,
                    pair =>
                        pair.Value.ValueKind switch
                        {
                            JsonValueKind.String => pair.Value.GetString(),
                            JsonValueKind.Number => pair.Value.GetDouble(),
                            _ => (object?)null,
                        }
                );
        }
        // The receiver reports messages without a payload. An escaped half of a surrogate pair is only found when the text
        // is read, as an InvalidOperationException.
        catch (Exception e) when (e is JsonException or InvalidOperationException) { }
        return new(
            channel,
            payload,
            ((message.Metadata?.Timestamp ?? DateTimeOffset.UnixEpoch) - DateTimeOffset.UnixEpoch).Ticks
        );
    }

    public void Publish(string channel, IReadOnlyDictionary<string, object?> payload, Action<string?> done)
    {
        byte[] data = JsonSerializer.SerializeToUtf8Bytes(payload);
        Task previous = _lastPublished;
        _lastPublished = Request(
            async token =>
            {
                await previous;
                // In an outage that the connection has not noticed yet, it would buffer the message and send it after the
                // reconnect, although the player was told that it failed.
                await _connection.PingAsync(token);
                PubAckResponse answer = await _jetStream.PublishAsync(
                    GetSubject(channel),
                    data,
                    cancellationToken: token
                );
                answer.EnsureSuccess();
                return true;
            },
            (_, error) => done(error)
        );
    }

    public void GetHistory(string channel, int count, Action<IReadOnlyList<ChatPost>?> done) =>
        Request(token => ReadHistory(channel, count, token), (posts, _) => done(posts));

    private async Task<IReadOnlyList<ChatPost>> ReadHistory(
        string channel,
        int count,
        CancellationToken token
    )
    {
        Queue<ChatPost> posts = [];
        INatsJSConsumer consumer = await OpenChannel(channel, DateTimeOffset.UnixEpoch, token);
        int stored = (int)consumer.Info.NumPending;
        if (stored == 0)
            return [];
        NatsJSFetchOpts all = new() { MaxMsgs = stored };
        await foreach (
            NatsJSMsg<byte[]> message in consumer.FetchNoWaitAsync<byte[]>(all, cancellationToken: token)
        )
        {
            posts.Enqueue(Read(channel, message));
            if (posts.Count > count)
                posts.Dequeue();
        }
        return [.. posts];
    }

    /// <summary>Runs a request in the background and hands its result or error to the main thread.</summary>
    private Task Request<T>(Func<CancellationToken, Task<T>> request, Action<T?, string?> done) =>
        Task.Run(async () =>
        {
            using CancellationTokenSource limit = CancellationTokenSource.CreateLinkedTokenSource(
                _disposed.Token
            );
            limit.CancelAfter(Timeout);
            (T? result, string? error) = (default, null);
            try
            {
                await OpenStream(limit.Token);
                result = await request(limit.Token);
            }
            catch (OperationCanceledException)
            {
                error = "The chat server does not answer";
            }
            catch (Exception e)
            {
                error = $"The chat server cannot be used: {e.Message}";
            }
            App.Post(() => done(result, error));
        });

    public void Dispose()
    {
        _disposed.Cancel();
        Task.Run(_connection.DisposeAsync().AsTask);
    }
}
