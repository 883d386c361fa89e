using Game;
using MetaDebug;

// Buttons that send commands to the game server, and the server's responses.
public sealed partial class DebugHUD
{
    private static readonly string[] StatsHeader =
    [
        "Player",
        "Kills",
        "Deaths",
        "Reconnects",
        "Mem (MB)",
        "Avg FPS",
        "Avg Ping",
        "FPS",
        "Ping",
    ];

    private readonly List<string> _currentSrvLog = [];
    private readonly List<ServerPlayerStatsMessage.PlayerStats> perPlayerStats = [];
    private bool drawServerLog;
    private bool showFullDebugMenu;
    private bool showContextMenu;
    private bool showServerPlayerStats;
    private double receivingLogTime;
    private float logScroll;
    private int ServerMemoryUsageMB;

    /// <summary>Height of the statistics in the previous frame.</summary>
    private float metaDebugHeight;

    public void HandleServerStatsMessage(ServerPlayerStatsMessage msg)
    {
        ServerMemoryUsageMB = msg.MemoryUsedOnServerMB;
        // The lists are copied because message objects are reused.
        perPlayerStats.Clear();
        perPlayerStats.AddRange(msg.players);
    }

    public void OnSrvLogReceived(string s)
    {
        _currentSrvLog.Add(s);
        receivingLogTime = Clock.SinceLoad + 0.5;
    }

    public void ClearSrvLog()
    {
        logScroll = 0;
        receivingLogTime = Clock.SinceLoad + 2;
        OnlineGameDebug.OnServerLogReceived -= OnSrvLogReceived;
        OnlineGameDebug.OnServerLogReceived += OnSrvLogReceived;
        _currentSrvLog.Clear();
    }

    public static Color ChoosePingColor(int value) =>
        value is >= 0 and <= 170 ? ColorGreen
        : value is >= 0 and <= 260 ? ColorYellow
        : ColorRed;

    public static Color ChooseFpsColor(int value) =>
        value >= 30 ? ColorGreen
        : value >= 10 ? ColorYellow
        : ColorRed;

    private void DrawOnlineButtons(BattleManager battle)
    {
        if (drawServerLog)
            DrawServerLog();
        if (showServerPlayerStats)
            DrawServerPlayerStats();
        Column column = new(App.ScreenSize.X - 105, App.ScreenSize.Y * 0.5f - 200);
        if (column.Button(showFullDebugMenu ? "<Debug>" : "[Debug]"))
            showFullDebugMenu = !showFullDebugMenu;
        if (column.Button(showContextMenu ? "<ctxDebug>" : "[ctxDebug]"))
            showContextMenu = !showContextMenu;
        if (column.Button("!SrvStats"))
            showServerPlayerStats = !showServerPlayerStats;
        if (showContextMenu)
        {
            Command("Test AB", "test-assetbundles");
            Command("AB Log", "assetbundles-log");
            if (battle.GameLogic is ScavengingGameLogic)
            {
                Command("+zombie", "spawn_zombie");
                if (Command("show zmb", "show_zombies"))
                    OnlineGameDebug.ShowLocalZombies();
            }
        }
        if (!showFullDebugMenu)
            return;
        Command("Respawn", "respawn");
        Command("Version", "get_version");
        Command("Use AI", "use_ai");
        Command("Toggle AI", "toggle_ai");
        Command("Debug HP", "debug-hp");
        Command("Finish match", "finish_match");
        Command("Log Buffs", "log-buffs");
        if (column.Button(NetworkClientProfiler.EnableProfiler ? "No Stat" : "Net Stat"))
            NetworkClientProfiler.EnableProfiler = !NetworkClientProfiler.EnableProfiler;
        if (column.Button("Net Packets"))
            NetworkClientProfiler.OutputStatsToLog();
        DrawPointsButton(column);
        if (column.Button("Server Log"))
            drawServerLog = !drawServerLog;

        bool Command(string label, string command)
        {
            if (!column.Button(label))
                return false;
            OnlineGameDebug.SendDebugMessageToGameServer(command);
            return true;
        }
    }

    private void DrawServerLog()
    {
        Vector2 screen = App.ScreenSize;
        Panes.Draw(new(32, 32, screen.X - 64, screen.Y - 64), 4);
        ShadowLabel(37, 37, "SERVER-SIDE LOG");
        bool isReceiving = Clock.SinceLoad <= receivingLogTime;
        if (Ask(42, "Full Log"))
            OnlineGameDebug.SendDebugMessageToGameServer("srv-log-full");
        if (Ask(147, "Last 25"))
            OnlineGameDebug.SendDebugMessageToGameServer("srv-log-last", 25);
        if (Ask(252, "POINT LOGIC"))
            OnlineGameDebug.SendDebugMessageToGameServerStringParam("srv-log-sub", "POINT LOGIC");
        float y = 105;
        if (isReceiving)
        {
            ShadowLabel(57, y, "(receiving log...)");
            y += 23;
        }
        int first = 0;
        if (_currentSrvLog.Count > 10)
        {
            logScroll = Overlay.Slider(new(132, y, screen.X * 0.5f, 23), logScroll, 0, _currentSrvLog.Count);
            first = (int)logScroll;
            ShadowLabel(57, y, $"{first}/{_currentSrvLog.Count}");
            y += 23;
        }
        for (int i = first; i < _currentSrvLog.Count && y < screen.Y - 55; i++, y += 23)
            ShadowLabel(57, y, _currentSrvLog[i]);

        bool Ask(float x, string label)
        {
            bool pressed = Overlay.Button(new(x, 60, ButtonWidth, ButtonHeight), isReceiving ? "..." : label);
            if (!pressed || isReceiving)
                return false;
            ClearSrvLog();
            return true;
        }
    }

    private void DrawServerPlayerStats()
    {
        Vector2 screen = App.ScreenSize;
        Rect area = new(screen.X * 0.1f, 50, screen.X * 0.8f, metaDebugHeight);
        Panes.Draw(area, 4);
        LinePrinter printer = new(area);
        printer.Print("Server Player Stats");
        printer.Print("Server memory usage (MB): " + ServerMemoryUsageMB);
        printer.Print("");
        printer.StartToggleButtons(StatsHeader.Length);
        foreach (string column in StatsHeader)
            printer.ToggleActionButton(column);
        printer.Print("");
        foreach (ServerPlayerStatsMessage.PlayerStats stats in perPlayerStats)
        {
            printer.StartToggleButtons(StatsHeader.Length);
            printer.ToggleActionButton(stats.Name);
            Cell(stats.NumKills, Color.White);
            Cell(stats.NumDeaths, Color.White);
            Cell(stats.NumReconnects - 1, Color.White);
            Cell(stats.MemoryUsageMB, Color.White);
            Cell(stats.FpsAvg100, ChooseFpsColor(stats.FpsAvg100));
            Cell(stats.LatencyAvg100, ChoosePingColor(stats.LatencyAvg100));
            Cell(stats.FpsLatest, ChooseFpsColor(stats.FpsLatest));
            Cell(stats.LatencyLatest, ChoosePingColor(stats.LatencyLatest));
            Overlay.TextColor = Color.White;
        }
        metaDebugHeight = printer.GetHeightOfContent() + 10;

        void Cell(int value, Color color)
        {
            Overlay.TextColor = color;
            printer.ToggleActionButton(value.ToString());
        }
    }
}
