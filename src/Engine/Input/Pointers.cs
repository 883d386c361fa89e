using System.Numerics;

namespace Engine;

/// <summary>The state of the mouse and touches. Sends pointer events to the UI.</summary>
public static class Pointers
{
    // Movement in pixels from which a press is a drag and no longer a click.
    private const float DragStart = 8;

    private static readonly InputFrame Input = new();
    private static readonly List<PointerEvent> All = [];
    private static readonly PointerEvent ByKey = new() { Id = -2 };
    private static SceneObject? _focus;
    private static PressSeries _presses = new();
    private static int _ignoredButtons;

    /// <summary>If false, the UI receives no pointer events. The developer overlay still does.</summary>
    public static bool IsEnabled { get; set; } = true;

    /// <summary>If false, other pointers are ignored while one is down.</summary>
    public static bool IsMultitouch { get; set; } = true;

    /// <summary>
    /// Hides and locks the mouse pointer, for example to rotate a camera. Mouse buttons then count as keys.
    /// </summary>
    public static bool IsCaptured { get; set; }

    /// <summary>True from the first touch on: the player has a touch screen.</summary>
    public static bool HasTouchScreen { get; private set; }

    /// <summary>Mouse movement since the last frame, y up, also while it is locked.</summary>
    public static Vector2 Movement => Input.Movement;

    /// <summary>The state of the mouse.</summary>
    public static PointerEvent Mouse { get; private set; } = new();

    /// <summary>The element with the keyboard focus: the control pressed last, or one set by code.</summary>
    public static SceneObject? Focus
    {
        get => _focus.OrNull();
        set
        {
            if (_focus == value)
                return;
            SceneObject? old = _focus;
            _focus = value;
            if (old.Exists())
                NotifyFocus(old, selected: false);
            if (value.Exists() && _focus == value)
                NotifyFocus(value, selected: true);
        }
    }

