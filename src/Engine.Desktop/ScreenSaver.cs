namespace Engine.Desktop;

/// <summary>Holds off the screen saver, which doesn't know that somebody is watching a match.</summary>
internal static class ScreenSaver
{
    /// <summary>Milliseconds. Screen savers wait for a minute or more.</summary>
    private const long Pause = 30_000;

    private static long _next;

    /// <summary>To be called every frame. Counts as input for all programs that measure how long there was none.</summary>
    public static void HoldOff()
    {
        if (X11.Display == 0 || Environment.TickCount64 < _next)
            return;
        _next = Environment.TickCount64 + Pause;
        X11.XResetScreenSaver(X11.Display);
    }
}
