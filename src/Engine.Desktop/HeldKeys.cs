using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Tells which keys are held, by the X server's events. The window library counts a release once more when an input method
/// returns it a moment later, and so loses keys that are quickly pressed again. While the desktop holds the keyboard, for
/// example for its list of windows or its overview, nobody reports keys; under Wayland, no event tells when that begins or
/// ends.
/// </summary>
internal static unsafe class HeldKeys
{
    private const int PressEvent = 2,
        ReleaseEvent = 3;

    /// <summary>Milliseconds between two queries of the X server, whose response can take a while on a busy machine.</summary>
    public const int Interval = 100;

    /// <summary>The keys that were pressed and not reported as released, one bit for each of the server's codes.</summary>
    private static readonly byte[] Down = new byte[32];

    /// <summary>The keys that were down at the last query or have been pressed since. Only these are really held.</summary>
    private static readonly byte[] Confirmed = new byte[32];

    /// <summary>The server's codes of the keys that were pressed since the last frame, in order.</summary>
    private static readonly List<byte> Pressed = [];

    /// <summary>The server's code for each key of the window library; 0 until that key is pressed.</summary>
    private static readonly byte[] Codes = new byte[512];
    private static delegate* unmanaged[Cdecl]<nint, nint, byte*, int> _translate;
    private static long _queriedAt;

    /// <summary>To be called after <see cref="X11.Connect"/>. Without X11, only the window library's state is used.</summary>
    public static void Listen()
    {
        Array.Clear(Down);
        Array.Clear(Codes);
        Pressed.Clear();
        if (X11.Display == 0)
            return;
        _translate = X11.XESetWireToEvent(X11.Display, PressEvent, &OnKey);
        X11.XESetWireToEvent(X11.Display, ReleaseEvent, &OnKey);
    }

    /// <param name="keys">What the window library reports as pressed since the last frame.</param>
    public static void Match(List<int> keys)
    {
        // The library keeps the server's codes to itself, but reports the keys in the same order.
        if (keys.Count == Pressed.Count)
            for (int i = 0; i < keys.Count; i++)
                Codes[keys[i]] = Pressed[i];
    }

    public static bool Contains(int key) =>
        Codes[key] == 0 ? Raylib.IsKeyDown((KeyboardKey)key) : IsDown(Codes[key]);

    /// <summary>Whether a key that the window library reports as pressed was held all the time.</summary>
    public static bool IsRepeat(int key) => Codes[key] != 0 && !Pressed.Contains(Codes[key]);

    /// <summary>To be called when all of the above has been asked.</summary>
    public static void EndFrame()
    {
        Pressed.Clear();
        if (!Raylib.IsWindowFocused())
            Array.Clear(Down);
        long now = Environment.TickCount64;
        if (now < _queriedAt + Interval || !Down.AsSpan().ContainsAnyExcept((byte)0))
            return;
        _queriedAt = now;
        byte* down = stackalloc byte[Confirmed.Length];
        X11.XQueryKeymap(X11.Display, down);
        // The response may be older than a press that has arrived meanwhile.
        if (Pressed.Count == 0)
            new Span<byte>(down, Confirmed.Length).CopyTo(Confirmed);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnKey(nint display, nint translated, byte* wire)
    {
        byte code = wire[1],
            bit = (byte)(1 << code % 8);
        // A held key is reported as pressed again and again.
        if ((wire[0] & 0x7F) == ReleaseEvent)
            Down[code / 8] &= (byte)~bit;
        else if (!IsDown(code))
        {
            Down[code / 8] |= bit;
            Confirmed[code / 8] |= bit;
            Pressed.Add(code);
        }
        return _translate(display, translated, wire);
    }

    private static bool IsDown(byte code) => (Down[code / 8] & Confirmed[code / 8] & 1 << code % 8) != 0;
}
