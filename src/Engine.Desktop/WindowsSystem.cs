using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

internal sealed unsafe class WindowsSystem : DesktopSystem
{
    private const int WindowProcedure = -4;
    private const uint MoveMessage = 3,
        SizeMessage = 5,
        EndSessionMessage = 0x16,
        CommandMessage = 0x112,
        LeftPress = 0x201,
        MiddleRelease = 0x208,
        WheelMessage = 0x20A,
        SidewaysWheelMessage = 0x20E;
    private const nint ScreenSaverCommand = 0xF140;
    private const float WheelStep = 120;
    private const uint SystemRequired = 1,
        DisplayRequired = 2;
    private const uint ScanCodeToKey = 3,
        KeyToCharacter = 2,
        DeadKey = 1u << 31;
    private const uint DefaultInputMethod = 0x10;
    private const uint Nearest = 2;
    private const int Maximized = 3;

    private static nint _procedure;
    private bool _hasInputMethod;

    /// <summary>The window was maximised before it went to full screen.</summary>
    private bool _wasMaximized;

    public override float DisplayScale => Raylib.GetWindowScaleDPI().X;

    public override Rect WorkArea
    {
        get
        {
            nint window = (nint)Raylib.GetWindowHandle();
            MonitorInfo monitor = new() { Length = sizeof(MonitorInfo) };
            WindowInfo info = new() { Length = sizeof(WindowInfo) };
            if (
                GetMonitorInfoW(MonitorFromWindow(window, Nearest), &monitor) == 0
                || GetWindowInfo(window, &info) == 0
            )
                return base.WorkArea;
            Area free = monitor.WorkArea,
                outer = info.Window,
                inner = info.Inside;
            int left = free.Left + inner.Left - outer.Left,
                top = free.Top + inner.Top - outer.Top,
                right = free.Right + inner.Right - outer.Right,
                bottom = free.Bottom + inner.Bottom - outer.Bottom;
            return new(left, top, right - left, bottom - top);
        }
    }

    public override void Connect(string title)
    {
        MouseButtons.Reset(usesEvents: true);
        _hasInputMethod = true;
        _procedure = SetWindowLongPtrW(
            (nint)Raylib.GetWindowHandle(),
            WindowProcedure,
            (delegate* unmanaged<nint, uint, nint, nint, nint>)&OnMessage
        );
        // Otherwise Windows fits a window to the screen, which the library doesn't notice while it opens one.
        Raylib.SetWindowMaxSize(Window.MostWidth, Window.MostHeight);
        Raylib.SetWindowSize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    }

    public override void Show(bool isMaximized)
    {
        // The library would maximise the hidden window in a way by which Windows forgets where it was before.
        if (isMaximized)
            ShowWindow((nint)Raylib.GetWindowHandle(), Maximized);
        base.Show(isMaximized: false);
    }

    public override void ToggleFullScreen()
    {
        // The task bar would stay in front of a maximised window.
        bool isMaximized = !IsFullScreen && Raylib.IsWindowMaximized();
        if (isMaximized)
            Raylib.RestoreWindow();
        base.ToggleFullScreen();
        if (_wasMaximized)
            Raylib.MaximizeWindow();
        _wasMaximized = isMaximized;
    }

    public override IAudioDevice? OpenAudio() => WaveDevice.Open();

    public override char? FindCharacter(int scanCode)
    {
        nint layout = GetKeyboardLayout(0);
        uint key = MapVirtualKeyExW((uint)scanCode, ScanCodeToKey, layout);
        return KeyboardLayout.Print((char)(MapVirtualKeyExW(key, KeyToCharacter, layout) & ~DeadKey));
    }

    public override void AllowInputMethod(bool isAllowed)
    {
        if (isAllowed == _hasInputMethod)
            return;
        _hasInputMethod = isAllowed;
        ImmAssociateContextEx((nint)Raylib.GetWindowHandle(), 0, isAllowed ? DefaultInputMethod : 0);
    }

    public override void HoldOffScreenSaver() => SetThreadExecutionState(SystemRequired | DisplayRequired);

    public override void WaitForRefreshes(int count)
    {
        if (wglGetProcAddress("wglSwapIntervalEXT") is var set and not 0)
            ((delegate* unmanaged<int, int>)set)(count);
    }

    [UnmanagedCallersOnly]
    private static nint OnMessage(nint window, uint message, nint detail, nint place)
    {
        Vector2 position = new((short)place, (short)(place >> 16));
        float steps = (short)(detail >> 16) / WheelStep;
        switch (message)
        {
            // Three messages for each button: pressed, released and clicked twice, of which this window isn't told.
            case >= LeftPress and <= MiddleRelease:
                (uint button, uint change) = Math.DivRem(message - LeftPress, 3);
                MouseButtons.Note((MouseButton)button, isPress: change == 0, position);
                break;
            case WheelMessage:
                MouseButtons.NoteWheel(new(0, steps));
                break;
            case SidewaysWheelMessage:
                MouseButtons.NoteWheel(new(-steps, 0));
                break;
            // The active window may refuse it.
            case CommandMessage when (detail & 0xFFF0) == ScreenSaverCommand && App.Device.KeepsScreenOn:
                return 0;
            // Windows is shutting down, and ends the process when this returns.
            case EndSessionMessage when detail != 0:
                App.QuitAtOnce();
                Environment.Exit(0);
                break;
            case MoveMessage or SizeMessage:
                Current.HasPlaceChanged = true;
                break;
        }
        return CallWindowProcW(_procedure, window, message, detail, place);
    }

    private struct Area
    {
        public int Left;
        public int Top;
        public int Right;
        public int Bottom;
    }

    private struct MonitorInfo
    {
        public int Length;
        public Area Whole;
        public Area WorkArea;
        public uint Flags;
    }

    private struct WindowInfo
    {
        public int Length;
        public Area Window;
        public Area Inside;
        public fixed uint More[6];
    }

    [DllImport("user32")]
    private static extern int ShowWindow(nint window, int how);

    [DllImport("user32")]
    private static extern nint MonitorFromWindow(nint window, uint otherwise);

    [DllImport("user32")]
    private static extern int GetMonitorInfoW(nint monitor, MonitorInfo* info);

    [DllImport("user32")]
    private static extern int GetWindowInfo(nint window, WindowInfo* info);

    [DllImport("user32")]
    private static extern nint SetWindowLongPtrW(nint window, int what, void* value);

    [DllImport("user32")]
    private static extern nint CallWindowProcW(
        nint procedure,
        nint window,
        uint message,
        nint detail,
        nint place
    );

    [DllImport("user32")]
    private static extern nint GetKeyboardLayout(uint thread);

    [DllImport("user32")]
    private static extern uint MapVirtualKeyExW(uint code, uint conversion, nint layout);

    [DllImport("imm32")]
    private static extern int ImmAssociateContextEx(nint window, nint context, uint flags);

    [DllImport("kernel32")]
    private static extern uint SetThreadExecutionState(uint needs);

    [DllImport("opengl32")]
    private static extern nint wglGetProcAddress(string name);
}
