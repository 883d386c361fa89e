/*
 * Draws the debug pages for general tools and account cheats, for server options and for the
 * online level. A button is drawn and tested by the same call, so a page method runs through on
 * each draw and acts where a call returns true. Server commands go through ExecDebugCmd. The level
 * page also depends on a reply: RequestOnlineMap asks for the value, HandleReply stores it in
 * currentOnlineMap, and later draws show it.
 */
using MetaDebug;

namespace Game.UI2;

// Shortcuts that change the account, and the choice of server options.
public sealed partial class MainMenuDebugButtons
{
    private const string VideoAdLogKey = "videoAdDebug";
    private const string ProxyKey = "force_proxy";
    /// <summary>
    /// Stands in currentOnlineMap while the reply is awaited. It must differ from Unknown, which is
    /// the value that triggers a request.
    /// </summary>
    private const string RequestingMap = "(requesting current map)";

    private readonly ActionButtonsContext cheatsContext = new();

    private void MetaDebugMain(LinePrinter printer)
    {
        printer.StartToggleButtons(6, 4);
        if (printer.ToggleActionButton("Video Ad Log"))
        {
            // Read into a local before the key is cleared, so the text is still there to send. An
            // empty log leaves the key alone and sends a fixed message.
            string log = Prefs.GetString(VideoAdLogKey);
            if (log.Length > 0)
                Prefs.Set(VideoAdLogKey, "");
            ClientManager.SendVideoAdLog(log.Length > 0 ? log : "Video Ad Debug Log is empty");
        }
        // Only 1 counts as on. The label shows the present state, and a click stores the opposite.
        bool isProxied = Prefs.GetInt(ProxyKey) == 1;
        if (printer.ToggleActionButton(isProxied ? "Proxy: ON" : "Proxy: off"))
        {
            Prefs.Set(ProxyKey, isProxied ? 0 : 1);
            Prefs.Save();
        }
        if (printer.ToggleActionButton("Test Meta Ping"))
            StartMetaPingTest();
        if (printer.ToggleActionButton("Region Priorities"))
            metaDebugMode = EMetaDebugMode.ClientRegionPriorities;
        if (printer.ToggleActionButton("Debug Shop"))
            metaDebugMode = EMetaDebugMode.Shop;
        if (printer.ToggleActionButton("Log notifications"))
            OstrelManager.ListAllPlannedNotifications_DebugOnly();
        MetaDebugCheats(printer);
    }

    private void MetaDebugCheats(LinePrinter printer)
    {
        printer.Print("--- META CHEATS:");
        printer.StartToggleButtons(cheatsContext, 5);
        Command(printer, "+ 50K currency", "add_currency_50k");
        Command(printer, "+ 500K currency", "add_currency_500k");
        Command(printer, "+ All Heroes", "unlock_all_heroes");
        Command(printer, "+ All Weap Skins", "unlock_all_weapon_skins");
        Command(printer, "+ All Hero Skins", "unlock_all_hero_skins");
        Command(printer, "+ All Flags", "unlock_all_flags");
        Command(printer, "+ All Hats", "unlock_all_hats");
        Command(printer, "+ All Emoji", "unlock_all_emoji");
        Command(printer, "+ 1d premium", "add_premium_minutes_1440");
        if (printer.ToggleActionButton("Skip Tutorial Scene"))
            Account.Instance.SetTutorialSceneFinished(null, null);
        // Preferences are cleared and the game quits only in the success callback, so a failed
        // reset leaves the local data as it was.
        if (printer.ToggleActionButton("ResetAcc+ClearPrefs"))
            ExecDebugCmd("reset_account", () =>
            {
                Prefs.Clear();
                App.Quit();
            });
        Command(printer, "Skip tutorial quests", "skip_tutorial_quests");
        // Unlike the button above, this keeps the preferences. It too quits only after the command
        // has succeeded.
        if (printer.ToggleActionButton("Reset Account"))
            ExecDebugCmd("reset_account", App.Quit);
        printer.FinishToggleButtons(false);
        printer.Print("---");
    }

    /// <summary>A button that sends one command.</summary>
    private bool Command(LinePrinter printer, string label, string command)
    {
        if (!printer.ToggleActionButton(label))
            return false;
        ExecDebugCmd(command);
        // Tells that the button was clicked, not that the command succeeded; the outcome reaches
        // only the callbacks in ExecDebugCmd.
        return true;
    }

    private void MetaDebugServerSettings(LinePrinter printer)
    {
        printer.StartToggleButtons(6, 3);
        Command(printer, "Force eu-central-1 region", "set_mm_region_eu-central-1");
        Command(printer, "Don't force region", "set_mm_region_no");
        Command(printer, "Match players normally", "set_match_making_speed_1");
        Command(printer, "Match players faster (x2)", "set_match_making_speed_2");
        Command(printer, "Match players faster (x3)", "set_match_making_speed_3");
        Command(printer, "Match players faster (x4)", "set_match_making_speed_4");
    }

    private void MetaDebugSetLevel(LinePrinter printer)
    {
        // Called on each draw, but it sends only while the value is still Unknown.
        RequestOnlineMap();
        printer.Print("Current level: " + DescribeOnlineMap());
        // The id -1 stands for no override, and DescribeOnlineMap checks for the same value.
        if (printer.Button("Disable level override"))
            ExecDebugCmd("set_online_map_-1");
        foreach (LevelsConfig.Level level in LevelsConfig.Instance.onlineLevels)
            if (printer.Button($"Set {level.id.GetName()} (id {level.id.value})"))
                ExecDebugCmd("set_online_map_" + level.id.value);
    }

    /// <summary>Sends the request only once.</summary>
    private void RequestOnlineMap()
    {
        if (currentOnlineMap != Unknown)
            return;
        // Set before the command is sent, so that draws made while the reply is pending return
        // above instead of asking again.
        currentOnlineMap = RequestingMap;
        ExecDebugCmd("get_online_map");
    }

    private string DescribeOnlineMap() => currentOnlineMap == "-1" ? "(no override set)" : currentOnlineMap;
}
