/*
 * Draws the developers' overlay during a battle. Init starts a coroutine that looks once a second
 * for the UI, battle and client managers and keeps the results in static flags; OnOverlay draws
 * nothing until the first two are set. It then shows warnings, control points and object logs, and
 * adds the offline or online buttons only while no tutorial runs. A Column places buttons, and
 * ShadowLabel writes text, also for the traffic profiler.
 */
using Game;
using KNet;

/// <summary>
/// Developer overlay during battles: buttons that change the battle, and the server's statistics and log.
/// </summary>
public sealed partial class DebugHUD : SingletonCrossSceneAutoCreate<DebugHUD>
{
    private const int ButtonWidth = 100;
    private const int ButtonHeight = 40;
    private const int ButtonStep = 50;

    // Updated once a second.
    public static bool UiManagerReady { get; private set; }
    public static bool BattleManagerReady { get; private set; }
    public static bool ClientManagerReady { get; private set; }

    private static readonly Color ColorRed = new(1, 0.2f, 0.2f);
    private static readonly Color ColorYellow = new(1, 1, 0.5f);
    private static readonly Color ColorGreen = new(0, 1, 0);

    /// <summary>
    /// Static flags outlive a scene, so a reset clears them; otherwise they could report managers
    /// that are gone until the next check.
    /// </summary>
    static DebugHUD() =>
        App.Resetting += () => UiManagerReady = BattleManagerReady = ClientManagerReady = false;

    private Coroutine? _checks;

    /// <summary>True if there is a battle and it has started.</summary>
    public static bool IsGameStarted
    {
        get
        {
            if (BattleManager.Instance.OrNull() is { } battle)
                return battle.IsGameStarted;
            // Lowers the flag at once, because the coroutine can take up to a second to notice
            // that the battle is gone.
            BattleManagerReady = false;
            return false;
        }
    }

    /// <summary>Called by each battle and by the screens.</summary>
    public void Init()
    {
        // Repeated calls keep the running coroutine, since ??= starts one only while _checks is
        // null. With the debug UI off nothing starts, but a later call still can.
        if (UIManager.EnableDebugUI)
            _checks ??= Run(ShowDebugButtonsCheck());
    }

    private static IEnumerator<Wait> ShowDebugButtonsCheck()
    {
        while (true)
        {
            UiManagerReady = UIManager.Instance.Exists();
            BattleManagerReady = BattleManager.Instance.Exists();
            ClientManagerReady = ClientManager.Instance.Exists();
            yield return Wait.Seconds(1);
        }
    }

    public static void ShadowLabel(Rect rect, string text, Color color)
    {
        // The black copy comes first, one unit right and down, so that the coloured text covers
        // it. The overlay's colour is shared, so the old one is put back for whatever is drawn
        // next.
        Color old = Overlay.Color;
        Overlay.Color = Color.Black;
        Overlay.Label(rect with { X = rect.X + 1, Y = rect.Y + 1 }, text);
        Overlay.Color = color;
        Overlay.Label(rect, text);
        Overlay.Color = old;
    }

    public static void ShadowLabel(float x, float y, string text, Color color) =>
        ShadowLabel(new(x, y, App.ScreenSize.X - x - 10, 20), text, color);

    public static void ShadowLabel(float x, float y, string text) => ShadowLabel(x, y, text, Color.White);

    protected override void OnOverlay()
    {
        if (!UIManager.EnableDebugUI || !UiManagerReady || !BattleManagerReady)
            return;
        // The flag can be up to a second old, so the battle may already be gone and is checked for
        // null below.
        BattleManager? battle = BattleManager.Instance.OrNull();
        if (
            battle?.GameLogic.OrNull()?.GetExpectedMissionType() is { } expected
            && battle.MissionType != expected
        )
            ShadowLabel(64, 64, $"LEVEL ID/CONFIG MISMATCH. Expected game mode: {expected}", ColorRed);
        if (ControlPoint.DebugControlPoints)
        {
            DrawPoints();
            battle
                ?.GameLogic.OrNull()
                ?.AIManager?.DrawDebugUI(new(new(120, 100, App.ScreenSize.X * 0.5f, App.ScreenSize.Y)));
        }
        foreach (ObjectLog log in objLogs.Values)
            DrawRealtimeLog(log);
        if (GameUI.ShowClickedWidget && Pointers.Focus is { } selected)
            ShadowLabel(5, 5, selected.Name);
        if (battle is not { TutorialState: TutorialState.None })
            return;
        if (NetworkEnviroment.IsOffline)
            DrawOfflineButtons(battle);
        else if (NetworkEnviroment.IsClient)
            DrawOnlineButtons(battle);
    }

    private static void DrawPoints()
    {
        if (!Camera.Main.Exists())
            return;
        List<ControlPoint> points = [];
        Scenes.FindAll(points);
        foreach (ControlPoint point in points)
        {
            Vector3 view = Camera.Main.ToView(point.Object.Position);
            if (view.Z <= 0)
                continue;
            // View coordinates run from 0 to 1 with Y upwards, while the overlay's Y runs
            // downwards: (0.25, 0.75) on a screen of 1920 x 1080 is drawn at (480, 270).
            Vector2 screen = App.ScreenSize;
            ShadowLabel(
                new(view.X * screen.X, (1 - view.Y) * screen.Y, 200, 20),
                $"{point.Object.Name}: {point.syncData.state} {point.syncData.captureProgress:P0}",
                Color.White
            );
        }
    }

    /// <summary>A column of buttons that continues to the left at the window's lower edge.</summary>
    private sealed class Column(float x, float top)
    {
        /// <summary>
        /// Only ever counts up, so each drawing pass needs a new Column.
        /// </summary>
        private int _count;

        public bool Button(string label)
        {
            // At least one row, so that DivRem gets no zero divisor in a very low window. With a
            // height of 1080 and top = 100 there are 19 rows; the twentieth button goes to row 0
            // of column 1, 105 units further left.
            int rows = Math.Max(1, (int)((App.ScreenSize.Y - top) / ButtonStep));
            (int column, int row) = Math.DivRem(_count++, rows);
            return Overlay.Button(
                new(x - column * (ButtonWidth + 5), top + row * ButtonStep, ButtonWidth, ButtonHeight),
                label
            );
        }
    }

    /// <summary>Toggles a label above each control point with its state.</summary>
    private static void DrawPointsButton(Column column)
    {
        if (column.Button(ControlPoint.DebugControlPoints ? "Hide Dbg" : "Dbg Points"))
            ControlPoint.DebugControlPoints = !ControlPoint.DebugControlPoints;
    }
}
