using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Detects mouse clicks that are shorter than a frame, as taps on a touchpad are. The window library only reports the
/// current state, so presses are counted when the X11 events arrive.
/// </summary>
internal static unsafe class MouseButtons
{
    private const int Count = 3;
    private const int ButtonPressEvent = 4;

    /// <summary>Enough for a double click; a longer queue would delay the clicks noticeably.</summary>
    private const int MostWaiting = 2;

    private static readonly int[] Waiting = new int[Count];
    private static delegate* unmanaged[Cdecl]<nint, nint, byte*, int> _translate;
    private static int _told;

    /// <summary>
    /// To be called after <see cref="X11.Connect"/>. Without X11 only the window library's state is used.
    /// </summary>
    public static void Listen()
    {
        Array.Clear(Waiting);
        _told = 0;
        if (X11.Display != 0)
            _translate = X11.XESetWireToEvent(X11.Display, ButtonPressEvent, &OnButtonPress);
    }

    /// <summary>
    /// The pressed buttons: bit 0 left, 1 right, 2 middle. Each press and each release lasts at least one frame.
    /// </summary>
    public static int Read()
    {
        for (int i = 0; i < Count; i++)
        {
            int bit = 1 << i;
            if (Waiting[i] == 0)
                _told = Raylib.IsMouseButtonDown((MouseButton)i) ? _told | bit : _told & ~bit;
            else if (((_told ^= bit) & bit) != 0)
                Waiting[i]--;
        }
        return _told;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnButtonPress(nint display, nint translated, byte* wire)
    {
        // X11 numbers the buttons left, middle, right, then the wheel.
        MouseButton? button = wire[1] switch
        {
            1 => MouseButton.Left,
            2 => MouseButton.Middle,
            3 => MouseButton.Right,
            _ => null,
        };
        if (button is { } pressed && Waiting[(int)pressed] < MostWaiting)
            Waiting[(int)pressed]++;
        return _translate(display, translated, wire);
    }
}
