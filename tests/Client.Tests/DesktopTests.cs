using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Engine.Desktop;
using Game;

namespace Client.Tests;

/// <summary>The window among others: keyboard layouts, other programs that take the keyboard, and the next start.</summary>
[Trait("Needs", "Linux")]
public sealed class DesktopTests : AppTest, IClassFixture<VirtualScreen>
{
    private const int AlreadyGrabbed = 1;

    private readonly VirtualScreen _screen;
    private static int _seen;
    private HurriedWindow _window;

    public DesktopTests(VirtualScreen screen)
    {
        _screen = screen;
        _window = new(screen);
        Start(new() { Desktop = _window });
        Run(3);
    }

    [Theory]
    [InlineData("us", "W A S D", "Q")]
    [InlineData("fr", "Z Q S D", "A")]
    [InlineData("de", "W A S D", "Q")]
    // Only Cyrillic letters, and Cyrillic ones before French ones.
    [InlineData("ru", "W A S D", "Q")]
    [InlineData("ru,fr", "Z Q S D", "A")]
    // Letters from outside Latin-1
    [InlineData("tr -variant f", "G U I E", "F")]
    public void Texts_name_the_keys_as_the_keyboard_does(string layout, string walk, string ability)
    {
        try
        {
            SetLayout(layout);
            for (
                TextsManager.Language language = TextsManager.Language.English;
                language < TextsManager.Language.Count;
                language++
            )
            {
                TextsManager.SetLanguage(language);
                foreach (string key in (string[])["tutorial_walk", "gamescreen_controls"])
                    Assert.Contains($">{walk}<", TextsManager.GetText(key));
                Assert.EndsWith(" " + ability, TextsManager.GetText("gamescreen_first_ability_keys"));
            }
        }
        finally
        {
            SetLayout("us");
        }
    }

    [Fact]
    public void A_key_released_while_another_program_has_the_keyboard_does_not_stay_down()
    {
        // As a window manager does when the window appears.
        Send("search --name ^Skirmaro$ windowfocus");
        Send("keydown w keydown Control_L");
        Assert.True(Keys.Held(Key.W) && Keys.Held(Key.LeftControl));
        nint other = XOpenDisplay(_screen.Display);
        Assert.Equal(0, XGrabKeyboard(other, X11.XDefaultRootWindow(other), 0, 1, 1, 0));
        Send("keyup Control_L");
        // Under Wayland, not even the return of the keyboard is reported.
        WaitForQuery();
        Assert.False(Keys.Held(Key.LeftControl));
        XUngrabKeyboard(other, 0);
        XCloseDisplay(other);
        WaitForQuery();
        Assert.True(Keys.Held(Key.W), "it is still pressed");
        Send("keyup w");
        Assert.False(Keys.Held(Key.W));
    }

    [Fact]
    public unsafe void An_input_method_gets_only_the_keys_for_a_text()
    {
        const int press = 2,
            release = 3;
        Send("search --name ^Skirmaro$ windowfocus");
        _seen = 0;
        X11.XRegisterFilter(X11.Display, X11.Window, press, release, &See, 0);
        Run(1);
        Send("key w");
        Assert.Equal(0, _seen);
        Keys.Typist = this;
        Run(1);
        Send("key Caps_Lock");
        WaitForQuery();
        Assert.Equal(2, _seen);
        Send("key Caps_Lock");

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static int See(nint display, nuint window, nint* e, nint data) => ++_seen;
    }

    /// <summary>Such as that of a key for an input method that has just ended.</summary>
    [Fact]
    public unsafe void An_error_of_the_X_server_does_not_end_the_game()
    {
        const uint noWindow = 1;
        nint value = 0;
        X11.XChangeProperty(X11.Display, noWindow, X11.Atom("STATE"), X11.AtomType, 32, 0, &value, 1);
        X11.Sync();
        Run(1);
        Assert.Contains(Logged, entry => entry.Text.Contains("error 3 for request 18"));
    }

    [Fact]
    public unsafe void The_pointer_stays_with_another_program_until_that_lets_go_of_it()
    {
        Send("search --name ^Skirmaro$ windowfocus mousemove 70 50");
        nint other = XOpenDisplay(_screen.Display);
        Assert.Equal(0, GrabPointer(other));
        Pointers.IsCaptured = true;
        Run(3);
        int* at = stackalloc int[4];
        nuint* windows = stackalloc nuint[2];
        uint buttons;
        XQueryPointer(
            other,
            X11.XDefaultRootWindow(other),
            windows,
            windows + 1,
            at,
            at + 1,
            at + 2,
            at + 3,
            &buttons
        );
        Assert.Equal((70, 50), (at[0], at[1]));
        XUngrabPointer(other, 0);
        XFlush(other);
        Run(3);
        Assert.Equal(AlreadyGrabbed, GrabPointer(other));
        XCloseDisplay(other);
    }

