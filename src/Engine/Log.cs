namespace Engine;

public enum LogKind
{
    Info,
    Warning,
    Error,
    Exception,
}

/// <summary>One entry of the log.</summary>
/// <param name="Text">For an exception its type and message, and those of its inner exceptions.</param>
/// <param name="Trace">The stack trace, including those of inner exceptions.</param>
public sealed record LogEntry(LogKind Kind, string Text, string Trace, EngineObject? About)
{
    public override string ToString() => $"{Kind}: {Text}";
}

/// <summary>The log; thread-safe.</summary>
public static class Log
{
    [ThreadStatic]
    private static bool _isTelling;

    /// <summary>
    /// Raised for each entry, on the thread that wrote it. Entries that a handler writes don't raise it again.
    /// </summary>
    public static event Action<LogEntry>? Written;

    /// <summary>The minimum level that is printed. <see cref="Written"/> is raised for all.</summary>
    public static LogKind Printed { get; set; } = LogKind.Info;

    public static void Info(string text, EngineObject? about = null) =>
        Write(LogKind.Info, text, null, about);

    public static void Warning(string text, EngineObject? about = null) =>
        Write(LogKind.Warning, text, null, about);

    public static void Error(string text, EngineObject? about = null) =>
        Write(LogKind.Error, text, null, about);

    public static void Exception(Exception e, EngineObject? about = null) =>
        Write(LogKind.Exception, Describe(e), Trace(e), about);

    private static string Describe(Exception e) =>
        $"{e.GetType().Name}: {e.Message}"
        + (e.InnerException is { } inner ? $" ---> {Describe(inner)}" : "");

    /// <summary>The exception as the runtime formats it, without the type and message at the start.</summary>
    private static string Trace(Exception e)
    {
        string whole = e.ToString();
        string head = $"{e.GetType()}: {e.Message}";
        return whole.StartsWith(head, StringComparison.Ordinal)
            ? whole[head.Length..].TrimStart('\r', '\n')
            : whole;
    }

    private static void Write(LogKind kind, string text, string? trace, EngineObject? about)
    {
        trace ??= kind == LogKind.Error ? Environment.StackTrace : "";
        if (kind >= Printed)
            Print(kind, text, trace);
        if (_isTelling || Written is not { } listeners)
            return;
        _isTelling = true;
        try
        {
            listeners(new LogEntry(kind, text, trace, about));
        }
        catch (Exception e)
        {
            Console.Error.WriteLine($"An event handler of the log failed: {e}");
        }
        finally
        {
            _isTelling = false;
        }
    }

    private static void Print(LogKind kind, string text, string trace)
    {
        int times = LogRepeats.Count(text, trace);
        if (!LogRepeats.IsWorthPrinting(times))
            return;
        string line = kind == LogKind.Info ? text : $"{kind}: {text}";
        if (times > 1)
            line += $" ({times} times)";
        else if (kind == LogKind.Exception)
            line += "\n" + trace;
        try
        {
            (kind < LogKind.Error ? Console.Out : Console.Error).WriteLine(line);
        }
        catch (IOException)
        {
            // The terminal was closed. The game must still be able to save.
        }
    }
}
