/*
 * Collects logged exceptions and draws them as a paged list with an optional full trace.
 * HandleException runs on whichever thread wrote the log, while OnOverlay draws, so both take the
 * lock on Exceptions before touching the list. Entries are merged by text and throwing frame, and
 * stay for the life of the component. The subscription made in OnWake is undone in OnDestroyed, as
 * the static event would otherwise keep calling a destroyed component.
 */
namespace Game;

/// <summary>Shows all exceptions on the screen.</summary>
public sealed class ExceptionLog : Component
{
    private sealed class ExceptionInfo
    {
        public required string text;
        public required string stackInfo;

        /// <summary>The stack frame that threw it, shown below the text.</summary>
        public string? stackLine;
        public int count = 1;

        public int GetNumGuiLines() => stackLine == null ? 1 : 2;
    }

    private const int MaxExceptions = 200;
    private const int LineHeight = 18;

    private static readonly Color Listed = new(1, 0.45f, 0.4f);
    private static readonly Color Chosen = new(1, 1, 0);

    /// <summary>
    /// Hides only the drawing; exceptions are still recorded while it is false.
    /// </summary>
    public static bool ShowLog = true;

    static ExceptionLog() => App.Resetting += () => ShowLog = true;

    private readonly List<ExceptionInfo> Exceptions = [];
    /// <summary>
    /// Points to the entry itself, not to its position, and also marks that entry in the list by
    /// color.
    /// </summary>
    private ExceptionInfo? showingFullTrace;
    private int pageIndex;

    protected override void OnWake()
    {
        Object.KeepAcrossScenes();
        Log.Written += HandleException;
    }

    protected override void OnDestroyed() => Log.Written -= HandleException;

    /// <summary>Called on the thread that logged the exception.</summary>
    private void HandleException(LogEntry line)
    {
        if (line.Kind != LogKind.Exception)
            return;
        int start = line.Trace.IndexOf("   at ", StringComparison.Ordinal);
        // Searches from the frame's start, so a bracket earlier in the trace doesn't count. For "
        // at A.B (int x) in C" the result is "at A.B (int x)": the three spaces are skipped and
        // the bracket is kept. Without a frame or a bracket the result is null and the entry takes
        // one line.
        int end = start < 0 ? -1 : line.Trace.IndexOf(')', start);
        string? thrownAt = end < 0 ? null : line.Trace[(start + 3)..(end + 1)];
        lock (Exceptions)
        {
            // Repeated exceptions share one line.
            if (Exceptions.Find(e => e.text == line.Text && e.stackLine == thrownAt) is { } known)
            {
                known.count++;
                return;
            }
            // Checked after the search for a known entry, so repeats are still counted when the
            // list is full; only new ones are dropped.
            if (Exceptions.Count == MaxExceptions)
                return;
            Exceptions.Add(
                new()
                {
                    text = line.Text,
                    stackInfo = line.Trace,
                    stackLine = thrownAt,
                }
            );
        }
    }

    protected override void OnOverlay()
    {
        if (!ShowLog)
            return;
        lock (Exceptions)
            Draw();
    }

    private void Draw()
    {
        Vector2 screen = App.ScreenSize;
        float width = screen.X - 64,
            height = (screen.Y - 64) / 2,
            x = 32,
            y = screen.Y - height - 69;
        // One line is given up for the title. A screen 1144 high gives a height of 540, which is
        // 30 lines, so 29 hold entries. At least one line remains on tiny screens.
        int linesPerPage = Math.Max(1, (int)(height / LineHeight) - 1);
        Overlay.Box(new(x - 5, y - 5, width + 10, height + 10));
        Show(x, y, width, $"Exceptions list ({Exceptions.Count})", Color.White);
        if (showingFullTrace is { } full)
        {
            Rect area = new(x, y - height / 2 - 10, width, height / 2);
            Overlay.Box(area);
            DebugHUD.ShadowLabel(area, $"{full.text}\n{full.stackInfo}", Color.White);
        }
        int page = 0,
            lines = 0;
        // Walks the entries from the start because their heights differ, and stops as soon as the
        // page after the shown one begins. So page ends up greater than pageIndex just when there
        // is a next page, which the ">" button relies on.
        for (int i = 0; i < Exceptions.Count && page <= pageIndex; i++)
        {
            ExceptionInfo info = Exceptions[i];
            // Keeps both lines of an entry together. With 5 lines per page and entries of two
            // lines, the third would need 6 and opens the next page.
            if (lines + info.GetNumGuiLines() > linesPerPage)
            {
                page++;
                lines = 0;
            }
            if (page == pageIndex)
                DrawEntry(info, i, y + 21 + lines * LineHeight);
            lines += info.GetNumGuiLines();
        }
        y += height + 5;
        Show(x, y, 200, $"Page {pageIndex}", Color.White);
        y += 23;
        if (Overlay.Button(new(x, y, 40, 32), "<"))
            pageIndex = Math.Max(0, pageIndex - 1);
        if (Overlay.Button(new(x + 45, y, 40, 32), ">") && pageIndex < page)
            pageIndex++;
        if (Overlay.Button(new(x + 90, y, 100, 32), "Close"))
            ShowLog = false;

        void DrawEntry(ExceptionInfo info, int index, float top)
        {
            if (Overlay.Button(new(x, top, 27, LineHeight), "!"))
                showingFullTrace = info;
            string times = info.count > 1 ? $" (x{info.count})" : "";
            Color color = info == showingFullTrace ? Chosen : Listed;
            Show(x + 32, top, width - 32, $"{index + 1} {info.text}{times}", color);
            if (info.stackLine != null)
                Show(x, top + LineHeight, width, info.stackLine, Color.White);
        }

        static void Show(float x, float y, float width, string text, Color color) =>
            DebugHUD.ShadowLabel(new(x, y, width, LineHeight), text, color);
    }
}
