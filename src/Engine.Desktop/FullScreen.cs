using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>
/// Full screen as a state that the window manager gives the window: it then hides panels and lets other windows come to
/// the front. The window library only offers a frameless window that stays above all others.
/// </summary>
internal static unsafe class FullScreen
{
    private const int ClientMessageEvent = 33;

    /// <summary>Messages for the window manager go to those who manage the root window's children.</summary>
    private const nint ManagerMask = 1 << 19 | 1 << 20;

    public static bool IsOn =>
        IsWindowState(ConfigFlags.BorderlessWindowMode)
        || X11.Window != 0 && X11.Lists(X11.Window, X11.Atom("_NET_WM_STATE"), State);

    private static uint State => X11.Atom("_NET_WM_STATE_FULLSCREEN");

    public static void Set(bool isOn)
    {
        if (isOn == IsOn)
            return;
        if (IsWindowState(ConfigFlags.BorderlessWindowMode) || !IsSupported())
        {
            // Has no effect on a hidden window.
            ClearWindowState(ConfigFlags.HiddenWindow);
            ToggleBorderlessWindowed();
            // Only X11 needs it above the panels. Elsewhere it would cover the window that the player switches to.
            if (X11.Window == 0)
                ClearWindowState(ConfigFlags.TopmostWindow);
            return;
        }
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

    /// <summary>False without a window manager, or with a very simple one.</summary>
    private static bool IsSupported() =>
        X11.Window != 0 && X11.Lists(X11.XDefaultRootWindow(X11.Display), X11.Atom("_NET_SUPPORTED"), State);
}
