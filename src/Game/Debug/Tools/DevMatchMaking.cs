/*
 * Draws the developer room as an overlay panel and starts the match once the room is ready.
 * Buttons and chat only send text commands to the server; what the panel shows comes from DMData,
 * the last reported state. OnOverlay draws that state, while OnFrame watches the countdown and
 * enters the match. Both do nothing while the panel is hidden, so Show must be called first.
 */
using Game;
using Game.Meta;
using Account = Game.Account;

namespace MetaDebug;

/// <summary>A room on the meta server where developers meet to start a match together.</summary>
public sealed class DevMatchMaking : SingletonCrossSceneAutoCreate<DevMatchMaking>
{
    private const int ChatLinesShown = 8;

    /// <summary>The server removes players who send nothing for longer.</summary>
    private static readonly TimeSpan KeepAlive = TimeSpan.FromMinutes(2);
    private static readonly Color Ready = new(0, 1, 0);

    /// <summary>The state of the room as last reported by the server.</summary>
    public static DevMMData DMData = new();

    /// <summary>
    /// Height of the content as measured by the last full draw. The background is drawn before the
    /// content, so a change in the number of lines reaches the panel size one draw later.
    /// </summary>
    private static float _metaDebugHeight = 400;

    private readonly ActionButtonsContext playersList = new();
    private bool Minimized;
    private bool IsVisible;
    private string strSay = "";

    /// <summary>
    /// Static state outlives the instance, so a reset of the app has to replace the room by hand.
    /// </summary>
    static DevMatchMaking() => App.Resetting += () => DMData = new();

    private static DateTime Now => Clock.Utc.UtcDateTime;
    /// <summary>
    /// The cast drops the fraction: with 0.9 seconds left this is 0, so OnFrame starts the match up
    /// to a second before the given time. It turns negative afterwards.
    /// </summary>
    private static int SecondsToStart => (int)(DMData.startMatchAtTimeUTC - Now).TotalSeconds;

    public void Show() => IsVisible = true;

    public void Hide() => IsVisible = false;

    private static void ExecDebugCmd(string cmd) => Account.Instance.ExecDebugCmd(cmd, null, null);

    protected override void OnFrame()
    {
        if (!IsVisible)
            return;
        // The text box handles Return itself while it has focus.
        if (!Minimized && Keys.WentDown(Key.Return))
            Say();
        // Both conditions are needed, because a start time in the past means nothing until all
        // players are ready.
        if (!DMData.allReady || SecondsToStart > 0)
            return;
        // Each report starts only one match.
        DMData.allReady = false;
        Hide();
        ClientManager.Instance.EnterOnlineMatch("");
    }

    private void Say()
    {
        if (strSay.Length == 0)
            return;
        // Underscores separate the parts of a command, so those in the text are swapped out: "a_b"
        // is sent as "dm_say_vesk1_a~b".
        ExecDebugCmd("dm_say_vesk1_" + strSay.Replace('_', '~'));
        strSay = "";
    }

    protected override void OnOverlay()
    {
        if (!IsVisible || !UIManager.EnableDebugUI)
            return;
        float width = App.ScreenSize.X;
        string ready = $"{DMData.players.Count(player => player.IsReady)}/{DMData.players.Length}";
        if (Minimized)
        {
            if (Overlay.Button(new(width * 0.375f, 0, width / 4, 40), $"DEV MATCH. Ready: {ready}"))
                Minimized = false;
            return;
        }
        Rect area = new(width * 0.1f, 50, width * 0.8f, _metaDebugHeight);
        Panes.DrawModal(area);
        LinePrinter printer = new(area);
        MetaTestMain(printer, ready);
        _metaDebugHeight = printer.GetHeightOfContent() + 10;
    }

    private void MetaTestMain(LinePrinter lp, string strNumReady)
    {
        lp.Print($"DEV Match Making. Players ready: {strNumReady}");
        lp.Print("");
        lp.Print("Players:");
        DrawPlayers(lp);
        // Null until the server's player list contains this account. Pressing Join changes nothing
        // here by itself; the next report does.
        DevMMData.Player? me = Array.Find(DMData.players, p => p.PlayerId == Account.Instance.PlayerId);
        if (me == null)
        {
            lp.Print("You are not part of this room.");
            if (lp.Button("Join"))
                ExecDebugCmd("dm_join_vesk1");
        }
        else if (lp.Button(me.IsReady ? "Set Not Ready" : "Set Ready"))
            ExecDebugCmd(me.IsReady ? "dm_ready_vesk1_0" : "dm_ready_vesk1_1");
        if (lp.HalfButton1("Leave"))
        {
            ExecDebugCmd("dm_leave_vesk1");
            Hide();
        }
        if (lp.HalfButton2("Minimize"))
            Minimized = true;
        if (me != null)
        {
            lp.Print("");
            lp.Print(
                DMData.allReady
                    ? $"All Players Ready. Starting match in {SecondsToStart} sec"
                    : "Waiting for all to be ready"
            );
            lp.Print("");
        }
        lp.Print("-- CHAT");
        foreach (string line in DMData.chat.TakeLast(ChatLinesShown))
            lp.Print(line);
        if (me != null)
        {
            // Return pressed inside the box is reported through isSubmitted, and Say ignores empty
            // text, so an empty submit sends nothing.
            strSay = lp.TextBox(strSay, 1, out bool isSubmitted);
            if (lp.ButtonWithTextAfterIt("Send", 200, "") || isSubmitted)
                Say();
        }
        if (Now - DMData.lastUpdateTimeUTC <= KeepAlive)
            return;
        // Stamped before the command goes out, so the following draws don't send it again while
        // the answer is pending. A repeated join is what keeps the player in the room when no
        // update has come for two minutes.
        DMData.lastUpdateTimeUTC = Now;
        ExecDebugCmd("dm_join_vesk1");
    }

    private void DrawPlayers(LinePrinter lp)
    {
        // The button context remembers its layout between draws and must be told when the number
        // of players differs.
        if (playersList.N != DMData.players.Length)
            playersList.ButtonCountChanged();
        lp.StartToggleButtons(playersList, 5);
        foreach (DevMMData.Player player in DMData.players)
        {
            Overlay.TextColor = player.IsReady ? Ready : Color.White;
            lp.ToggleSlimActionButton(player.Name);
        }
        // The text color is shared by the whole overlay, so it is put back before anything else is
        // drawn.
        Overlay.TextColor = Color.White;
        lp.FinishToggleButtons(true);
    }
}
