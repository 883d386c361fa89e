using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>
/// Ends the program with a clear error message if no window can be opened. The window library only logs a warning,
/// continues without a window and crashes.
/// </summary>
internal static unsafe class WindowErrors
{
    // Warnings of the window library after which it crashes.
    private static readonly string[] FatalWarnings =
    [
        "Failed to initialize",
        "Failed to create window",
        "Failed to get primary monitor",
        "Cannot load OpenGL",
        "GLX: ",
        "EGL: ",
        "WGL: ",
        "Requested OpenGL",
    ];
    private static string _warnings = "";

    public static void Watch()
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        SetTraceLogCallback(&OnWarning);
    }

    public static void Unwatch()
    {
        SetTraceLogCallback(null);
        SetTraceLogLevel(TraceLogLevel.Error);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnWarning(int level, sbyte* text, sbyte* values)
    {
        string line = Logging.GetLogMessage((nint)text, (nint)values);
        _warnings += "\n" + line;
        if (!Array.Exists(FatalWarnings, line.Contains))
            return;
        // An exception must not propagate into native code.
        Notice.Show(
            $"No window can be opened. The game needs a display and a graphics driver with OpenGL 3.3.{_warnings}"
        );
        Environment.Exit(1);
    }
}
