using System.Numerics;
using Engine;
using Engine.Desktop;

namespace Client.Tests;

/// <summary>
/// The game's real window in the test's own process. It polls input in every frame but skips most rendering, which would
/// take nearly all of the time without a GPU.
/// </summary>
internal sealed class HurriedWindow : IDesktop, IDisposable
{
    private const int FramesForAPicture = 30;

    private readonly Window _window;
    private int _frames;

    public HurriedWindow(VirtualScreen screen)
    {
        screen.UseForWindows();
        _window = new("Skirmaro", 640, 360, silent: true);
    }

    public Vector2 Size => _window.Size;

    public string Clipboard
    {
        get => _window.Clipboard;
        set => _window.Clipboard = value;
    }

    public bool CapturesPointer
    {
        get => _window.CapturesPointer;
        set => _window.CapturesPointer = value;
    }

    public void Restore() => _window.Restore();

    public char? FindCharacter(Key key) => _window.FindCharacter(key);

    /// <summary>Converts a pixel position, whose origin is the window's lower left, to screen coordinates.</summary>
    public (int X, int Y) OnScreen(Vector2 pixel)
    {
        Vector2 corner = Raylib_cs.Raylib.GetWindowPosition();
        return ((int)(corner.X + pixel.X), (int)(corner.Y + Size.Y - pixel.Y));
    }

    public void Poll(InputFrame input) => _window.Poll(input);

    public void Draw()
    {
        if (_frames++ % FramesForAPicture == 0)
            _window.Draw();
        else
            Raylib_cs.Raylib.PollInputEvents();
    }

    public void OpenAddress(string url) => Assert.Fail($"Nobody asked for {url}");

    public void Dispose() => _window.Dispose();
}
