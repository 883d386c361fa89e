namespace Engine;

/// <summary>
/// Counts repeated log entries, so that an error in every frame doesn't flood the terminal: it is printed the first
/// time, and then with its count the 10th, 100th, 1000th ... time.
/// </summary>
internal static class LogRepeats
{
    /// <summary>Milliseconds without a repeat after which an entry counts as new.</summary>
    private const long Pause = 1000;

    /// <summary>Limits memory: texts that contain a number are all different.</summary>
    private const int MaxLines = 1000;

    private static readonly Dictionary<(string Text, string Trace), (int Times, long Last)> Lines = [];

    /// <summary>How often the entry has been repeated without such a pause, including this time.</summary>
    public static int Count(string text, string trace)
    {
        long now = Environment.TickCount64;
        lock (Lines)
        {
            (int Times, long Last) known = Lines.GetValueOrDefault((text, trace));
            if (now - known.Last > Pause)
                known.Times = 0;
            if (Lines.Count >= MaxLines)
                Lines.Clear();
            Lines[(text, trace)] = (known.Times + 1, now);
            return known.Times + 1;
        }
    }

    public static bool IsWorthPrinting(int times)
    {
        while (times % 10 == 0)
            times /= 10;
        return times == 1;
    }
}