    /// <summary>Sends an event to all components of an object that handle its phase.</summary>
    public static void Send(SceneObject to, PointerEvent e, PointerPhase phase)
    {
        if (!to.Exists())
            return;
        IReadOnlyList<Component> components = to.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not IPointerTarget target || !Takes(components[i], target, phase))
                continue;
            try
            {
                target.Pointer(e, phase);
            }
            catch (Exception error)
            {
                Log.Exception(error, components[i]);
            }
        }
    }

    internal static void Reset()
    {
        Input.Clear();
        Keys.Reset();
        Overlay.Reset();
        All.Clear();
        Mouse = new PointerEvent();
        All.Add(Mouse);
        IsEnabled = IsMultitouch = true;
        IsCaptured = HasTouchScreen = false;
        _focus = null;
        _presses = new();
        _ignoredButtons = 0;
    }

    internal static void Poll()
    {
        // An Enter of the last frame that pressed nothing is no pause, either.
        if (Keys.IsEntered)
            _presses.Add(null, Mouse.Position, isKey: true);
        Input.Clear();
        if (App.Desktop is { } desktop)
        {
            desktop.CapturesPointer = IsCaptured;
            desktop.Poll(Input);
        }
        Keys.Advance(Input, ButtonsAsKeys());
    }

    /// <summary>
    /// The mouse buttons that are held while the pointer is captured. Whoever quickly clicks a control that starts the game
    /// doesn't mean the game with his last click, nor does who returns to the window by clicking into it.
    /// </summary>
    private static int ButtonsAsKeys()
    {
        int held = IsCaptured && Input.Pointers.Count > 0 ? Input.Pointers[0].Buttons : 0;
        if (Input.LacksFocus || _presses is { IsRunning: true, IsByKey: false })
            _ignoredButtons |= held;
        _ignoredButtons &= held;
        return held & ~_ignoredButtons;
    }

    internal static void Advance()
    {
        foreach (PointerEvent e in All)
            e.Seen = false;
        foreach (PointerSample sample in Input.Pointers)
            Follow(sample);
        for (int i = All.Count - 1; i >= 0; i--)
        {
            PointerEvent e = All[i];
            if (e.Seen || e == Mouse)
                continue;
            // The touch has ended.
            Release(e, click: IsEnabled);
            Hover(e, null);
            All.RemoveAt(i);
        }
        SendKeys();
    }

    private static void Follow(PointerSample sample)
    {
        HasTouchScreen |= sample.Id > 0;
        PointerEvent? e = Find(sample.Id);
        if (e == null)
            All.Add(e = new PointerEvent { Id = sample.Id, Position = sample.Position });
        e.Seen = true;
        e.Delta = sample.Position - e.Position;
        e.Position = sample.Position;
        e.Wheel = sample.Id == 0 ? Input.Wheel : Vector2.Zero;
        int buttons = sample.Buttons;
        bool isOurs = IsEnabled && !Overlay.IsModal && !Input.HasLostFocus && (!IsCaptured || e.Id != 0);
        if (e.Id == 0 && Overlay.Takes(e.Position, buttons, e.IsDown))
            isOurs = false;
        if (!isOurs)
        {
            // Releases what is held without a click. Buttons that are still down don't cause a new press later.
            Release(e, click: false);
            Hover(e, null);
            e.Buttons = buttons;
            return;
        }
        e.Over = UiLayout.Hit(e.Position)?.Object;
        Hover(e, e.Over);
        if (!e.IsDown)
        {
            int pressed = buttons & ~e.Buttons;
            if (pressed != 0 && (IsMultitouch || !All.Exists(static other => other.IsDown)))
                Press(e, BitOperations.TrailingZeroCount(pressed));
        }
        else if ((buttons & (1 << e.Button)) == 0)
        {
            Drag(e);
            Release(e, click: true);
        }
        else
        {
            Drag(e);
        }
        e.Buttons = buttons;
        if (e.Wheel != Vector2.Zero && Find(e.Over, PointerPhase.Scroll) is { } scrolled)
            Send(scrolled, e, PointerPhase.Scroll);
    }

    private static PointerEvent? Find(int id)
    {
        foreach (PointerEvent e in All)
        {
            if (e.Id == id)
                return e;
        }
        return null;
    }

    private static void Press(PointerEvent e, int button)
    {
        e.IsDown = true;
        e.Button = button;
        e.PressPosition = e.Position;
        e.PressCamera = Camera.Main;
        e.Used = e.IsDragging = false;
        SceneObject? clickable = Find(e.Over, PointerPhase.Click);
        if (!Accepts(clickable, e.Position, isKey: false))
            return;
        e.Clickable = clickable;
        e.Dragged = Find(e.Over, PointerPhase.Drag | PointerPhase.BeginDrag);
        e.Pressed = Find(e.Over, PointerPhase.Down) ?? e.Clickable;
        Focus = e.Over?.GetAbove<Control>()?.Object;
        if (e.Dragged?.Get<ScrollView>() is { } view)
            view.Velocity = Vector2.Zero;
        if (e.Pressed != null)
            Send(e.Pressed, e, PointerPhase.Down);
    }

    private static void Drag(PointerEvent e)
    {
        if (!e.Dragged.Exists() || e.Delta == Vector2.Zero)
            return;
        if (!e.IsDragging)
        {
            // Without anything to click, a drag starts immediately instead of after the minimum distance.
            bool isClear = e.Pressed == e.Dragged && e.Clickable != e.Dragged;
            if (!isClear && (e.Position - e.PressPosition).LengthSquared() < DragStart * DragStart)
                return;
            e.IsDragging = true;
            Send(e.Dragged, e, PointerPhase.BeginDrag);
            // The drag cancels the press of a button inside the dragged element.
            if (e.Pressed != e.Dragged && e.Pressed != null)
            {
                Send(e.Pressed, e, PointerPhase.Up);
                e.Pressed = null;
                Focus = null;
            }
        }
        if (e.Dragged != null)
            Send(e.Dragged, e, PointerPhase.Drag);
    }

    private static void Release(PointerEvent e, bool click)
    {
        if (!e.IsDown)
            return;
        e.IsDown = false;
        (SceneObject? pressed, SceneObject? clickable, SceneObject? dragged) = (
            e.Pressed,
            e.Clickable,
            e.Dragged
        );
        if (pressed != null)
            Send(pressed, e, PointerPhase.Up);
        if (e.IsDragging && dragged != null)
            Send(dragged, e, PointerPhase.EndDrag);
        else if (click && clickable.Exists() && Find(e.Over, PointerPhase.Click) == clickable)
            Send(clickable, e, PointerPhase.Click);
        e.IsDragging = false;
        e.Pressed = e.Clickable = e.Dragged = null;
    }

    private static void Hover(PointerEvent e, SceneObject? over)
    {
        e.Over = over;
        SceneObject? next = Find(over, PointerPhase.Enter | PointerPhase.Exit);
        if (next == e.Hovered)
            return;
        SceneObject? old = e.Hovered;
        e.Hovered = next;
        if (old.Exists())
            Send(old, e, PointerPhase.Exit);
        if (next != null)
            Send(next, e, PointerPhase.Enter);
    }

    /// <summary>Presses a control with the Enter key, unless something covers it.</summary>
    public static void Submit(SceneObject control)
    {
        if (!IsEnabled || !IsWithinReach(control))
            return;
        // A text field only starts editing, and leaves the key to the button of its dialog.
        if (control.Get<TextInput>() == null)
        {
            Keys.IsEnterUsed = true;
            if (!Accepts(control, Mouse.Position, isKey: true))
                return;
        }
        Send(control, ByKey, PointerPhase.Submit);
    }

    /// <summary>Adds a press to the series. A control that doesn't take it yet shows this.</summary>
    private static bool Accepts(SceneObject? control, Vector2 pointer, bool isKey)
    {
        if (_presses.Add(control, pointer, isKey))
            return true;
        control?.Get<Control>()?.Refuse(PressSeries.Pause);
        return false;
    }

    /// <summary>
    /// To be called when a question or message appears: a press that was on its way is no answer. What shows it needs a
    /// <see cref="SlipGuard"/>.
    /// </summary>
    public static void Interrupt() => _presses.Interrupt(Mouse.Position);

    /// <summary>Whether a click at the centre of the control would reach it.</summary>
    private static bool IsWithinReach(SceneObject control)
    {
        if (control.Get<UiRect>() is not { } rect)
            return true;
        Vector2 middle = rect.Rect.Min + rect.Rect.Size / 2;
        Vector3 place = control.ToWorld(new Vector3(middle, 0));
        for (SceneObject? hit = UiLayout.Hit(new(place.X, place.Y))?.Object; hit != null; hit = hit.Parent)
        {
            if (hit == control)
                return true;
        }
        return false;
    }

    private static void SendKeys()
    {
        if (Focus is not { IsActiveInTree: true } focus)
            return;
        if (focus.Get<TextInput>() is { isFocused: true } field)
        {
            field.OnKeys(Keys.Typed);
            return;
        }
        if (Keys.IsEntered)
            Submit(focus);
    }

    /// <summary>What a click at this position would reach.</summary>
    internal static SceneObject? FindControl(Vector2 position) =>
        Find(UiLayout.Hit(position)?.Object, PointerPhase.Click);

    /// <summary>The nearest object or ancestor with a running component that handles one of the phases.</summary>
    private static SceneObject? Find(SceneObject? from, PointerPhase phases)
    {
        for (SceneObject? o = from.OrNull(); o != null; o = o.Parent)
        {
            IReadOnlyList<Component> components = o.Components;
            for (int i = 0; i < components.Count; i++)
            {
                if (components[i] is IPointerTarget target && Takes(components[i], target, phases))
                    return o;
            }
        }
        return null;
    }

    private static bool Takes(Component component, IPointerTarget target, PointerPhase phases) =>
        component.IsRunning && (target.Phases & phases) != 0;

    private static void NotifyFocus(SceneObject o, bool selected)
    {
        IReadOnlyList<Component> components = o.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not Control control)
                continue;
            if (selected)
                control.OnSelected();
            else
                control.OnDeselected();
        }
    }
}
