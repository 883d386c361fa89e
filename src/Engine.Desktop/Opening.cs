using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>
/// Ends the program with a plain message when no window can be opened. The window library itself only warns, goes on
/// to draw without one and crashes.
/// </summary>
static unsafe class Opening
{
    // What the library writes before it gives up.
    static readonly string[] Ends =
    [
        "Failed to initialize",
        "Failed to create",
        "Failed to get primary monitor",
        "Cannot load OpenGL",
        "GLX: ",
        "EGL: ",
    ];
    static string _said = "";

    public static void Watch()
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        SetTraceLogCallback(&Hear);
    }

    public static void Unwatch()
    {
        SetTraceLogCallback(null);
        SetTraceLogLevel(TraceLogLevel.Error);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(int level, sbyte* text, sbyte* values)
    {
        string line = Logging.GetLogMessage((nint)text, (nint)values);
        _said += "\n" + line;
        if (!Array.Exists(Ends, line.Contains))
            return;
        // No exception can pass through the library.
        Console.Error.WriteLine($"No window can be opened: is there a screen, and GL 3.3?{_said}");
        Environment.Exit(1);
    }
}
