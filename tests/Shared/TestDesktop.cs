using System.Numerics;
using System.Text;
using Engine;

namespace Testing;

/// <summary>
/// A fake window with simulated input, which takes effect in the next frame. <see cref="Click(Vector2, int)"/> and
/// <see cref="Tap(Key)"/> run the frames that they need.
/// </summary>
public sealed class TestDesktop : IDesktop
{
    private readonly SortedDictionary<int, PointerSample> _pointers = new() { [0] = new(0, default) };
    private readonly HashSet<Key> _held = [];
    private readonly List<object> _typed = [];
    private Vector2 _movement;
    private Vector2 _wheel;
    private bool _losesFocus;

    public Vector2 Size { get; set; } = new(1280, 720);
    public string Clipboard { get; set; } = "";
    public bool CapturesPointer { get; set; }

    /// <summary>URLs that the game opened in the browser.</summary>
    public List<string> Opened { get; } = [];

    /// <summary>Raised when the player would see the frame.</summary>
    public event Action? Drawn;

    /// <summary>Duration in seconds of the frames that this class runs itself.</summary>
    public float FrameSeconds { get; set; } = 0.015f;

    /// <summary>Moves a pointer, in pixels from the lower left. Pointer 0 is the mouse, all others are fingers.</summary>
    public void Move(Vector2 to, int pointer = 0)
    {
        if (!_pointers.TryGetValue(pointer, out PointerSample old))
            old = new PointerSample(pointer, to);
        if (pointer == 0)
            _movement += to - old.Position;
        _pointers[pointer] = old with { Position = to };
    }

    public void Press(int button = 0, int pointer = 0) =>
        _pointers[pointer] = _pointers[pointer] with { Buttons = _pointers[pointer].Buttons | 1 << button };

    /// <summary>Releases a mouse button or lifts a finger.</summary>
    public void Release(int button = 0, int pointer = 0)
    {
        if (pointer != 0)
            _pointers.Remove(pointer);
        else
            _pointers[0] = _pointers[0] with { Buttons = _pointers[0].Buttons & ~(1 << button) };
    }

    /// <summary>The player switches to another window, which releases the mouse buttons.</summary>
    public void LoseFocus()
    {
        _pointers[0] = _pointers[0] with { Buttons = 0 };
        _losesFocus = true;
    }

    public void Turn(Vector2 wheel) => _wheel += wheel;

    public void Press(Key key)
    {
        _held.Add(key);
        _typed.Add(key);
    }

    public void Release(Key key) => _held.Remove(key);

    public void Type(string text)
    {
        foreach (Rune rune in text.EnumerateRunes())
            _typed.Add(rune.Value);
    }

    /// <summary>Moves the pointer, presses and releases, in three frames.</summary>
    public void Click(Vector2 at, int button = 0)
    {
        Move(at);
        App.Frame(FrameSeconds);
        Press(button);
        App.Frame(FrameSeconds);
        Release(button);
        App.Frame(FrameSeconds);
    }

    /// <summary>Clicks the centre of a UI element.</summary>
    public void ClickMiddle(SceneObject part) => Click(Middle(part));

    /// <summary>The centre of a UI element on the screen.</summary>
    public static Vector2 Middle(SceneObject part)
    {
        Vector3 middle = part.ToWorld(new(part.Get<UiRect>()!.Rect.Center, 0));
        return new(middle.X, middle.Y);
    }

    /// <summary>All texts that the developers' overlay showed in the last frame.</summary>
    public static IEnumerable<string> OverlayTexts => Overlay.Elements.Select(element => element.Text);

    /// <summary>Clicks the topmost button or field of the developers' overlay that has this text.</summary>
    public void ClickOverlay(string text)
    {
        foreach (Overlay.Element element in Overlay.Elements.Reverse())
        {
            if (element.Kind < Overlay.Kind.Button || element.Text != text)
                continue;
            Rect area = element.Area;
            Click(new(area.X + area.Width / 2, Size.Y - area.Y - area.Height / 2));
            return;
        }
        throw new InvalidOperationException(
            $"The overlay has no \"{text}\" among: {string.Join(", ", OverlayTexts)}"
        );
    }

    /// <summary>Presses and releases a key, in addition to any held keys, in two frames.</summary>
    public void Tap(Key key)
    {
        Press(key);
        App.Frame(FrameSeconds);
        Release(key);
        App.Frame(FrameSeconds);
    }

    void IDesktop.Poll(InputFrame input)
    {
        foreach (PointerSample pointer in _pointers.Values)
            input.Pointers.Add(pointer);
        foreach (Key key in _held)
            input.Hold(key);
        foreach (object typed in _typed)
        {
            if (typed is Key key)
                input.Press(key);
            else
                input.Type((int)typed);
        }
        input.Movement = _movement;
        input.Wheel = _wheel;
        input.HasLostFocus = _losesFocus;
        _losesFocus = false;
        _typed.Clear();
        _movement = _wheel = Vector2.Zero;
    }

    void IDesktop.Draw() => Drawn?.Invoke();

    void IDesktop.OpenAddress(string url) => Opened.Add(url);
}
