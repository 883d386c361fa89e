using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// The buttons of the mouse, without losing a click. The window library only knows whether one is down now, and a
/// tap on a touchpad is over within one frame. So presses are counted where the screen's events come in.
/// </summary>
static unsafe class MouseButtons
{
    const int Count = 3;
    const int ButtonPressEvent = 4;

    /// <summary>A double click is kept; more would play on long after the hand has stopped.</summary>
    const int MostWaiting = 2;

    static readonly int[] Waiting = new int[Count];
    static delegate* unmanaged[Cdecl]<nint, nint, byte*, int> _translate;
    static int _told;

    /// <summary>Once the window is open. Without an X screen only the library is asked.</summary>
    public static void Listen()
    {
        Array.Clear(Waiting);
        _told = 0;
        if (glXGetCurrentDisplay() is not 0 and var display)
            _translate = XESetWireToEvent(display, ButtonPressEvent, &Hear);
    }

    /// <summary>Bit 0 left, 1 right, 2 middle. Each press shows for a frame at least, and so does each release.</summary>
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
    static int Hear(nint display, nint translated, byte* wire)
    {
        // X counts left, middle, right, and then the wheel.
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

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDisplay();

    /// <returns>What translated such events before.</returns>
    [DllImport("libX11.so.6")]
    static extern delegate* unmanaged[Cdecl]<nint, nint, byte*, int> XESetWireToEvent(
        nint display,
        int kind,
        delegate* unmanaged[Cdecl]<nint, nint, byte*, int> translate
    );
}
