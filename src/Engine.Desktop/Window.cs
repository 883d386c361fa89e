using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>The game's window, one per process. Create it before <see cref="App.Start"/> and pass it to that.</summary>
public sealed unsafe class Window : IDesktop, IDisposable
{
    public const int LeastWidth = 640,
        LeastHeight = 360,
        MostWidth = 8192,
        MostHeight = 8192;

    /// <summary>
    /// Frames after the last change of size until memory is trimmed. While the window is being resized, each size
    /// allocates large buffers, and freeing them fragments the memory.
    /// </summary>
    private const int FramesUntilTrim = 30;

    /// <summary>As at the start, when the window manager places the window.</summary>
    private const int FewSizes = 5;

    /// <summary>
    /// Frames after a change of the window's focus, place or size in which input may still come from that change. Frames
    /// shorter than a sixtieth of a second count in part, because the window manager doesn't work faster for them.
    /// </summary>
    private const int FramesOfChange = 3;

    private readonly DesktopSystem _system = DesktopSystem.Current;
    private readonly Renderer _renderer;
    private readonly ScreenEffects _effects;
    private readonly UiCanvas _ui;
    private readonly AudioOutput? _speaker;
    private readonly List<Camera> _cameras = [];
    private readonly bool[] _held = new bool[512];
    private readonly int _mostSamples;
    private Framebuffer? _main;
    private Vector2 _asked;
    private (int Cap, int Sync, bool Full) _pace = (int.MinValue, 0, false);

    /// <summary>
    /// Under Wayland the pointer can only be captured inside the window. While the desktop shows its overview, the window
    /// keeps the focus but loses the pointer.
    /// </summary>
    private readonly bool _isWayland = Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") != null;
    private bool _holdsPointer;
    private float _framesWithFocus,
        _framesWithoutJumps;
    private bool _appearsMaximized;
    private string? _shot;
    private readonly AdaptiveQuality _adaptive = new();
    private readonly WindowMemory _memory = new();
    private long _frame;
    private Vector2 _lastSize;
    private int _framesToTrim,
        _sizesPassed;

