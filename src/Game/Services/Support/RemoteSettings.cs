using Ostrel.JSON;

namespace Game;

/// <summary>Feature switches that can be changed at run time, loaded from a small JSON document.</summary>
public static class RemoteSettings
{
    private static readonly HttpClient Http = new()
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

    /// <summary>Raises <see cref="Updated"/> after a successful request; otherwise nothing changes.</summary>
    public static void ForceUpdate()
    {
        string address = ServicesConfig.Instance.remoteSettings;
        if (!ServicesConfig.HasConsent)
            return;
        if (AnalyticsPost.IsSafe(address, out Uri? uri))
            _ = Task.Run(() => Fetch(uri));
        else
            Logger.LogErrorFormat("Can't load the remote settings from {0}: https is required", address);
    }

    private static async Task Fetch(Uri address)
    {
        try
        {
            string text = await Http.GetStringAsync(address).ConfigureAwait(false);
            App.Post(() => Apply(text));
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException)
        {
            Logger.LogWarning($"Can't load the remote settings from {address.Host}: {e.Message}");
        }
    }

    internal static void Apply(string json)
    {
        if (Json.Deserialize(json) is not Dictionary<string, object?> values)
        {
            Logger.LogWarning("The remote settings are not a JSON object");
            return;
        }
        _values = values;
        Updated?.Invoke();
    }
}
