using System.Numerics;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>Stores the window's size and state for the next start. Previews don't change them.</summary>
internal sealed class WindowMemory
{
    private const string WidthKey = "window_width",
        HeightKey = "window_height",
        StateKey = "window_state";

    private enum State
    {
        Normal,
        Maximized,
        FullScreen,
    }

    /// <summary>Milliseconds until a change counts: window managers change size and state one after the other.</summary>
    public const int Settling = 300;

    private (Vector2 Size, State State) _last,
        _stored;
    private long _changedAt;

    /// <summary>The size of the window behind the full screen in which it appeared, until it is first seen.</summary>
    private Vector2 _unseen;

    /// <summary>On a busy machine the window keeps this size for a while after full screen was switched off.</summary>
    private Vector2 _full;

    /// <summary>To be called before the window is visible.</summary>
    /// <returns>Whether the window was maximised.</returns>
    public bool Restore()
    {
        DesktopSystem system = DesktopSystem.Current;
        Vector2 size = new(Prefs.GetInt(WidthKey), Prefs.GetInt(HeightKey));
        State state = (State)Prefs.GetInt(StateKey);
        if (Prefs.IsTrial || size.X < Window.LeastWidth || size.Y < Window.LeastHeight)
            size = Quality.Resolution * system.DisplayScale;
        if (Prefs.IsTrial)
            state = State.Normal;
        // The screen may be smaller than last time.
        Rect room = system.WorkArea;
        size = Vector2.Min(size, room.Size);
        Quality.Resolution = size;
        Vector2 corner = room.Center - size / 2;
        SetWindowPosition((int)corner.X, (int)corner.Y);
        Quality.IsFullScreen = state == State.FullScreen;
        _unseen = Quality.IsFullScreen ? size : default;
        return state == State.Maximized;
    }

    /// <summary>To be called every frame. Only the window's own size counts, not that of a screen it fills.</summary>
    public void Note(Vector2 size)
    {
        State state =
            Quality.IsFullScreen ? State.FullScreen
            : IsWindowMaximized() ? State.Maximized
            : State.Normal;
        if (state == State.FullScreen)
            _full = size;
        if (_last != (size, state))
            (_last, _changedAt) = ((size, state), Environment.TickCount64);
        if (_stored == _last || Environment.TickCount64 < _changedAt + Settling || Prefs.IsTrial)
            return;
        _stored = _last;
        // Written together with the progress, at the latest when the game quits.
        Prefs.Set(StateKey, (int)state);
        if (state != State.Normal || size == _full)
            return;
        Vector2 wanted = _unseen;
        _unseen = default;
        if (size.X == wanted.X && size.Y < wanted.Y)
        {
            // GNOME takes the height of the title bar from a window that appeared in full screen.
            SetWindowSize((int)wanted.X, (int)wanted.Y);
            return;
        }
        Prefs.Set(WidthKey, (int)size.X);
        Prefs.Set(HeightKey, (int)size.Y);
    }
}
