using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>
/// The window library's connection to the X server, for what the library doesn't offer. Without X11 there is no
/// <see cref="Window"/>.
/// </summary>
internal static unsafe class X11
{
    private const int ConfigureNotifyEvent = 22,
        PropertyNotifyEvent = 28;
    private const uint NameAtom = 39;

    /// <summary>The type of properties that are lists of atoms.</summary>
    public const uint AtomType = 4;

    private static delegate* unmanaged[Cdecl]<nint, nint, byte*, int> _translate;
    private static uint _stateAtom;

    public static nint Display { get; private set; }

    /// <summary>The id of the game's window.</summary>
    public static uint Window { get; private set; }

    /// <summary>To be called after the window was opened.</summary>
    public static void Connect(string title)
    {
        Window = 0;
        DesktopSystem system = DesktopSystem.Current;
        system.HasStateChanged = system.HasPlaceChanged = false;
        Display = glXGetCurrentDisplay();
        if (Display == 0)
            return;
        XSetErrorHandler(&OnError);
        XSetIOErrorHandler(&OnDisconnected);
        _stateAtom = Atom("_NET_WM_STATE");
        _translate = XESetWireToEvent(Display, ConfigureNotifyEvent, &OnEvent);
        XESetWireToEvent(Display, PropertyNotifyEvent, &OnEvent);
        // The library keeps the window's id to itself, but the event that follows names it.
        SetWindowTitle(title);
        Sync();
    }

    /// <summary>
    /// To be called before the window is closed. From then on errors end the program: after one, Xlib would wait forever for
    /// the response of an input method that has just ended, as when the player logs off.
    /// </summary>
    public static void Disconnect()
    {
        XSetErrorHandler(null);
        XSetIOErrorHandler(null);
    }

    /// <summary>Waits until the server has carried out everything and its events are here.</summary>
    public static void Sync()
    {
        if (Display != 0)
            XSync(Display, 0);
    }

    /// <summary>Keeps the pointer within the game's window until that loses the focus or releases it.</summary>
    /// <returns>False while the window isn't visible or another program holds the pointer.</returns>
    public static bool TryGrabPointer()
    {
        const uint buttonsAndMotion = 1 << 2 | 1 << 3 | 1 << 6;
        return Window == 0 || XGrabPointer(Display, Window, 1, buttonsAndMotion, 1, 1, Window, 0, 0) == 0;
    }

    /// <summary>Shows each frame for at least this many refreshes of the screen.</summary>
    public static void WaitForRefreshes(int count) =>
        glXSwapIntervalEXT(Display, glXGetCurrentDrawable(), count);

    public static uint Atom(string name) => (uint)XInternAtom(Display, name, 0);

    /// <summary>Whether a window's property, a list of atoms, contains one.</summary>
    public static bool Lists(nuint window, uint property, uint atom)
    {
        const int most = 1024;
        if (
            XGetWindowProperty(
                Display,
                window,
                property,
                0,
                most,
                0,
                0,
                out _,
                out int bits,
                out nuint count,
                out _,
                out nuint* atoms
            ) != 0
            || atoms == null
        )
            return false;
        bool isListed = bits == 32 && new Span<nuint>(atoms, (int)count).Contains(atom);
        XFree(atoms);
        return isListed;
    }

    // The library reads events when a frame ends, on the main thread.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnEvent(nint display, nint translated, byte* wire)
    {
        uint detail = *(uint*)(wire + 8);
        int kind = wire[0] & 0x7F;
        if (kind == ConfigureNotifyEvent)
            DesktopSystem.Current.HasPlaceChanged = true;
        else if (detail == _stateAtom)
            DesktopSystem.Current.HasStateChanged = true;
        else if (detail == NameAtom)
            Window = *(uint*)(wire + 4);
        return _translate(display, translated, wire);
    }

    /// <summary>
    /// Without this, Xlib ends the game at any error, such as that of a key for an input method that has just ended.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnError(nint display, byte* error)
    {
        Log.Warning($"The X server reports error {error[32]} for request {error[33]}");
        return 0;
    }

