using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Reports mouse clicks that are shorter than a frame, as taps on a touchpad are, and where they were made. The window
/// library only knows the current state and position, and the last step of the wheel, so presses, releases and steps are
/// noted when the system's events arrive.
/// </summary>
internal static unsafe class MouseButtons
{
    private const int Count = 3;
    private const int PressEvent = 4,
        ReleaseEvent = 5;

    /// <summary>Offset of the position in the window within an event, in units of 16 bits.</summary>
    private const int PositionOffset = 12;

    /// <summary>Enough for a double click; a longer queue would delay the clicks noticeably.</summary>
    private const int MostWaiting = 4;

    /// <summary>The positions of presses and releases that haven't been reported yet, in order, by button.</summary>
    private static readonly Queue<Vector2>[] Waiting = [new(), new(), new()];
    private static delegate* unmanaged[Cdecl]<nint, nint, byte*, int> _translate;

    /// <summary>The buttons that were reported as pressed in the last frame.</summary>
    private static int _reported;

    /// <summary>The buttons that are pressed after all events so far.</summary>
    private static int _received;
    private static Vector2 _wheel;
    private static bool _usesEvents;

    /// <param name="usesEvents">Whether the system's events are noted, instead of asking the window library.</param>
    public static void Reset(bool usesEvents)
    {
        foreach (Queue<Vector2> positions in Waiting)
            positions.Clear();
        _reported = _received = 0;
        _wheel = default;
        _usesEvents = usesEvents;
    }

    /// <summary>To be called after <see cref="X11.Connect"/>.</summary>
    public static void Listen()
    {
        Reset(usesEvents: X11.Display != 0);
        if (X11.Display == 0)
            return;
        _translate = X11.XESetWireToEvent(X11.Display, PressEvent, &OnButton);
        X11.XESetWireToEvent(X11.Display, ReleaseEvent, &OnButton);
    }

    /// <summary>
    /// The pressed buttons: bit 0 left, 1 right, 2 middle. Each press and each release lasts at least one frame.
    /// </summary>
    /// <param name="pointer">
    /// The position of the mouse. When a button has been pressed or released it becomes the position of that, because the
    /// player may have moved on since.
    /// </param>
    public static int Read(ref Vector2 pointer)
    {
        for (int i = 0; i < Count; i++)
        {
            int bit = 1 << i;
            if (Waiting[i].TryDequeue(out Vector2 position))
            {
                _reported ^= bit;
                pointer = position;
                continue;
            }
            // The window library releases all buttons when the window loses the focus.
            _reported = Raylib.IsMouseButtonDown((MouseButton)i) ? _reported | bit : _reported & ~bit;
            _received = _received & ~bit | _reported & bit;
        }
        return _reported;
    }

    /// <summary>All steps of the wheel since the last call, y up.</summary>
    public static Vector2 ReadWheel()
    {
        Vector2 steps = _usesEvents ? _wheel : Raylib.GetMouseWheelMoveV();
        _wheel = default;
        return steps;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnButton(nint display, nint translated, byte* wire)
    {
        // X11 numbers the buttons left, middle, right, then the directions of the wheel.
        int button = wire[1] switch
        {
            1 => (int)MouseButton.Left,
            2 => (int)MouseButton.Middle,
            3 => (int)MouseButton.Right,
            _ => -1,
        };
        bool isPress = (wire[0] & 0x7F) == PressEvent;
        short* position = (short*)wire + PositionOffset;
        if (button >= 0)
            Note((MouseButton)button, isPress, new(position[0], position[1]));
        else if (isPress)
            NoteWheel(
                wire[1] switch
                {
                    4 => Vector2.UnitY,
                    5 => -Vector2.UnitY,
                    6 => Vector2.UnitX,
                    7 => -Vector2.UnitX,
                    _ => default,
                }
            );
        return _translate(display, translated, wire);
    }

    public static void NoteWheel(Vector2 steps) => _wheel += steps;

    /// <param name="position">In the window.</param>
    public static void Note(MouseButton button, bool isPress, Vector2 position)
    {
        int bit = 1 << (int)button;
        Queue<Vector2> positions = Waiting[(int)button];
        // The release of a press that was left out is left out, too.
        if (isPress == ((_received & bit) != 0) || isPress && positions.Count >= MostWaiting)
            return;
        _received ^= bit;
        positions.Enqueue(position);
    }
}
