/*
 * Draws full-screen lists for opening a screen, a saved match result or an online level. Each list
 * method creates a new Picker, which covers the screen with a modal pane, then draws and tests its
 * buttons in the same pass, so a click is handled inside the loop that draws the button. Picker
 * keeps just counts, and positions follow from them, so regular buttons have to come before the
 * closers.
 */
using MetaDebug;

namespace Game.UI2;

// Full-screen selection lists.
public sealed partial class MainMenuDebugButtons
{
    private const string ResultPrefix = "gameresult_";

    /// <summary>Folder with saved match results.</summary>
    internal static string ResultsFolder => Path.Combine(Files.Developer, "DebugGameResults");

    /// <summary>Lays out buttons in three columns in the middle of the screen.</summary>
    private struct Picker
    {
        private const int Columns = 3;
        private const float Width = 600;
        private const float Height = 400;
        private const float Column = (Width - 10) / Columns;

        private int _count;
        /// <summary>
        /// Closers don't advance _count, so they stack in the next free column, each 40 lower.
        /// After 7 buttons the first closer is 2 * 35 + 40 = 110 below the top row.
        /// </summary>
        private int _closers;

        /// <summary>
        /// Runs only for new(); default(Picker) would skip it and draw no pane.
        /// </summary>
        public Picker() => Panes.DrawModal(new(0, 0, Screen.X, Screen.Y));

        public bool Button(string label) => Draw(_count++, 0, Column - 5, label);

        /// <summary>A separate button below the others that closes the list.</summary>
        public bool Closer(string label) => Draw(_count, ++_closers * 40, Column, label);

        /// <summary>
        /// Fills rows from left to right: index 7 goes to column 7 % 3 = 1 and row 7 / 3 = 2.
        /// </summary>
        private static bool Draw(int index, float down, float width, string label) =>
            Overlay.Button(
                new(
                    (Screen.X - Width) / 2 + 5 + index % Columns * Column,
                    (Screen.Y - Height) / 2 + 5 + index / Columns * 35 + down,
                    width,
                    30
                ),
                label
            );
    }

    private void DrawScreenPicker()
    {
        Picker picker = new();
        foreach (UIScreens screen in Enum.GetValues<UIScreens>())
            if (!UIScreenGroup.IsOldScreen(screen) && picker.Button(screen.ToString()))
            {
                CloseMenu();
                ScreenSamples.Open(screen);
            }
        if (picker.Closer("Show game result.."))
            activeMenu = MenuType.SelectDebugGameResult;
        if (picker.Closer("Back to main"))
            CloseMenu();
    }

    private void DrawResultPicker()
    {
        Picker picker = new();
        foreach (string file in GetSavedResults())
        {
            string name = Path.GetFileNameWithoutExtension(file);
            // "gameresult_map-1" is shown as "map 1". Math.Min keeps the range valid when the name
            // is shorter than the prefix, as for "a.gameresult_x", where the match is in the
            // extension.
            if (picker.Button(name[Math.Min(ResultPrefix.Length, name.Length)..].Replace('-', ' ')))
                ShowResult(file);
        }
        if (picker.Closer("Back to main"))
            CloseMenu();
    }

    /// <summary>
    /// Sorted because the file system guarantees no order. A missing folder gives an empty list,
    /// where EnumerateFiles would throw.
    /// </summary>
    private static IEnumerable<string> GetSavedResults() =>
        Directory.Exists(ResultsFolder)
            ? Directory.EnumerateFiles(ResultsFolder, $"*{ResultPrefix}*").Order()
            : [];

    private void DrawLevelPicker()
    {
        Picker picker = new();
        // Levels without a custom code are rejected before Button is called, so they take no slot
        // in the grid.
        foreach (LevelsConfig.Level level in LevelsConfig.Instance.onlineLevels)
            if (
                LevelsConfig.Instance.GetLevel(level.id)?.customCode is { Length: > 0 } code
                && picker.Button(level.id.GetName() ?? "")
            )
            {
                CloseMenu();
                ClientManager.Instance.EnterOnlineMatch(code);
            }
        if (picker.Closer("Back to main"))
            CloseMenu();
    }
}
