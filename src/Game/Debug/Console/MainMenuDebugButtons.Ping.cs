/*
 * Runs a series of timed pings to the meta server and shows and overrides the region priorities
 * used for matchmaking. StartMetaPingTest only resets the counters; the first ping is sent by
 * MetaDebugTestPing while it draws, and after that each finished command schedules the next one
 * through SendPingRequest. Send and reply times are kept in separate dictionaries under the same
 * key, and are matched when the table is drawn. The region screen draws from data that
 * OnRegionsUpdated and OnRegionPingError collect between draws.
 */
using MetaDebug;
using Utils.GameLift;

namespace Game.UI2;

// Measures the meta server's response time, and shows the regions used for matchmaking.
public sealed partial class MainMenuDebugButtons
{
    private const int PingsInTest = 10;

    private readonly Dictionary<string, int> MetaPingSentTime = [];
    private readonly Dictionary<string, int> MetaPingNotificationReplyTime = [];
    /// <summary>
    /// Number of errors by region and address, as counted by OnRegionPingError.
    /// </summary>
    private readonly Dictionary<string, int> pingMeasurementErrors = [];
    private Dictionary<string, int> lastRegionPriorityData = [];
    private int numRegionPriorityUpdates;
    /// <summary>
    /// Earliest time for the first ping of a test. Later pings are timed from lastRequestSentTime.
    /// </summary>
    private double metaPingNextTime;
    private int metaPingTestId;
    private int metaPingCounter;
    private double lastRequestSentTime;
    /// <summary>
    /// Holds the connection's reconnect count at the start of the test. The screen shows the
    /// difference, so earlier reconnects don't count.
    /// </summary>
    private int numDisconnects;

    /// <summary>Identifies the current test, so that pings of an older one are dropped.</summary>
    private int _pingTest;

    public void HandleMetaPingNotificationReply(string id) =>
        MetaPingNotificationReplyTime[id] = RealMilliseconds;

    /// <summary>
    /// Old times stay on screen until the first ping is sent, about a second later, because
    /// MetaPingSentTime is cleared there and not here.
    /// </summary>
    private void StartMetaPingTest()
    {
        metaDebugMode = EMetaDebugMode.MetaPingTest;
        numDisconnects = Meta.ServerConnection.numReconnectsToMeta;
        metaPingCounter = 0;
        // Makes a SendPingRequest that still waits for the previous test end without sending, so
        // two chains never feed the same counter.
        _pingTest++;
        // A random starting point makes it unlikely that a late reply from an earlier test matches
        // a key of this one. From 500, the ten pings get the numbers 501 to 510.
        metaPingTestId = RandomUtils.Next(100000);
        metaPingNextTime = Clock.Real + 1;
    }

    private void SendMetaPingRequest()
    {
        lastRequestSentTime = Clock.Real;
        if (metaPingCounter >= PingsInTest)
            return;
        metaPingTestId++;
        metaPingCounter++;
        string key = PingPrefix + metaPingTestId;
        MetaPingSentTime[key] = RealMilliseconds;
        // Copied to a local so that Next carries the number of the test that sent this ping, even
        // if _pingTest has changed by the time the command ends.
        int test = _pingTest;
        // Next is passed for both success and failure, so one failed ping doesn't end the series.
        ExecDebugCmd(key, Next, Next);

        void Next() => Run(SendPingRequest(test));
    }

    /// <summary>
    /// Keeps pings at least a second apart, counted from sending and not from the reply. With a
    /// reply after 0.2 s, the checks come at about 0.2, 0.53, 0.86 and 1.19 s, and the last one
    /// sends. If the reply took longer than a second, the next ping goes out without a wait.
    /// </summary>
    private IEnumerator<Wait> SendPingRequest(int test)
    {
        while (Clock.Real < lastRequestSentTime + 1)
            yield return Wait.RealSeconds(0.33f);
        if (test == _pingTest)
            SendMetaPingRequest();
    }

