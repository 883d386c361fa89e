using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Corrects two things that the window library does with keys under X11.
/// <para>
/// It gives all keys to the input method, which would open its window over a battle, and which returns a release so
/// late that it can end the next press of the same key. Here the input method only gets the keys for texts.
/// </para>
/// <para>
/// While the desktop holds the keyboard, for example for its list of windows or its overview, the game's window learns
/// of no released key, and the library goes on reporting it as held. Under Wayland, no event tells when that begins or
/// ends.
/// </para>
/// </summary>
internal static unsafe class KeyEvents
{
    private const int PressEvent = 2,
        ReleaseEvent = 3;

    /// <summary>The place of the modifiers within an event, in longs. The upper half is the key's code.</summary>
    private const int KeyOffset = 10;

    /// <summary>
    /// Marks what comes from the X server, in a bit that no modifier uses. What an input method returns has lost it.
    /// </summary>
    private const int IsNew = 1 << 30;

    private const int Escape = 9;

    /// <summary>
    /// Milliseconds between two queries of the X server, whose response can take a while on a busy machine.
    /// </summary>
    public const int Interval = 100;

    /// <summary>By code, whether a key was pressed and its release hasn't been reported yet.</summary>
    private static readonly bool[] Held = new bool[256];
    private static delegate* unmanaged[Cdecl]<nint, nint, byte*, int> _translate;
    private static bool _hasNews;
    private static long _queriedAt;

    /// <summary>To be called after <see cref="X11.Connect"/>.</summary>
    public static void Listen()
    {
        Array.Clear(Held);
        if (X11.Display == 0)
            return;
        _translate = X11.XESetWireToEvent(X11.Display, PressEvent, &OnArrival);
        X11.XESetWireToEvent(X11.Display, ReleaseEvent, &OnArrival);
    }

    /// <inheritdoc cref="DesktopSystem.AllowInputMethod"/>
    public static void AllowInputMethod(bool isAllowed)
    {
        if (X11.Window == 0)
            return;
        // Only the filter that was registered last is called. An input method registers its own whenever it starts.
        X11.XUnregisterFilter(X11.Display, X11.Window, &Filter, 0);
        if (!isAllowed)
            X11.XRegisterFilter(X11.Display, X11.Window, PressEvent, ReleaseEvent, &Filter, 0);
    }

    /// <inheritdoc cref="DesktopSystem.ReleaseMissedKeys"/>
    public static void ReleaseMissed()
    {
        long now = Environment.TickCount64;
        if (now < _queriedAt + Interval || !Held.Contains(true))
            return;
        _queriedAt = now;
        _hasNews = false;
        byte* down = stackalloc byte[Held.Length / 8];
        X11.XQueryKeymap(X11.Display, down);
        // The response may be older than a press that has arrived with it.
        if (_hasNews)
            return;
        nint* release = stackalloc nint[24];
        (release[0], release[3], release[4]) = (ReleaseEvent, X11.Display, (nint)X11.Window);
        for (int code = 0; code < Held.Length; code++)
        {
            if (!Held[code] || (down[code / 8] & 1 << code % 8) != 0)
                continue;
            Held[code] = false;
            release[KeyOffset] = (nint)code << 32 | IsNew;
            X11.XPutBackEvent(X11.Display, release);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnArrival(nint display, nint translated, byte* wire)
    {
        Held[wire[1]] = (wire[0] & 0x7F) == PressEvent;
        _hasNews = true;
        int isKept = _translate(display, translated, wire);
        ((nint*)translated)[KeyOffset] |= IsNew;
        return isKept;
    }

    /// <returns>Whether an input method has taken the key.</returns>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Filter(nint display, nuint window, nint* e, nint data)
    {
        // Escape closes the input method's window if the player has left a word unfinished.
        if ((e[KeyOffset] & IsNew) != 0 && e[KeyOffset] >> 32 != Escape)
            return 0;
        // An input method returns the next key only after its own filter has seen this one.
        X11.XUnregisterFilter(display, window, &Filter, 0);
        int isTaken = X11.XFilterEvent(e, 0);
        X11.XRegisterFilter(display, window, PressEvent, ReleaseEvent, &Filter, 0);
        return isTaken;
    }
}
