namespace Engine;

public enum LogKind
{
    Info,
    Warning,
    Error,
    Exception,
}

/// <summary>One line of the log.</summary>
public sealed record LogEntry(LogKind Kind, string Text, string Trace, EngineObject? About)
{
    public override string ToString() => $"{Kind}: {Text}";
}

/// <summary>The log, open to every thread.</summary>
public static class Log
{
    [ThreadStatic]
    private static bool _isTelling;

    /// <summary>Told every line, on the thread that wrote it. What a listener logs is not told to listeners.</summary>
    public static event Action<LogEntry>? Written;

    public static void Info(string text, EngineObject? about = null) =>
        Write(LogKind.Info, text, null, about);

    public static void Warning(string text, EngineObject? about = null) =>
        Write(LogKind.Warning, text, null, about);

    public static void Error(string text, EngineObject? about = null) =>
        Write(LogKind.Error, text, null, about);

    public static void Exception(Exception e, EngineObject? about = null) =>
        Write(LogKind.Exception, $"{e.GetType().Name}: {e.Message}", e.StackTrace, about);

    private static void Write(LogKind kind, string text, string? trace, EngineObject? about)
    {
        trace ??= kind == LogKind.Error ? Environment.StackTrace : "";
        (kind < LogKind.Error ? Console.Out : Console.Error).WriteLine(
            kind == LogKind.Info ? text : $"{kind}: {text}" + (kind == LogKind.Exception ? "\n" + trace : "")
        );
        if (_isTelling || Written is not { } listeners)
            return;
        _isTelling = true;
        try
        {
            listeners(new LogEntry(kind, text, trace, about));
        }
        catch (Exception e)
        {
            Console.Error.WriteLine($"A listener of the log failed: {e}");
        }
        finally
        {
            _isTelling = false;
        }
    }
}
