/// <summary>Wrapper of the engine's log with one switch that turns off ordinary messages.</summary>
public static class Logger
{
    static Logger() => App.Resetting += () => EnableLogging = true;

    public static bool EnableLogging { get; set; } = true;

    public static void Log(object? message, EngineObject? context = null)
    {
        if (EnableLogging)
            Engine.Log.Info(Text(message), context);
    }

    public static void LogFormat(string format, params object?[] args)
    {
        if (EnableLogging)
            Engine.Log.Info(string.Format(format, args));
    }

    public static void LogWarning(object? message, EngineObject? context = null)
    {
        if (EnableLogging)
            Engine.Log.Warning(Text(message), context);
    }

    public static void LogWarningFormat(string format, params object?[] args)
    {
        if (EnableLogging)
            Engine.Log.Warning(string.Format(format, args));
    }

    public static void LogError(object? message, EngineObject? context = null)
    {
        if (EnableLogging)
            Engine.Log.Error(Text(message), context);
    }

    public static void LogErrorFormat(string format, params object?[] args)
    {
        if (EnableLogging)
            Engine.Log.Error(string.Format(format, args));
    }

    public static void LogException(Exception exception, EngineObject? context = null)
    {
        if (EnableLogging)
            Engine.Log.Exception(exception, context);
    }

    /// <summary>Logs even while logging is disabled.</summary>
    public static void LogAnyway(object? message, EngineObject? context = null) =>
        Engine.Log.Info(Text(message), context);

    public static void LogAnywayFormat(string format, params object?[] args) =>
        Engine.Log.Info(string.Format(format, args));

    private static string Text(object? message) => message?.ToString() ?? "null";
}
