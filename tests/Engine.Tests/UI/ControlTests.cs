/*
 * Operates the controls of the user interface as a player would and checks what they report. The
 * constructor starts the app with a TestDesktop, whose pointer the tests move, and creates one
 * canvas; Area places rectangles on it by plain coordinates. After a move, press or release an
 * App.Frame lets the controls react. The results are read from lists filled by handlers or from
 * the position of the content.
 */
using System.Numerics;

namespace Engine.Tests;

public class ControlTests : AppTest
{
    private readonly TestDesktop _desktop = new();
    private readonly SceneObject _canvas;

    /// <summary>
    /// xUnit creates a new instance for each test, so each begins with its own desktop and an empty
    /// canvas.
    /// </summary>
    public ControlTests()
    {
        Start(new AppOptions { Desktop = _desktop });
        _canvas = new SceneObject("Canvas");
        _canvas.Add<Canvas>();
    }

    private static UiRect Area(SceneObject parent, float x, float y, float width, float height)
    {
        SceneObject o = new("Area", parent);
        UiRect rect = o.Add<UiRect>();
        // With anchors and pivot at zero, x and y are the distance between the lower left corners
        // of parent and child, with y pointing up. Pointer positions in the tests can thus be
        // worked out by adding offsets.
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = Vector2.Zero;
        rect.AnchoredPosition = new(x, y);
        rect.Size = new(width, height);
        o.Add<Image>();
        return rect;
    }

    /// <summary>
    /// The handlers are called by their names, given as text in a SignalCall, so renaming one
    /// breaks the test without a compiler error.
    /// </summary>
    private sealed class Screen : Component
    {
        public readonly List<string> Told = [];

        private void OnSave() => Told.Add("save");

        private void OnVolume(float volume) => Told.Add($"volume {volume}");

        private void OnTab(string name) => Told.Add($"tab {name}");
    }

    [Fact]
    public void A_scroll_view_centres_its_content_while_that_is_shorter()
    {
        UiRect viewport = Area(_canvas, 0, 0, 200, 200);
        UiRect content = Area(viewport.Object, 0, 0, 100, 200);
        ScrollView view = viewport.Object.Add<ScrollView>();
        (view.Content, view.Horizontal, view.Vertical, view.Centers) = (content, true, false, true);
        for (int i = 0; i < 100; i++)
            App.Frame(0.015f);
        // The content is 100 narrower than the viewport, and half of that is left on each side.
        Assert.Equal(50, content.AnchoredPosition.X, 0.01f);

        content.Size = new(500, 200);
        view.Normalized = Vector2.Zero;
        for (int i = 0; i < 100; i++)
            App.Frame(0.015f);
        // Now the content is wider than the viewport, so Centers has no effect and Normalized 0
        // puts the left edges together.
        Assert.Equal(0, content.AnchoredPosition.X, 0.01f);
    }

    [Fact]
    public void Signals_keep_the_layouts_handlers_and_stand_changes_and_faults()
    {
        ExpectError("a test");
        Screen screen = _canvas.Add<Screen>();
        Signal saved = new();
        saved.Calls.Add(new SignalCall { Target = _canvas, Method = "OnSave" });
        // The exception is logged, which ExpectError announces, and must not keep the handlers
        // after it from running.
        saved.Add(() => throw new InvalidOperationException("a test"));
        saved.Add(() =>
        {
            saved.Clear();
            saved.Add(() => screen.Told.Add("late"));
        });
        saved.Add(() => screen.Told.Add("second"));
        saved.Raise();
        // Clear and Add during a Raise take effect from the next one: "second" is still called
        // although it was removed, and "late" is not called yet.
        Assert.Equal(["save", "second"], screen.Told);
        saved.Raise();
        // Clear removes the handlers added by code, but the entry in Calls stays, so "save" comes
        // again.
        Assert.Equal(["save", "second", "save", "late"], screen.Told);

        screen.Told.Clear();
        Signal<float> changed = new();
        changed.Calls.Add(new SignalCall { Target = screen, Method = "OnVolume" });
        changed.Calls.Add(
            new SignalCall
            {
                Target = screen,
                Method = "OnTab",
                Argument = "Sound",
            }
        );
        // OnVolume has no Argument in its call and gets the raised 0.5; OnTab gets its fixed
        // "Sound" instead.
        changed.Raise(0.5f);
        Assert.Equal(["volume 0.5", "tab Sound"], screen.Told);
    }