    public Window(string title, int width = 1280, int height = 720, bool silent = false)
    {
        // Visible from the first frame, when its size and icon are known.
        // While the window is minimised, this class waits: the library would ignore that the game is closed.
        SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HiddenWindow | ConfigFlags.AlwaysRunWindow);
        WindowErrors.Watch();
        InitWindow(width, height, title);
        WindowErrors.Unwatch();
        Gl.Connect();
        _system.Connect(title);
        SetExitKey(KeyboardKey.Null);
        SetWindowMinSize(LeastWidth, LeastHeight);
        Size = _lastSize = _asked = Quality.Resolution = new(width, height);
        GpuName = new string((sbyte*)Gl.GetString(Gl.RendererName));
        IsSoftware = GpuName.Contains("llvmpipe") || GpuName.Contains("softpipe");
        int samples;
        Gl.GetIntegerv(Gl.MaxSamples, &samples);
        _mostSamples = samples;
        Renderer.ResetState();
        _renderer = new();
        _effects = new();
        _ui = new(IsSoftware);
        _speaker = silent ? null : new();
    }

    public Vector2 Size { get; private set; }

    /// <summary>The name of the GPU as reported by the driver.</summary>
    public string GpuName { get; }

    /// <summary>Whether the CPU renders, because there is no GPU.</summary>
    public bool IsSoftware { get; }

    /// <summary>Milliseconds for rendering the last frame, without waiting for vertical sync.</summary>
    public double DrawTime { get; private set; }

    /// <summary>Draw calls and instances of the last frame.</summary>
    public (int Calls, int Copies) Drawn => (_renderer.Calls, _renderer.Copies);

    public string Clipboard
    {
        get => GetClipboardText_() ?? "";
        set => SetClipboardText(value);
    }

    public bool CapturesPointer { get; set; }

    /// <summary>Some drivers, for example of virtual machines, can't multisample.</summary>
    private int FinestSamples => Math.Min(Quality.AntiAliasing, _mostSamples);

    /// <summary>
    /// Takes the size and state that the window had when the game last ended, and fits it to the screen. Previews have the
    /// usual size. To be called before the first frame.
    /// </summary>
    public void Restore()
    {
        _appearsMaximized = _memory.Restore();
        Resize();
        _system.Sync();
        PollInputEvents();
    }

    /// <summary>Sets the icon for title bar and task list. To be called before the first frame.</summary>
    public void SetIcon(string file)
    {
        const int side = 256;
        using SKImage picture = SKImage.FromEncodedData(file);
        using SKBitmap icon = new(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        icon.Erase(SKColors.Transparent);
        picture.ReadPixels(
            icon.Info,
            icon.GetPixels(),
            icon.RowBytes,
            (picture.Width - side) / 2,
            (picture.Height - side) / 2
        );
        SetWindowIcon(
            new()
            {
                Data = (void*)icon.GetPixels(),
                Width = side,
                Height = side,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            }
        );
    }

    public char? FindCharacter(Key key) => KeyboardLayout.Find(key);

    /// <summary>Saves a screenshot of the next frame as a PNG file.</summary>
    public void SaveScreenshot(string file) => _shot = file;

    public void Poll(InputFrame input)
    {
        WaitWhilePaused();
        if (WindowShouldClose())
            App.Quit();
        bool isMinimized = IsWindowMinimized();
        App.SetPaused(isMinimized);
        // On Windows a minimised window has no size and isn't maximised.
        if (!isMinimized)
            Size = new(Math.Max(GetRenderWidth(), 1), Math.Max(GetRenderHeight(), 1));
        if (App.Device.KeepsScreenOn && !isMinimized)
            ScreenSaver.HoldOff();
        // Not before the state that was asked for last has been requested.
        if (_system.HasStateChanged && Quality.IsFullScreen == _pace.Full)
        {
            _system.HasStateChanged = false;
            Quality.IsFullScreen = _pace.Full = _system.IsFullScreen;
        }
        _system.AllowInputMethod(Keys.Typist != null);
        _system.ReleaseMissedKeys();
        bool wasFullScreenKeyHeld = _held[(int)KeyboardKey.F11];
        KeyMap.Read(input, _held);
        if (WasPressed(input, Key.F11) && !wasFullScreenKeyHeld)
            Quality.IsFullScreen = !Quality.IsFullScreen;
        if (!isMinimized)
            _memory.Note(Size);
        // A minimised window may lose the focus and get it back while the game is paused.
        bool hasFocus = IsWindowFocused() && !isMinimized;
        if (_isWayland && CapturesPointer)
            hasFocus &= IsCursorOnScreen();
        HoldPointer(CapturesPointer && hasFocus);

        // On high-density displays the window has more pixels than the mouse has positions.
        Vector2 scale = Size / new Vector2(Math.Max(GetScreenWidth(), 1), Math.Max(GetScreenHeight(), 1));
        Vector2 at = GetMousePosition(),
            clicked = at;
        int buttons = MouseButtons.Read(ref clicked);
        at *= scale;
        clicked *= scale;
        input.Pointers.Add(new(0, new(clicked.X, Size.Y - clicked.Y), buttons));
        for (int i = 0; i < GetTouchPointCount(); i++)
        {
            Vector2 touch = GetTouchPosition(i) * scale;
            // Without a touch screen the window library reports the mouse as the only touch.
            if (i > 0 || touch != at)
                input.Pointers.Add(new(GetTouchPointId(i) + 1, new(touch.X, Size.Y - touch.Y), 1));
        }
        float frame = MathF.Min(Clock.RealDelta * 60, 1);
        input.HasLostFocus = _framesWithFocus > 0 && !hasFocus;
        _framesWithFocus = hasFocus ? _framesWithFocus + frame : 0;
        input.LacksFocus = _framesWithFocus <= FramesOfChange;
        Vector2 way = GetMouseDelta() * scale;
        // A captured pointer jumps when the window gets or loses it, moves or changes its size, and shortly afterwards.
        bool isSteady = hasFocus && _holdsPointer == CapturesPointer && !_system.HasPlaceChanged;
        _framesWithoutJumps = isSteady ? _framesWithoutJumps + frame : 0;
        if (_system.HasPlaceChanged)
            LimitFrames();
        _system.HasPlaceChanged = false;
        input.Movement = _framesWithoutJumps > FramesOfChange ? new(way.X, -way.Y) : default;
        input.Wheel = MouseButtons.ReadWheel();
    }

    /// <summary>
    /// The window library tries to capture the pointer only once, and moves it even if that fails: while a restored window
    /// isn't visible yet, or while the player holds the title bar, whose window would follow the pointer.
    /// </summary>
    private void HoldPointer(bool isHeld)
    {
        if (isHeld == _holdsPointer || isHeld && !_system.TryGrabPointer())
            return;
        _holdsPointer = isHeld;
        _framesWithoutJumps = 0;
        if (isHeld)
            DisableCursor();
        else
            EnableCursor();
    }

    /// <summary>A minimised game stands still, after a frame in which its components learn of the pause.</summary>
    private static void WaitWhilePaused()
    {
        const int interval = 50;
        while (App.IsPaused && !App.IsQuitting && IsWindowMinimized() && !WindowShouldClose())
        {
            Thread.Sleep(interval);
            PollInputEvents();
        }
    }

    private static bool WasPressed(InputFrame input, Key key)
    {
        for (int i = 0; i < input.Events.Count; i++)
            if (input.Events[i].Key == key)
                return true;
        return false;
    }

    public void Draw()
    {
        long start = Stopwatch.GetTimestamp();
        BeginDrawing();
        KeepPace();
        int width = (int)Size.X,
            height = (int)Size.Y;
        Renderer.ResetState();
        _renderer.BeginFrame();
        _renderer.IsFine = !IsSoftware || _shot != null;
        RenderWorld.UpdateTransforms();
        DrawCameras(width, height);

        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.Viewport(0, 0, width, height);
        _ui.Paint(width, height, keeps: IsSoftware && _shot == null);
        if (_shot != null)
            Save(_shot, width, height);
        _shot = null;
        // The time must include the threads that fill the pixels. Showing the picture would wait for them anyway.
        if (IsSoftware)
            Gl.Finish();
        DrawTime = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        _adaptive.Record(DrawTime);
        Renderer.ResetState();
        EndDrawing();
        GpuResources.Sweep(_frame++);
        RenderTexture.Sweep();
        if (Size != _lastSize)
            (_lastSize, _framesToTrim, _sizesPassed) = (Size, FramesUntilTrim, _sizesPassed + 1);
        else if (_sizesPassed > FewSizes && --_framesToTrim == 0)
        {
            _sizesPassed = 0;
            TrimMemory();
        }
    }

    public void PaintUnseen()
    {
        // The next frame paints over all of it before the window shows anything.
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        _ui.Paint((int)Size.X, (int)Size.Y, keeps: false);
        if (IsSoftware)
            _ui.PaintPicture((int)Size.X, (int)Size.Y);
        Renderer.ResetState();
    }

    public void PrepareScene()
    {
        if (Camera.Main is not { } camera)
            return;
        Renderer.ResetState();
        RenderWorld.UpdateTransforms();
        _renderer.PrepareModels();
        int width = (int)Size.X,
            height = (int)Size.Y;
        // Without a GPU, the scene is drawn into the window, or into a picture while an effect needs it.
        using Framebuffer window = Framebuffer.OfWindow(width, height),
            picture = new(width, height, IsSoftware ? 0 : FinestSamples);
        if (IsSoftware)
            _renderer.PrepareShaders(camera, window);
        _renderer.PrepareShaders(camera, picture);
        _effects.Prepare(picture, width, height);
    }

    public void TrimMemory()
    {
        _ui.Trim();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        _system.TrimMemory();
    }

    public void OpenAddress(string url)
    {
        try
        {
            using Process? process = Process.Start(_system.Browse(url));
        }
        catch (System.ComponentModel.Win32Exception e)
        {
            Log.Warning($"{url} can't be opened in a browser: {e.Message}");
        }
    }

    public void Dispose()
    {
        _system.Disconnect();
        _speaker?.Dispose();
        // A later window may reuse the same GL ids.
        RenderTexture.Reset();
        GpuResources.Clear();
        _ui.Dispose();
        // The window library would take a later window for one that fills the screen already.
        if (IsWindowState(ConfigFlags.BorderlessWindowMode))
            ToggleBorderlessWindowed();
        CloseWindow();
    }

    private void DrawCameras(int width, int height)
    {
        // Screenshots always use the full quality.
        bool isQuick = IsSoftware && _shot == null;
        int samples = isQuick ? 0 : FinestSamples,
            // The minimum size is only a hint that window managers can ignore.
            across = Math.Max((int)(width * (isQuick ? _adaptive.Scale : 1)), 1),
            down = Math.Max((int)(height * (isQuick ? _adaptive.Scale : 1)), 1);
        _cameras.Clear();
        _cameras.AddRange(RenderWorld.Cameras);
        foreach (Camera camera in RenderWorld.Once)
            if (camera.Exists() && !_cameras.Contains(camera))
                _cameras.Add(camera);
        RenderWorld.Once.Clear();
        _cameras.Sort(static (a, b) => a.Order.CompareTo(b.Order));

        Camera? last = UiPainter.HidesWorld
            ? null
            : _cameras.FindLast(static camera => camera.Exists() && camera.Target == null);
        bool hasEffects = last != null && _effects.Find(last);
        // Without a GPU, copying the image to the window takes a tenth of the frame.
        bool isDirect = isQuick && !hasEffects && (across, down) == (width, height);
        if (
            _main == null
            || _main.Width != across
            || _main.Height != down
            || _main.Samples != samples
            || _main.IsWindow != isDirect
        )
        {
            _main?.Dispose();
            _main = isDirect ? Framebuffer.OfWindow(width, height) : new(across, down, samples);
        }
        bool isCleared = false;
        foreach (Camera camera in _cameras)
        {
            if (!camera.Exists())
                continue;
            if (camera.Target is { } target)
            {
                // Portraits are small and rendered once, so they get the best quality; the lobby's background is as
                // large as the window.
                int wanted = target.Width * target.Height < 200_000 ? FinestSamples : samples;
                if (
                    target.Framebuffer is not Framebuffer surface
                    || surface.Samples != wanted
                    || !surface.HasDepth
                )
                {
                    target.Drawn?.Dispose();
                    target.Drawn = null;
                    target.Framebuffer?.Dispose();
                    target.Framebuffer = surface = new(target.Width, target.Height, wanted);
                }
                _renderer.Draw(camera, surface);
                surface.Finish();
                if (target.Drawn == null)
                {
                    target.Drawn = surface.ToImage(_ui.Context);
                    // Skia changes GL state when it first wraps the texture.
                    Renderer.ResetState();
                }
                continue;
            }
            if (UiPainter.HidesWorld)
                continue;
            // Most cameras clear the whole image themselves. Without a GPU, doing it twice takes a millisecond.
            if (!isCleared && !Renderer.ClearsAll(camera))
            {
                _main.Bind();
                Gl.ClearColor(0.05f, 0.07f, 0.1f, 1);
                Gl.Clear(Gl.ColorBit | Gl.DepthBit);
            }
            isCleared = true;
            _renderer.Draw(camera, _main);
        }
        if (last == null)
        {
            Gl.BindFramebuffer(Gl.Framebuffer, 0);
            Gl.ClearColor(0.05f, 0.07f, 0.1f, 1);
            Gl.Clear(Gl.ColorBit);
            return;
        }
        if (isDirect)
            return;
        _main.Finish();
        if (hasEffects)
            _effects.Run(_main, width, height);
        else
            _main.ToWindow(width, height);
    }

    /// <summary>Applies changes of the frame limit, vertical sync and window size.</summary>
    private void KeepPace()
    {
        Resize();
        (int FrameCap, int VerticalSync, bool IsFullScreen) pace = (
            Quality.FrameCap,
            Quality.VerticalSync,
            Quality.IsFullScreen
        );
        if (pace != _pace)
        {
            LimitFrames();
            // The window library can only wait for every refresh, and does nothing if it believes that it already does.
            ClearWindowState(ConfigFlags.VSyncHint);
            if (pace.VerticalSync > 0)
                SetWindowState(ConfigFlags.VSyncHint);
            if (pace.VerticalSync > 1 && !IsSoftware)
                _system.WaitForRefreshes(pace.VerticalSync);
            if (pace.IsFullScreen != _system.IsFullScreen)
                _system.ToggleFullScreen();
            _pace = pace;
        }
        if (IsWindowHidden())
            _system.Show(_appearsMaximized);
    }

    /// <summary>
    /// With a GPU and vertical sync the screen sets the pace, and the limit is only for drivers that don't wait for it. If it
    /// were equal to the screen's rate, a frame that is a little late would never be caught up. To be called again when the
    /// window has moved, because another screen may have another rate.
    /// </summary>
    private void LimitFrames()
    {
        const int usualRate = 60;
        int limit = Quality.FrameCap,
            refreshes = Quality.VerticalSync;
        // The developer tools can set a lower limit, which then applies.
        if (!IsSoftware && refreshes > 0 && limit * refreshes >= usualRate)
            limit = Math.Max(limit, GetMonitorRefreshRate(GetCurrentMonitor()) / refreshes) * 11 / 10;
        SetTargetFPS(Math.Max(limit, 0));
    }

    private void Resize()
    {
        if (Quality.Resolution == _asked)
            return;
        _asked = Quality.Resolution;
        SetWindowSize(
            (int)Math.Clamp(_asked.X, LeastWidth, MostWidth),
            (int)Math.Clamp(_asked.Y, LeastHeight, MostHeight)
        );
    }

    private static void Save(string file, int width, int height)
    {
        using SKBitmap bitmap = new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using SKBitmap upright = new(bitmap.Info);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.PixelStorei(Gl.PackAlignment, 4);
        Gl.ReadPixels(0, 0, width, height, Gl.Rgba, Gl.UnsignedByte, (void*)bitmap.GetPixels());
        byte* rows = (byte*)bitmap.GetPixels();
        for (int y = 0; y < height; y++)
            new Span<byte>(rows + (long)(height - 1 - y) * width * 4, width * 4).CopyTo(
                new Span<byte>((byte*)upright.GetPixels() + (long)y * width * 4, width * 4)
            );
        using SKData data = upright.Encode(SKEncodedImageFormat.Png, 100);
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
            Directory.CreateDirectory(folder);
        File.WriteAllBytes(file, data.ToArray());
    }
}