    private void MetaDebugTestPing(LinePrinter printer)
    {
        printer.Print($"Testing ping to meta at {ServerName}");
        printer.Print(
            $"Test {metaPingCounter} of {PingsInTest}, num disconnects: {Meta.ServerConnection.numReconnectsToMeta - numDisconnects}"
        );
        // The counter becomes 1 with the first ping, so this branch runs once per test although
        // the method is called for each draw.
        if (Clock.Real >= metaPingNextTime && metaPingCounter == 0)
        {
            MetaPingSentTime.Clear();
            SendMetaPingRequest();
        }
        if (MetaPingSentTime.Count == 0)
            return;
        printer.StartToggleButtons(MetaPingSentTime.Count);
        for (int i = 1; i <= MetaPingSentTime.Count; i++)
            printer.ToggleActionButton($"# {i}");
        printer.Print("Direct Requests");
        PrintTimes(MetaPingAccountReplyTime);
        printer.Print("Notifications");
        PrintTimes(MetaPingNotificationReplyTime);

        // Prints one cell per sent ping, in the order of MetaPingSentTime, so both rows line up
        // with the numbers above. A ping sent at 5000 and answered at 5140 shows 140; one without
        // a reply shows "N/A".
        void PrintTimes(Dictionary<string, int> replies)
        {
            printer.StartToggleButtons(MetaPingSentTime.Count);
            foreach ((string key, int sent) in MetaPingSentTime)
                printer.ToggleActionButton(
                    replies.TryGetValue(key, out int answered) ? (answered - sent).ToString() : "N/A"
                );
        }
    }

    /// <summary>
    /// Replaces the dictionary instead of changing it, so a loop that is drawing the old one is not
    /// disturbed.
    /// </summary>
    private void OnRegionsUpdated(Dictionary<string, int> priorities)
    {
        lastRegionPriorityData = priorities;
        numRegionPriorityUpdates++;
    }

    private void OnRegionPingError(RegionPrioritiesCalculator.LatencyMeasurementError error)
    {
        string key = $"{error.region} [{error.endPoint.Address}]";
        // A missing key counts as 0, so the first error stores 1.
        pingMeasurementErrors[key] = pingMeasurementErrors.GetValueOrDefault(key) + 1;
    }

    private void MetaRegionPriorities(LinePrinter printer)
    {
        RegionPrioritiesConfig config = RegionPrioritiesConfig.Instance;
        Account account = Account.Instance;
        printer.Print(
            $"Num RP updates: {numRegionPriorityUpdates}; High = {config.highPriorityThreshold} Medium = {config.mediumPriorityThreshold}"
        );
        string disabled = string.Join(
            ' ',
            config.regions.Where(region => region.disableRegion).Select(region => region.name)
        );
        printer.Print(
            disabled.Length == 0 ? " (no disabled regions set)" : "Some regions DISABLED: " + disabled
        );
        if (account.UseManualMatchmakingRegions)
        {
            printer.Print(
                "Client uses manual priorities: true: " + string.Join(' ', account.ManualPriorityRegions)
            );
            // An empty dictionary is what returns the account to automatic selection.
            if (printer.Button("Auto-select region"))
                SetRegions([], "auto-selected", "auto");
        }
        else
            printer.Print("Client uses manual priorities: false. Click region to set one.");
        if (printer.Button("Request ping servers data"))
            RegionPrioritiesCalculator.Instance.ForceUpdateRegionPriorities();
        printer.StartToggleButtons(lastRegionPriorityData.Count, 5);
        // A click sends a dictionary with just this region at priority 1, so the others are left
        // out of the manual choice.
        foreach ((string region, int priority) in lastRegionPriorityData)
            if (printer.ToggleActionButton($"{region}: {priority}{Latency(region)}"))
                SetRegions(new() { [region] = 1 }, region, "manual");
        foreach ((string key, int count) in pingMeasurementErrors)
            printer.Print($"Errors in {key}: {count}");
        if (pingMeasurementErrors.Count == 0)
            printer.Print("(no ping measurement errors occurred)");

        // Gives " / 45" for a latency of 45, and nothing when none is known for the region.
        static string Latency(string region) =>
            RegionPrioritiesCalculator.Instance.GetLatency(region) is { } latency ? $" / {latency}" : "";

        // The processing message stays up until the account calls back, and both outcomes close
        // it. The kind is used only in the error text.
        void SetRegions(Dictionary<string, int> priorities, string to, string kind)
        {
            ShowDebugProcessing($"Setting match making region to {to}");
            account.UpdateRegionPriorities(priorities, true, isDone =>
            {
                if (isDone)
                    CloseDebugProcessing("OK");
                else
                    CloseDebugProcessingWithError($"Failed to set {kind} region priorities");
            });
        }
    }
}
