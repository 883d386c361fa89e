using System.Net.Http.Headers;
using System.Text;
using Ostrel.JSON;

namespace Game;

/// <summary>
/// Sends events to a service as JSON, in batches every few seconds, in the background. The queue is limited: if the
/// service is unreachable, the oldest events are discarded.
/// </summary>
public sealed class AnalyticsPost : IAnalyticsService
{
    private const int MaxEvents = 200;
    private const int MaxEventLength = 8192;

    /// <summary>Delay after the first event, to collect more events in a batch.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(5);

    private static readonly HttpClient Http = new()
    {
        Timeout = TimeSpan.FromSeconds(15),
        MaxResponseContentBufferSize = 65536,
    };

    /// <summary>Maximum time for sending the last events when the program exits.</summary>
    private static readonly TimeSpan LastChance = TimeSpan.FromSeconds(1);

    /// <summary>Instances with events that were not sent yet.</summary>
    private static readonly HashSet<AnalyticsPost> Waiting = [];

    private readonly Queue<string> _events = [];
    private readonly Uri _address;
    private readonly AuthenticationHeaderValue _key;

    /// <summary>Null until the user id changes at run time.</summary>
    private string? _user;
    private int _level;

    private AnalyticsPost(Uri address, string key)
    {
        _address = address;
        _key = new("Bearer", key);
    }

    /// <summary>Null without a key, without consent, or if the connection would not be encrypted.</summary>
    public static IAnalyticsService? Open(ServicesConfig.Endpoint endpoint)
    {
        if (!endpoint.IsSet || !ServicesConfig.HasConsent)
            return null;
        if (IsSafe(endpoint.address, out Uri? address))
            return new AnalyticsPost(address, endpoint.key);
        Logger.LogErrorFormat("Events can't be sent to {0}: it needs https", endpoint.address);
        return null;
    }

    internal static bool IsSafe(
        string address,
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Uri? uri
    ) =>
        Uri.TryCreate(address, UriKind.Absolute, out uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri is { IsLoopback: true, Scheme: "http" });

    public void SetUser(string id) => _user = id;

    /// <summary>
    /// Before the account is loaded, the player of the last session; on the first start, an id of this installation.
    /// </summary>
    private static string KnownPlayer =>
        Account.IsInstanceCreated
            ? Account.Instance.PlayerId
            : Prefs.GetString("PlayerId", UserUtils.DeviceId);

    public void SetLevel(int level) => _level = level;

    public void Send(string eventName, Dictionary<string, object?>? parameters = null)
    {
        if (!ServicesConfig.HasConsent)
            return;
        string text = Json.Serialize(
            new Dictionary<string, object?>
            {
                ["event"] = eventName,
                ["user"] = _user ?? KnownPlayer,
                ["level"] = _level,
                ["time"] = Clock.Utc.ToUnixTimeMilliseconds(),
                ["parameters"] = parameters,
            },
            false
        );
        if (text.Length > MaxEventLength)
        {
            Logger.LogWarningFormat("The event {0} is too long to be sent", eventName);
            return;
        }
        lock (Waiting)
        {
            if (_events.Count == MaxEvents)
                _events.Dequeue();
            _events.Enqueue(text);
            if (!Waiting.Add(this))
                return;
        }
        _ = Task.Run(async () =>
        {
            await Task.Delay(Pause);
            await Post();
        });
    }

    /// <summary>Sends all queued events immediately, because the program exits.</summary>
    public static void Flush()
    {
        AnalyticsPost[] services;
        lock (Waiting)
            services = [.. Waiting];
        Task.WaitAll(Array.ConvertAll(services, service => Task.Run(service.Post)), LastChance);
    }

    private async Task Post()
    {
        string[] batch;
        lock (Waiting)
        {
            if (!Waiting.Remove(this))
                return;
            batch = [.. _events];
            _events.Clear();
        }
        try
        {
            using HttpRequestMessage request = new(HttpMethod.Post, _address)
            {
                Content = new StringContent(
                    $"[{string.Join(',', batch)}]",
                    Encoding.UTF8,
                    "application/json"
                ),
            };
            request.Headers.Authorization = _key;
            using HttpResponseMessage answer = await Http.SendAsync(request).ConfigureAwait(false);
            if (!answer.IsSuccessStatusCode)
                Logger.LogWarning($"{_address.Host} refused {batch.Length} events: {(int)answer.StatusCode}");
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException)
        {
            Logger.LogWarning(
                $"{_address.Host} can't be reached, {batch.Length} events are lost: {e.Message}"
            );
        }
    }
}
