using System.Numerics;

namespace Engine.Tests;

public class PointerTests : AppTest
{
    private readonly TestDesktop _desktop = new();
    private readonly SceneObject _canvas;

    public PointerTests()
    {
        Start(new AppOptions { Desktop = _desktop });
        _canvas = new SceneObject("Canvas");
        _canvas.Add<Canvas>();
    }

    /// <summary>A rectangle with an image, positioned by its lower left corner in window pixels.</summary>
    private static SceneObject Area(SceneObject parent, float x, float y, float width, float height)
    {
        SceneObject o = new("Area", parent);
        UiRect rect = o.Add<UiRect>();
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = Vector2.Zero;
        rect.AnchoredPosition = new(x, y);
        rect.Size = new(width, height);
        o.Add<Image>();
        return o;
    }

    private sealed class EventRecorder(PointerPhase phases, List<string> heard) : Component, IPointerTarget
    {
        public EventRecorder()
            : this(default, []) { }

        public PointerPhase Phases { get; set; } = phases;
        public List<string> Heard { get; set; } = heard;

        public void Pointer(PointerEvent e, PointerPhase phase) => Heard.Add($"{Object.Name} {phase}");
    }

    private static void Listen(SceneObject o, string name, PointerPhase phases, List<string> heard)
    {
        o.Name = name;
        EventRecorder ear = o.Add<EventRecorder>();
        (ear.Phases, ear.Heard) = (phases, heard);
    }

    [Fact]
    public void The_topmost_open_graphic_takes_the_pointer()
    {
        SceneObject below = Area(_canvas, 0, 0, 300, 300);
        SceneObject above = Area(_canvas, 100, 100, 300, 300);
        SceneObject inner = Area(above, 0, 0, 50, 50);
        SceneObject? Hit(float x, float y) => UiLayout.Hit(new(x, y))?.Object;

        Assert.Equal(below, Hit(50, 50));
        Assert.Equal(inner, Hit(120, 120));
        Assert.Equal(above, Hit(200, 200));
        Assert.Null(Hit(500, 500));

        inner.Get<Image>()!.IsTarget = false;
        Assert.Equal(above, Hit(120, 120));

        // A group that doesn't block lets pointers through, unless a descendant ignores its parents.
        CanvasGroup group = above.Add<CanvasGroup>();
        group.Blocks = false;
        Assert.Equal(below, Hit(200, 200));
        inner.Get<Image>()!.IsTarget = true;
        inner.Add<CanvasGroup>().IgnoresParents = true;
        Assert.Equal(inner, Hit(120, 120));
        group.Blocks = true;

        // A nested canvas can be drawn above later siblings.
        below.Add<Canvas>().Order = 5;
        Assert.Equal(below, Hit(200, 200));
        below.Get<Canvas>()!.IsEnabled = false;
        Assert.Equal(above, Hit(200, 200));
        Assert.Null(Hit(50, 50));

        above.Add<Raycaster>().IsEnabled = false;
        Assert.Null(Hit(200, 200));
    }

    [Fact]
    public void Content_outside_its_mask_is_out_of_reach()
    {
        SceneObject window = Area(_canvas, 100, 100, 100, 100);
        window.Add<Mask>();
        SceneObject content = Area(window, -50, 0, 500, 50);
        Assert.Equal(content, UiLayout.Hit(new(150, 120))?.Object);
        Assert.Null(UiLayout.Hit(new(250, 120)));
    }

    [Fact]
    public void Events_climb_to_the_nearest_that_handles_them_and_a_drag_is_no_click()
    {
        List<string> heard = [];
        SceneObject list = Area(_canvas, 0, 0, 400, 400);
        Listen(list, "List", PointerPhase.BeginDrag | PointerPhase.Drag | PointerPhase.EndDrag, heard);
        SceneObject card = Area(list, 0, 0, 200, 200);
        Listen(card, "Card", PointerPhase.Down | PointerPhase.Up | PointerPhase.Click, heard);
        SceneObject picture = Area(card, 0, 0, 100, 100);

        _desktop.Click(new(50, 50));
        Assert.Equal(["Card Down", "Card Up", "Card Click"], heard);
        Assert.Equal(picture, Pointers.Mouse.Over);

        heard.Clear();
        _desktop.Press();
        App.Frame(0.015f);
        _desktop.Move(new(53, 50));
        App.Frame(0.015f);
        Assert.Equal(["Card Down"], heard);
        _desktop.Move(new(90, 50));
        App.Frame(0.015f);
        Assert.Equal(["Card Down", "List BeginDrag", "Card Up", "List Drag"], heard);
        Assert.Equal(new(37, 0), Pointers.Mouse.Delta);

        // The scroll view keeps the drag, wherever the pointer moves.
        heard.Clear();
        _desktop.Move(new(900, 700));
        App.Frame(0.015f);
        _desktop.Release();
        App.Frame(0.015f);
        Assert.Equal(["List Drag", "List EndDrag"], heard);
    }