    /// <summary>The X server has ended, for example because the player logs off. Xlib ends the game when this returns.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnDisconnected(nint display)
    {
        App.QuitAtOnce();
        Log.Error("The X server has ended the connection");
        return 0;
    }

    [DllImport("libGL.so.1")]
    private static extern nint glXGetCurrentDisplay();

    [DllImport("libGL.so.1")]
    private static extern nuint glXGetCurrentDrawable();

    [DllImport("libGL.so.1")]
    private static extern void glXSwapIntervalEXT(nint display, nuint drawable, int refreshes);

    /// <returns>The previous event converter.</returns>
    [DllImport("libX11.so.6")]
    public static extern delegate* unmanaged[Cdecl]<nint, nint, byte*, int> XESetWireToEvent(
        nint display,
        int kind,
        delegate* unmanaged[Cdecl]<nint, nint, byte*, int> translate
    );

    /// <returns>The previous handler.</returns>
    [DllImport("libX11.so.6")]
    private static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, byte*, int> handler);

    /// <inheritdoc cref="XSetErrorHandler"/>
    [DllImport("libX11.so.6")]
    private static extern nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [DllImport("libX11.so.6")]
    private static extern int XSync(nint display, int discard);

    [DllImport("libX11.so.6")]
    private static extern nuint XInternAtom(nint display, string name, int onlyIfExists);

    [DllImport("libX11.so.6")]
    private static extern int XGetWindowProperty(
        nint display,
        nuint window,
        nuint property,
        nint offset,
        nint length,
        int delete,
        nuint type,
        out nuint actualType,
        out int bits,
        out nuint count,
        out nuint left,
        out nuint* values
    );

    [DllImport("libX11.so.6")]
    public static extern int XChangeProperty(
        nint display,
        nuint window,
        nuint property,
        nuint type,
        int bits,
        int mode,
        nint* values,
        int count
    );

    [DllImport("libX11.so.6")]
    private static extern int XFree(void* memory);

    /// <returns>0 on success.</returns>
    [DllImport("libX11.so.6")]
    public static extern int XGrabPointer(
        nint display,
        nuint window,
        int ownerEvents,
        uint events,
        int pointerMode,
        int keyboardMode,
        nuint confineTo,
        nuint cursor,
        nuint time
    );

    [DllImport("libX11.so.6")]
    public static extern nuint XDefaultRootWindow(nint display);

    /// <param name="e">Events have the size of 24 longs.</param>
    [DllImport("libX11.so.6")]
    public static extern int XSendEvent(nint display, nuint window, int propagates, nint mask, nint* e);

    /// <returns>Whether an input method has taken the key.</returns>
    [DllImport("libX11.so.6")]
    public static extern int XFilterEvent(nint* e, nuint window);

    /// <summary>The function is called for the window's events whose kind is in this range.</summary>
    [DllImport("libX11.so.6", EntryPoint = "_XRegisterFilterByType")]
    public static extern void XRegisterFilter(
        nint display,
        nuint window,
        int firstKind,
        int lastKind,
        delegate* unmanaged[Cdecl]<nint, nuint, nint*, nint, int> filter,
        nint data
    );

    [DllImport("libX11.so.6", EntryPoint = "_XUnregisterFilter")]
    public static extern void XUnregisterFilter(
        nint display,
        nuint window,
        delegate* unmanaged[Cdecl]<nint, nuint, nint*, nint, int> filter,
        nint data
    );

    /// <inheritdoc cref="XSendEvent"/>
    [DllImport("libX11.so.6")]
    public static extern int XPutBackEvent(nint display, nint* e);

    /// <param name="keys">32 bytes with one bit for each key code.</param>
    [DllImport("libX11.so.6")]
    public static extern int XQueryKeymap(nint display, byte* keys);

    [DllImport("libX11.so.6")]
    public static extern int XResetScreenSaver(nint display);

    [DllImport("libX11.so.6")]
    public static extern nuint XkbKeycodeToKeysym(nint display, byte code, int group, int level);

    /// <param name="state">18 bytes, of which the first is the active group.</param>
    [DllImport("libX11.so.6")]
    public static extern int XkbGetState(nint display, uint device, byte* state);
}
