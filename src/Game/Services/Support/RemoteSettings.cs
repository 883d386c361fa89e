using Ostrel.JSON;

namespace Game;

/// <summary>Switches that the studio can throw while the game runs: a small JSON document, read when asked.</summary>
public static class RemoteSettings
{
    private static readonly HttpClient _http = new()
    {
        Timeout = TimeSpan.FromSeconds(15),
        MaxResponseContentBufferSize = 65536,
    };

    private static Dictionary<string, object?> _values = [];

    public static event Action? Updated;

    static RemoteSettings() =>
        App.Resetting += () =>
        {
            _values = [];
            Updated = null;
        };

    public static bool IsSet => ServicesConfig.Instance.remoteSettings.Length > 0;

    public static bool HasKey(string key) => _values.ContainsKey(key);

    public static bool GetBool(string key) => _values.GetValueOrDefault(key) is true;

    /// <summary>The answer comes as <see cref="Updated"/>. Without one everything stays.</summary>
    public static void ForceUpdate()
    {
        string address = ServicesConfig.Instance.remoteSettings;
        if (!ServicesConfig.HasConsent)
            return;
        if (AnalyticsPost.IsSafe(address, out Uri? uri))
            _ = Task.Run(() => Fetch(uri));
        else
            Logger.LogErrorFormat("Settings can't be read from {0}: it needs https", address);
    }

    private static async Task Fetch(Uri address)
    {
        try
        {
            string text = await _http.GetStringAsync(address).ConfigureAwait(false);
            App.Post(() => Apply(text));
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException)
        {
            Logger.LogWarning($"{address.Host} has no settings: {e.Message}");
        }
    }

    internal static void Apply(string json)
    {
        if (Json.Deserialize(json) is not Dictionary<string, object?> values)
        {
            Logger.LogWarning("The remote settings are no JSON object");
            return;
        }
        _values = values;
        Updated?.Invoke();
    }
}
