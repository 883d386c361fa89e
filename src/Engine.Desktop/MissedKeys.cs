namespace Engine.Desktop;

/// <summary>
/// While the window manager holds the keyboard, for example for its list of windows, the window learns of no released
/// key, and the window library goes on reporting it as held.
/// </summary>
internal static unsafe class MissedKeys
{
    private const int KeyReleaseEvent = 3,
        FirstCode = 8,
        LastCode = 255;

    /// <summary>
    /// Reports all keys that are up as released, once the keyboard has returned. For those that the library doesn't
    /// believe to be held this has no effect.
    /// </summary>
    public static void Release()
    {
        if (!X11.HasKeyboardReturned || X11.Window == 0)
            return;
        X11.HasKeyboardReturned = false;
        byte* down = stackalloc byte[32];
        X11.XQueryKeymap(X11.Display, down);
        nint* release = stackalloc nint[24];
        release[0] = KeyReleaseEvent;
        release[3] = X11.Display;
        release[4] = (nint)X11.Window;
        for (int code = FirstCode; code <= LastCode; code++)
        {
            if ((down[code / 8] & 1 << code % 8) != 0)
                continue;
            // The upper half of this field; the lower one has the modifiers.
            release[10] = (nint)code << 32;
            X11.XPutBackEvent(X11.Display, release);
        }
    }
}
