namespace Engine.Desktop;

/// <summary>Holds off the screen saver, which doesn't know that somebody is watching a match.</summary>
internal static class ScreenSaver
{
    /// <summary>Milliseconds. Screen savers wait for a minute or more.</summary>
    private const long Pause = 30_000;

    private static long _next;

    /// <summary>To be called every frame.</summary>
    public static void HoldOff()
    {
        if (Environment.TickCount64 < _next)
            return;
        _next = Environment.TickCount64 + Pause;
        DesktopSystem.Current.HoldOffScreenSaver();
    }
}