    [Fact]
    public void Under_Wayland_the_pointer_is_captured_once_it_is_in_the_window()
    {
        Environment.SetEnvironmentVariable(VirtualScreen.WaylandName, "wayland-0");
        try
        {
            Restart();
        }
        finally
        {
            Environment.SetEnvironmentVariable(VirtualScreen.WaylandName, null);
        }
        Run(3);
        Send("search --name ^Skirmaro$ windowsize 640 360 windowmove 0 0 windowfocus mousemove 100 100");
        Send("mousemove 1200 500");
        nint other = XOpenDisplay(_screen.Display);
        Pointers.IsCaptured = true;
        Run(3);
        Assert.Equal(0, GrabPointer(other));
        XUngrabPointer(other, 0);
        XFlush(other);
        _screen.Send("mousemove 100 100");
        for (int i = 0; i < 10; i++)
        {
            Run(1);
            Assert.Equal(Vector2.Zero, Pointers.Movement);
        }
        Assert.Equal(AlreadyGrabbed, GrabPointer(other));
        XCloseDisplay(other);
    }

    [Fact]
    public void A_pointer_that_is_captured_outside_the_window_does_not_move()
    {
        Send("search --name ^Skirmaro$ windowsize 640 360 windowmove 0 0 windowfocus mousemove 1200 500");
        Pointers.IsCaptured = true;
        for (int i = 0; i < 10; i++)
        {
            Run(1);
            Assert.Equal(Vector2.Zero, Pointers.Movement);
        }
    }

    /// <summary>At 240 frames a second, the window manager can still move the pointer after ten of them.</summary>
    [Fact]
    public void A_pointer_that_jumps_shortly_after_a_change_of_the_window_does_not_move()
    {
        Send("search --name ^Skirmaro$ windowsize 640 360 windowmove 0 0 windowfocus mousemove 300 200");
        Pointers.IsCaptured = true;
        Run(5);
        Assert.Equal(0, Move(0));
        Assert.Equal(40, Move(40));
        _screen.Send("search --name ^Skirmaro$ windowmove 100 100");
        Assert.Equal(0, Move(0));
        Assert.Equal(0, Move(40));
        Run(5);
        Assert.Equal(40, Move(40));

        float Move(int way)
        {
            _screen.Send($"mousemove_relative {way} 0");
            float moved = 0;
            for (int i = 0; i < 5; i++)
            {
                App.Frame(1 / 240f);
                moved += Pointers.Movement.X;
            }
            return moved;
        }
    }

    [Fact]
    public void A_click_that_returns_to_the_window_does_not_reach_the_game()
    {
        Pointers.IsCaptured = true;
        // No window has the focus.
        Send("windowfocus 0");
        Send("search --name ^Skirmaro$ windowfocus mousedown 1");
        Assert.False(Keys.Held(Key.MouseLeft));
        Send("mouseup 1");
        Send("mousedown 1");
        Assert.True(Keys.Held(Key.MouseLeft));
        Send("mouseup 1");
    }

    [Fact]
    public void Every_step_of_the_wheel_counts_even_during_a_long_frame()
    {
        (int x, int y) = _window.OnScreen(_window.Size / 2);
        Send($"mousemove {x} {y}");
        _screen.Send("click --repeat 5 --delay 5 5");
        float way = 0;
        for (int i = 0; i < 5; i++)
        {
            Run(1);
            way += Pointers.Mouse.Wheel.Y;
        }
        Assert.Equal(-5, way);
    }

    [Fact]
    public void The_next_start_has_the_same_size_and_fills_the_screen_again()
    {
        Vector2 size = new(800, 450);
        Quality.Resolution = size;
        Settle(size);
        Send("key F11");
        Settle(VirtualScreen.Size);

        Restart();
        _window.Restore();
        Settle(VirtualScreen.Size);
        Send("key F11");
        Settle(size);
    }

    [Fact]
    public void A_window_for_a_larger_screen_is_made_to_fit()
    {
        Quality.Resolution = 2 * VirtualScreen.Size;
        _window.Restore();
        Settle(VirtualScreen.Size);
        Restart();
        Prefs.Set("window_width", 5000);
        Prefs.Set("window_height", 500);
        _window.Restore();
        Settle(VirtualScreen.Size with { Y = 500 });
    }

