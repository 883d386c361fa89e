using System.Net;
using System.Net.Sockets;

namespace Game;

/// <summary>Game server regions with their latency, and the regions that the player selected.</summary>
public sealed class RegionPrioritiesConfig : ConfigSingleton<RegionPrioritiesConfig>
{
    public enum Priority
    {
        High,
        Medium,
        Low,
    }

    public sealed class RegionData
    {
        /// <summary>Region name used by the server and by latency measurements.</summary>
        public string name = "";
        public string localizationName = "";
        public string pingServerHostName = "";

        /// <summary>Excluded from latency measurements.</summary>
        public bool disableRegion;

        [NonSerialized]
        public Priority priority;

        [NonSerialized]
        public bool selected;
    }

    public sealed class ColorData
    {
        public Priority priority;
        public Color color;
    }

    private const int ProbePort = 8080;

    public int highPriorityThreshold = 1;
    public int mediumPriorityThreshold = 2;
    public ColorData[] colors = [];
    public RegionData[] regions = [];

    private Dictionary<string, IPEndPoint[]>? _endPoints;

    /// <summary>
    /// IPv4 addresses to measure for each region. Resolves host names, so call it from a background thread.
    /// </summary>
    public Dictionary<string, IPEndPoint[]> Regions
    {
        get
        {
            if (_endPoints != null)
                return _endPoints;
            Dictionary<string, IPEndPoint[]> found = [];
            bool isComplete = true;
            foreach (RegionData region in regions)
            {
                if (region.pingServerHostName.Length == 0)
                {
                    if (!region.disableRegion)
                        Logger.LogError($"There is no ping server name configured  for region {region.name}");
                    continue;
                }
                try
                {
                    IPAddress[] addresses = Dns.GetHostAddresses(
                        region.pingServerHostName,
                        AddressFamily.InterNetwork
                    );
                    found[region.name] = Array.ConvertAll(addresses, a => new IPEndPoint(a, ProbePort));
                }
                catch (Exception e) when (e is SocketException or ArgumentException)
                {
                    Logger.LogError($"Can't resolve the servers of region {region.name}: {e.Message}");
                    isComplete = false;
                }
            }
            if (isComplete)
                _endPoints = found;
            return found;
        }
    }

    protected override void OnLoaded() => Account.OnChanged += SelectByAccount;

    /// <summary>Applies new latency measurements: priority 1 is the fastest region.</summary>
    public void UpdateRegionPriorities(Dictionary<string, int> priorities)
    {
        foreach (RegionData region in regions)
            if (priorities.TryGetValue(region.name, out int number))
                region.priority =
                    number <= highPriorityThreshold ? Priority.High
                    : number <= mediumPriorityThreshold ? Priority.Medium
                    : Priority.Low;
    }

    public RegionData? GetRegionData(string name) => Array.Find(regions, region => region.name == name);

    public Color GetRegionPriorityColor(Priority priority) =>
        Array.Find(colors, item => item.priority == priority)?.color ?? new Color(0, 1, 1);

    /// <summary>Sends the selected regions, or the fastest ones if none is selected.</summary>
    public void SendChangeRegionRequest(bool manual, Action<bool>? done = null)
    {
        UIManager
            .Instance.OrNull()
            ?.ShowDialogMessage(
                TextsManager.GetText("settings_change_playable_region").ToUpperInvariant(),
                owner: this
            );
        RegionData[] chosen = Array.FindAll(regions, region => region.selected);
        if (chosen.Length == 0)
            chosen = Array.FindAll(regions, region => region.priority == Priority.High);
        Dictionary<string, int> priorities = manual ? chosen.ToDictionary(region => region.name, _ => 1) : [];
        Account.Instance.UpdateRegionPriorities(priorities, manual: true, success =>
        {
            UI2.DialogMessageScreen.EndPrompt(this);
            SelectByAccount();
            done?.Invoke(success);
        });
    }

    private void SelectByAccount()
    {
        if (LaunchParams.Offline)
            return;
        string[] chosen = Account.Instance.ManualPriorityRegions ?? [];
        foreach (RegionData region in regions)
            region.selected = region.name.Length > 0 && chosen.Contains(region.name);
    }
}
