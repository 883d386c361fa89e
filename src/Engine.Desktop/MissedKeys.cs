using System.Numerics;

namespace Engine.Desktop;

/// <summary>
/// While the desktop holds the keyboard, for example for its list of windows or its overview, the window learns of no
/// released key, and the window library goes on reporting it as held. Under Wayland, no event tells when that begins or
/// ends.
/// </summary>
internal static unsafe class MissedKeys
{
    private const int KeyReleaseEvent = 3,
        FirstCode = 8,
        LastCode = 255;

    /// <summary>Milliseconds between two queries of the X server, whose response can take a while on a busy machine.</summary>
    public const int Interval = 100;

    private static long _queriedAt;

    /// <summary>
    /// Reports all keys that are up as released, if fewer are down than the library believes. For those that it doesn't
    /// believe to be held this has no effect.
    /// </summary>
    /// <param name="held">How many keys the library believes to be held.</param>
    public static void Release(int held)
    {
        long now = Environment.TickCount64;
        if (held == 0 || X11.Window == 0 || now < _queriedAt + Interval)
            return;
        _queriedAt = now;
        byte* down = stackalloc byte[32];
        X11.XQueryKeymap(X11.Display, down);
        int count = 0;
        foreach (ulong part in new ReadOnlySpan<ulong>(down, 4))
            count += BitOperations.PopCount(part);
        if (count >= held)
            return;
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