    [Fact]
    public void A_window_that_appeared_in_full_screen_gets_its_whole_height_back()
    {
        Vector2 size = new(800, 450);
        Quality.Resolution = size;
        Settle(size);
        Send("key F11");
        Settle(VirtualScreen.Size);
        WindowMemory memory = new();
        memory.Restore();
        // XWayland reports some screens a few pixels narrower than a window that fills them.
        Vector2 full = VirtualScreen.Size + new Vector2(4, 0);
        Note(full);
        Quality.IsFullScreen = false;
        // On a busy machine it fills the screen for a while.
        Note(full);
        Settle(size);
        // GNOME has taken the height of the title bar from it.
        Vector2 lower = size - new Vector2(0, 37);
        Raylib_cs.Raylib.SetWindowSize((int)lower.X, (int)lower.Y);
        Settle(lower);
        Note(lower);
        Settle(size);

        void Note(Vector2 seen)
        {
            memory.Note(seen);
            Thread.Sleep(2 * WindowMemory.Settling);
            memory.Note(seen);
        }
    }

    [Fact]
    public unsafe void A_minimised_game_stands_still_and_can_be_closed()
    {
        const int clientMessage = 33;
        nuint state = X11.Atom("WM_STATE");
        nint protocols = (nint)X11.Atom("WM_PROTOCOLS"),
            deletion = (nint)X11.Atom("WM_DELETE_WINDOW");
        nint manager = XOpenDisplay(_screen.Display);
        SetMinimised(true);
        // A game that can't be closed comes back, so that the test fails instead of waiting forever.
        using Timer restoring = new(_ => SetMinimised(false), null, 20000, Timeout.Infinite);
        for (int i = 0; i < 100 && !App.IsPaused; i++)
            Run(1);
        using Timer closing = new(_ => Close(), null, 500, Timeout.Infinite);
        Run(1);
        Assert.True(App.IsPaused && App.IsQuitting);
        XCloseDisplay(manager);

        void SetMinimised(bool isMinimised)
        {
            nint* value = stackalloc nint[] { isMinimised ? 3 : 1, 0 };
            X11.XChangeProperty(manager, X11.Window, state, state, 32, 0, value, 2);
            XFlush(manager);
        }

        void Close()
        {
            nint* message = stackalloc nint[24];
            (message[0], message[4], message[5]) = (clientMessage, (nint)X11.Window, protocols);
            (message[6], message[7]) = (32, deletion);
            X11.XSendEvent(manager, X11.Window, 0, 0, message);
            XFlush(manager);
        }
    }

    private static void WaitForQuery()
    {
        Thread.Sleep(2 * KeyEvents.Interval);
        Run(3);
    }

    private void Restart()
    {
        App.Quit();
        Run(1);
        App.Reset();
        _window.Dispose();
        _window = new(_screen);
        Start(new() { Desktop = _window });
    }

    /// <summary>Waits until the window has a size, and a little longer until it is remembered.</summary>
    private void Settle(Vector2 size)
    {
        Stopwatch clock = Stopwatch.StartNew();
        while (_window.Size != size && clock.Elapsed.TotalSeconds < 20)
            Run(1);
        Assert.Equal(size, _window.Size);
        // The last frame comes after that time, however long the others took.
        for (clock.Restart(); clock.Elapsed.TotalSeconds < 0.5; )
            Run(1);
        Run(1);
    }

    private void SetLayout(string layout)
    {
        using Process tool = Process.Start("setxkbmap", $"-display {_screen.Display} -layout {layout}");
        tool.WaitForExit();
        Assert.Equal(0, tool.ExitCode);
        Run(3);
    }

    private void Send(string words)
    {
        _screen.Send(words);
        Run(5);
    }

    private static int GrabPointer(nint display) =>
        X11.XGrabPointer(display, X11.XDefaultRootWindow(display), 0, 0, 1, 1, 0, 0, 0);

    private static void Run(int frames)
    {
        for (; frames > 0; frames--)
            App.Frame(0.03f);
    }

    public override void Dispose()
    {
        // GPU resources must be released before the window.
        base.Dispose();
        _window.Dispose();
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(string name);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    private static extern int XFlush(nint display);

    [DllImport("libX11.so.6")]
    private static extern int XUngrabKeyboard(nint display, nuint time);

    [DllImport("libX11.so.6")]
    private static extern int XUngrabPointer(nint display, nuint time);

    [DllImport("libX11.so.6")]
    private static extern unsafe int XQueryPointer(
        nint display,
        nuint window,
        nuint* root,
        nuint* child,
        int* rootX,
        int* rootY,
        int* x,
        int* y,
        uint* buttons
    );

    [DllImport("libX11.so.6")]
    private static extern int XGrabKeyboard(
        nint display,
        nuint window,
        int ownerEvents,
        int pointerMode,
        int keyboardMode,
        nuint time
    );
}