    [Fact]
    public void Switching_pointers_off_or_to_another_window_lets_go_without_a_click()
    {
        Button button = Area(_canvas, 0, 0, 100, 100).Add<Button>();
        int clicks = 0;
        button.Clicked.Add(() => clicks++);
        _desktop.Move(new(50, 50));
        _desktop.Press();
        App.Frame(0.015f);
        Assert.Equal(ControlLook.Pressed, button.Look);

        Pointers.IsEnabled = false;
        App.Frame(0.015f);
        Assert.Equal(ControlLook.Normal, button.Look);
        Pointers.IsEnabled = true;
        App.Frame(0.015f);
        _desktop.Release();
        App.Frame(0.015f);
        _desktop.Press();
        App.Frame(0.015f);
        _desktop.LoseFocus();
        App.Frame(0.015f);
        App.Frame(0.015f);
        Assert.Equal(0, clicks);

        _desktop.Click(new(50, 50));
        _desktop.Tap(Key.Return);
        Assert.Equal(2, clicks);
        button.IsInteractable = false;
        _desktop.Click(new(50, 50));
        Assert.Equal(2, clicks);
    }

    [Theory]
    [InlineData(0.1f, 0.015f, false, 4)]
    [InlineData(0.3f, 0.015f, false, 4)]
    [InlineData(0.3f, 0.015f, true, 0)]
    [InlineData(0.5f, 0.015f, true, 0)]
    // On a slow computer, presses are processed long after they were made.
    [InlineData(0.1f, 0.25f, true, 0)]
    public void Only_a_guarded_button_ignores_quick_presses_that_began_on_something_else(
        float pause,
        float frame,
        bool isGuarded,
        int expected
    )
    {
        int presses = 0;
        _desktop.FrameSeconds = frame;
        Button next = Area(_canvas, 0, 0, 100, 100).Add<Button>(),
            first = Area(_canvas, 0, 0, 100, 100).Add<Button>();
        next.Clicked.Add(() => presses++);
        first.Clicked.Add(() => first.Object.IsActive = false);
        if (isGuarded)
            next.Object.Add<SlipGuard>();
        bool isKey = false;
        Action click = () => _desktop.Click(new(50, 50)),
            enter = () =>
            {
                Pointers.Focus = first.Object.IsActive ? first.Object : next.Object;
                _desktop.Tap(Key.Return);
            },
            alternate = () => ((isKey = !isKey) ? enter : click)();
        foreach (Action press in (Action[])[click, () => Touch(new(50, 50)), enter, alternate])
        {
            first.Object.IsActive = true;
            presses = 0;
            Wait(1);
            for (int i = 0; i < 5; i++)
            {
                press();
                Wait(pause);
            }
            Assert.Equal((false, expected), (first.Object.IsActive, presses));
            // It is solid as soon as it takes presses.
            Assert.Equal(isGuarded, next.Target!.Tint.A < 1);
            Wait(0.7f);
            Assert.Equal(1, next.Target.Tint.A);
            press();
            press();
            Assert.Equal(expected + 2, presses);
        }
    }

    [Fact]
    public void Presses_of_Enter_that_reach_nothing_are_no_pause_between_clicks()
    {
        int starts = 0;
        Button start = Area(_canvas, 0, 0, 100, 100).Add<Button>(),
            skip = Area(_canvas, 0, 0, 100, 100).Add<Button>();
        start.Object.Add<SlipGuard>();
        start.Clicked.Add(() => starts++);
        skip.Clicked.Add(() => skip.Object.IsActive = false);
        for (int i = 0; i < 4; i++)
        {
            _desktop.Click(new(50, 50));
            Wait(0.5f);
            _desktop.Tap(Key.Return);
            Wait(0.5f);
        }
        Assert.Equal((false, 0), (skip.Object.IsActive, starts));
        Wait(0.7f);
        _desktop.Click(new(50, 50));
        Assert.Equal(1, starts);
    }

