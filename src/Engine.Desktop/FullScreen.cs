using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>
/// Full screen as a state that X11's window managers give the window: they then hide panels and let other windows come to
/// the front.
/// </summary>
internal static unsafe class FullScreen
{
    private const int ClientMessageEvent = 33;

    /// <summary>Messages for the window manager go to those who manage the root window's children.</summary>
    private const nint ManagerMask = 1 << 19 | 1 << 20;

    /// <summary>False without a window manager, or with a very simple one.</summary>
    public static bool IsSupported =>
        X11.Window != 0 && X11.Lists(X11.XDefaultRootWindow(X11.Display), X11.Atom("_NET_SUPPORTED"), State);

    public static bool IsOn => X11.Window != 0 && X11.Lists(X11.Window, X11.Atom("_NET_WM_STATE"), State);

    private static uint State => X11.Atom("_NET_WM_STATE_FULLSCREEN");

    public static void Set(bool isOn)
    {
        nint state = (nint)State;
        if (IsWindowHidden())
        {
            // Window managers read it when the window appears.
            X11.XChangeProperty(
                X11.Display,
                X11.Window,
                X11.Atom("_NET_WM_STATE"),
                X11.AtomType,
                32,
                0,
                &state,
                isOn ? 1 : 0
            );
            return;
        }
        nint* message = stackalloc nint[24];
        message[0] = ClientMessageEvent;
        message[4] = (nint)X11.Window;
        message[5] = (nint)X11.Atom("_NET_WM_STATE");
        message[6] = 32;
        message[7] = isOn ? 1 : 0;
        message[8] = state;
        // Sent by an application
        message[10] = 1;
        X11.XSendEvent(X11.Display, X11.XDefaultRootWindow(X11.Display), 0, ManagerMask, message);
    }
}
