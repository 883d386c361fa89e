/*
 * Draws two panels, one for the state of the servers and one for reporting a faulty match. The
 * server panel asks for its data while it is being drawn and prints what is known so far, so
 * answers show up in a later pass. The complaint panel sends one debug tag per button and lists
 * what was sent.
 */
using MetaDebug;

namespace Game.UI2;

// State of the game servers, and reports of faulty matches.
public sealed partial class MainMenuDebugButtons
{
    private const string RequestingData = "(requesting data)";

    private readonly List<string> complainsSent = [];

    private void MetaDebugServerInfo(LinePrinter printer)
    {
        RequestOnlineMap();
        // Waits until the map is no longer being requested, then asks for the status once:
        // RequestServersStatus replaces Unknown, so the next pass does not ask again.
        if (currentOnlineMap != RequestingMap && currentServersStatus == Unknown)
            RequestServersStatus();
        printer.Print("Current online map: " + DescribeOnlineMap());
        printer.Print(ServersPrefix + currentServersStatus);
        if (printer.Button("Check if servers ready"))
            RequestServersStatus();
    }

    private void RequestServersStatus()
    {
        currentServersStatus = RequestingData;
        ExecDebugCmd("get_server_status");
    }

    private void MetaDebugComplain(LinePrinter printer)
    {
        printer.StartToggleButtons(6, 2);
        Complain("Black Match Result", "BlackMatchResult", "Black screen during match result");
        Complain("No Match Result", "NoMatchResult", "No match result");
        Complain("Match Making Error", "MatchMakingError", "Match making error");
        Complain("Lags In Battle", "LagsInBattle", "Lags in battle");
        Complain("Disconnect During Battle", "DisconnectDuringBattle", "Disconnects during battle");
        // Without a description the tag is sent, but no line is added to the list.
        Complain("Errors In Match Result Info", "ErrorsInMatchResult", null);
        foreach (string complaint in complainsSent)
            printer.Print(complaint + " sent");
        printer.Print("");
        if (printer.Button("Back To Menu"))
            metaDebugMode = EMetaDebugMode.Main;

        void Complain(string label, string tag, string? description)
        {
            // Pressing a button twice lists its complaint twice.
            if (Command(printer, label, "debug_tag_" + tag) && description != null)
                complainsSent.Add(description);
        }
    }
}