    [Fact]
    public void A_group_has_one_toggle_on_and_its_others_hear_false()
    {
        List<string> told = [];
        ToggleGroup group = _canvas.Add<ToggleGroup>();
        Toggle[] toggles = new Toggle[3];
        for (int i = 0; i < 3; i++)
        {
            // The lambda needs a copy, since the loop variable is shared and would be 3 by the
            // time a toggle reports.
            int name = i;
            toggles[i] = Area(_canvas, i * 100, 0, 90, 90).Object.Add<Toggle>();
            toggles[i].Group = group;
            toggles[i].Changed.Add(on => told.Add($"{name} {on}"));
        }
        toggles[0].IsOn = true;
        toggles[0].IsOn = true;
        _desktop.Click(new(150, 50));
        _desktop.Click(new(150, 50));
        // Setting a toggle to the value it has reports nothing. The click at x = 150 hits toggle
        // 1, and the old toggle reports False before the new one reports True. The second click
        // changes nothing, as the group must keep one on.
        Assert.Equal(["0 True", "0 False", "1 True"], told);
        Assert.Equal(toggles[1], Assert.Single(toggles, toggle => toggle.IsOn));
        group.AllowsNone = true;
        _desktop.Click(new(150, 50));
        Assert.DoesNotContain(toggles, toggle => toggle.IsOn);
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_tells_code_too()
    {
        List<string> told = [];
        Slider slider = Area(_canvas, 100, 100, 200, 20).Object.Add<Slider>();
        slider.Changed.Add(v => told.Add($"{v}"));
        slider.Released.Add(v => told.Add($"released {v}"));
        slider.Max = 10;
        slider.Value = 4;
        slider.Value = 4;
        slider.WholeNumbers = true;
        _desktop.Move(new(200, 110));
        App.Frame(0.015f);
        _desktop.Press();
        App.Frame(0.015f);
        _desktop.Move(new(204, 110));
        App.Frame(0.015f);
        _desktop.Move(new(900, 300));
        App.Frame(0.015f);
        _desktop.Release();
        App.Frame(0.015f);
        // The slider spans x from 100 to 300 for values from 0 to 10. The press at 200 gives 5;
        // 204 gives 5.2, which rounds to 5 and is not reported again; 900 is held at 10, even
        // though the pointer has left the slider.
        Assert.Equal(["4", "5", "10", "released 10"], told);
    }

    [Fact]
    public void A_list_scrolls_slides_on_and_comes_back_from_its_end()
    {
        UiRect viewport = Area(_canvas, 0, 0, 200, 200);
        UiRect content = Area(viewport.Object, 0, -800, 200, 1000);
        ScrollView view = viewport.Object.Add<ScrollView>();
        view.Content = content;
        int moves = 0;
        view.Moved.Add(_ => moves++);
        // The content is 800 taller than the viewport, so its y runs from -800, where the top
        // shows and Normalized is 1, to 0 at the lower end.
        Assert.Equal(1, view.Normalized.Y, 0.001f);

        view.Normalized = new(0, 0.5f);
        Assert.Equal(-400, content.AnchoredPosition.Y, 0.01f);
        Assert.Equal(1, moves);

        // After a fast drag upwards it continues to scroll when the pointer has left.
        _desktop.Move(new(100, 20));
        App.Frame(0.015f);
        _desktop.Press();
        App.Frame(0.015f);
        for (int y = 40; y <= 160; y += 20)
        {
            _desktop.Move(new(100, y));
            App.Frame(0.015f);
        }
        // The pointer went up by 140 but the content by only 120, from -400: the first 20 are used
        // up in starting the drag.
        Assert.Equal(-280, content.AnchoredPosition.Y, 1f);
        _desktop.Release();
        App.Frame(0.015f);
        App.Frame(0.015f);
        Assert.True(content.AnchoredPosition.Y > -270);

        for (int i = 0; i < 400; i++)
            App.Frame(0.015f);
        // The speed must reach exactly zero, not just become small, or the list would never come
        // to rest.
        Assert.Equal(Vector2.Zero, view.Velocity);
        Assert.InRange(content.AnchoredPosition.Y, -270, 0.01f);

        // Dragged beyond its lower end it moves with resistance, and springs back.
        view.Normalized = Vector2.Zero;
        _desktop.Move(new(100, 10));
        App.Frame(0.015f);
        _desktop.Press();
        App.Frame(0.015f);
        _desktop.Move(new(100, 20));
        App.Frame(0.015f);
        _desktop.Move(new(100, 190));
        App.Frame(0.015f);
        // The pointer went up by 180 in all, so a content that followed freely would be above 150.
        Assert.InRange(content.AnchoredPosition.Y, 20, 150);
        _desktop.Release();
        for (int i = 0; i < 100; i++)
            App.Frame(0.015f);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);

        _desktop.Turn(new(0, 1));
        for (int i = 0; i < 60; i++)
            App.Frame(0.015f);
        // One notch of the wheel moves the content by 90 towards the top of the list, spread over
        // several frames.
        Assert.Equal(-90, content.AnchoredPosition.Y, 1f);
    }

    [Fact]
    public void A_dropdown_closes_by_a_choice_and_by_a_press_elsewhere()
    {
        List<int> told = [];
        Dropdown dropdown = Area(_canvas, 100, 300, 100, 30).Object.Add<Dropdown>();
        UiRect list = Area(dropdown.Object, 0, -100, 100, 100);
        list.Object.Add<Column>().Stretch = true;
        dropdown.List = list.Object;
        dropdown.Item = Area(list.Object, 0, 0, 100, 30).Object.Add<Button>();
        dropdown.Options = ["one", "two", "three"];
        dropdown.Changed.Add(told.Add);
        // The list is hidden only after it has been set up, and opening the dropdown has to show
        // it.
        list.Object.IsActive = false;

        _desktop.Click(new(150, 310));
        Assert.True(dropdown.IsOpen);
        // The list covers y from 200 to 300 and its rows of 30 are stacked from the top, so 255
        // falls into the second, from 240 to 270, whose index is 1.
        _desktop.Click(new(150, 255));
        Assert.Equal([1], told);
        Assert.False(dropdown.IsOpen);

        _desktop.Click(new(150, 310));
        _desktop.Click(new(700, 700));
        Assert.False(dropdown.IsOpen);
        Assert.False(list.Object.IsActive);
        // Closing by a press elsewhere is no choice and reports nothing.
        Assert.Equal([1], told);
    }
}