    [Fact]
    public void Who_moves_the_pointer_to_a_guarded_button_has_seen_it()
    {
        int answers = 0;
        SceneObject dialog = Area(_canvas, 0, 0, 400, 400);
        dialog.Add<SlipGuard>();
        Button yes = Area(dialog, 0, 0, 100, 100).Add<Button>(),
            no = Area(dialog, 200, 0, 100, 100).Add<Button>(),
            ask = Area(_canvas, 0, 0, 400, 400).Add<Button>();
        yes.Clicked.Add(() => answers++);
        no.Clicked.Add(() => answers++);
        ask.Clicked.Add(() => ask.Object.IsActive = false);
        _desktop.Click(new(50, 50));
        _desktop.Click(new(250, 50));
        _desktop.Click(new(50, 50));
        Assert.Equal(2, answers);

        // The next question appears in the same dialog, or without a click.
        Pointers.Interrupt();
        _desktop.Click(new(50, 50));
        Wait(1);
        Pointers.Interrupt();
        _desktop.Click(new(50, 50));
        Assert.Equal(2, answers);
        Wait(0.7f);
        _desktop.Click(new(50, 50));
        Assert.Equal(3, answers);
    }

    [Fact]
    public void Who_keeps_pressing_in_a_dialog_is_heard_after_a_moment()
    {
        SceneObject dialog = Area(_canvas, 0, 0, 400, 400);
        dialog.Add<SlipGuard>();
        Button yes = Area(dialog, 0, 0, 100, 100).Add<Button>(),
            ask = Area(_canvas, 0, 0, 400, 400).Add<Button>();
        yes.Clicked.Add(() => ask.Object.IsActive = true);
        ask.Clicked.Add(() => ask.Object.IsActive = false);
        Action[] devices =
        [
            () => _desktop.Click(new(50, 50)),
            () =>
            {
                Pointers.Focus = ask.Object.IsActive ? ask.Object : yes.Object;
                _desktop.Tap(Key.Return);
            },
        ];
        foreach (Action press in devices)
        {
            Wait(1);
            for (int i = 0; i < 4; i++)
            {
                press();
                Assert.False(ask.Object.IsActive);
                Wait(0.25f);
            }
            press();
            Assert.True(ask.Object.IsActive);
        }
    }

    private void Touch(Vector2 place)
    {
        _desktop.Move(place, 1);
        App.Frame(0.015f);
        _desktop.Press(0, 1);
        App.Frame(0.015f);
        _desktop.Release(0, 1);
        App.Frame(0.015f);
    }

    private static void Wait(float seconds)
    {
        App.Frame(0.015f);
        App.Frame(seconds);
    }

    [Fact]
    public void A_quick_second_press_does_not_reach_the_game_that_has_captured_the_pointer()
    {
        Area(_canvas, 0, 0, 100, 100).Add<Button>().Clicked.Add(() => Pointers.IsCaptured = true);
        _desktop.Click(new(50, 50));
        _desktop.Press();
        App.Frame(0.4f);
        App.Frame(0.4f);
        Assert.False(Keys.Held(Key.MouseLeft));
        _desktop.Release();
        App.Frame(0.015f);
        _desktop.Press();
        App.Frame(0.015f);
        Assert.True(Keys.WentDown(Key.MouseLeft));
    }

    [Fact]
    public void Enter_does_not_take_the_mouse_buttons_from_the_game()
    {
        Button close = Area(_canvas, 0, 0, 100, 100).Add<Button>();
        close.Clicked.Add(() => Pointers.IsCaptured = true);
        Pointers.Focus = close.Object;
        _desktop.Tap(Key.Return);
        Assert.True(Pointers.IsCaptured);
        close.Object.IsActive = false;
        _desktop.Press();
        App.Frame(0.015f);
        Assert.True(Keys.WentDown(Key.MouseLeft));
        _desktop.Tap(Key.Return);
        App.Frame(0.015f);
        Assert.True(Keys.Held(Key.MouseLeft));
    }

    [Fact]
    public void Fingers_work_side_by_side()
    {
        List<string> heard = [];
        PointerPhase all = PointerPhase.Down | PointerPhase.Drag | PointerPhase.Up;
        Listen(Area(_canvas, 0, 0, 100, 100), "Stick", all, heard);
        Listen(Area(_canvas, 200, 0, 100, 100), "Fire", PointerPhase.Click, heard);
        _desktop.Move(new(50, 50), 1);
        _desktop.Press(0, 1);
        App.Frame(0.015f);
        _desktop.Move(new(250, 50), 2);
        _desktop.Press(0, 2);
        _desktop.Move(new(51, 50), 1);
        App.Frame(0.015f);
        _desktop.Release(0, 2);
        App.Frame(0.015f);
        _desktop.Release(0, 1);
        App.Frame(0.015f);
        Assert.Equal(["Stick Down", "Stick Drag", "Fire Click", "Stick Up"], heard);
    }
}
