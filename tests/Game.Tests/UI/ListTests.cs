using System.Numerics;
using Engine;
using Game.UI;

namespace Game.Tests;

public class ListTests : GameTest
{
    private sealed class View : InfiniteScrollItemView;

    /// <summary>A list 300 high with entries 90 high and gaps of 10.</summary>
    private static InfiniteScrollContent Make(bool isLooped = false)
    {
        SceneObject canvas = new("Canvas");
        canvas.Add<Canvas>();
        SceneObject view = new("View", canvas);
        view.Add<UiRect>().Size = new(200, 300);
        CustomScrollRect scroll = view.Add<CustomScrollRect>();
        SceneObject template = new("Item", view) { IsActive = false };
        template.Add<UiRect>().Size = new(200, 90);
        View item = template.Add<View>();
        Set(item, "_canvas", template.Add<Canvas>());
        Set(item, "_rectTransform", template.Get<UiRect>()!);
        SceneObject content = new("Content", view) { IsActive = false };
        scroll.Content = content.Add<UiRect>();
        InfiniteScrollContent list = content.Add<InfiniteScrollContent>();
        Set(list, "_scrollRect", scroll);
        Set(list, "_itemViewTemplate", item);
        Set(list, "_loopedContent", isLooped);
        content.IsActive = true;
        return list;
    }

    private static void Set(object o, string field, object value)
    {
        Type? type = o.GetType();
        const System.Reflection.BindingFlags any =
            System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic;
        while (type!.GetField(field, any) == null)
            type = type.BaseType;
        type.GetField(field, any)!.SetValue(o, value);
    }

    private static string Shown(InfiniteScrollContent list) =>
        string.Join(
            ' ',
            list.Items.Where(i => i.CanvasEnabled)
                .OrderBy(i => -i.RectTransform.AnchoredPosition.Y)
                .Select(i => i.Data)
        );

    [Fact]
    public void A_few_views_show_any_number_of_entries()
    {
        InfiniteScrollContent list = Make();
        int bound = 0;
        list.onDataSet += (_, _) => bound++;
        list.SetData([.. Enumerable.Range(0, 100).Select(i => $"e{i}")]);
        Assert.Equal(6, list.Items.Count);
        Assert.Equal("e0 e1 e2", Shown(list));
        Assert.Equal(3, bound);

        list.ScrollTo(50, true);
        list.UpdateContent();
        Assert.Equal("e50 e51 e52", Shown(list));
        list.RectTransform.AnchoredPosition += new Vector2(0, 100);
        list.UpdateContent();
        Assert.Equal("e51 e52 e53", Shown(list));
        // Two of them were already bound.
        Assert.Equal(7, bound);

        list.SetOffset(52, 60);
        list.UpdateContent();
        Assert.Equal(new Vector2(100, -(52 * 100 + 45 + 60)), list.GetItemLocalPosition(52));
        list.SetData(null);
        Assert.Equal("", Shown(list));
    }

    [Fact]
    public void A_loop_goes_round_without_an_end()
    {
        InfiniteScrollContent list = Make(true);
        list.SetData(["a", "b", "c", "d"]);
        list.UpdateContent();
        Assert.Equal((4, 12), (list.DataCount, list.DataCountAll));
        Assert.StartsWith("a b c", Shown(list));
        string seen = "";
        for (int i = 0; i < 24; i++)
        {
            list.RectTransform.AnchoredPosition += new Vector2(0, 50);
            list.UpdateContent();
            if (i % 2 == 1)
                seen += Shown(list)[0];
        }
        Assert.Equal("bcdabcdabcda", seen);
        Assert.InRange(list.RectTransform.AnchoredPosition.Y, 0, 1200);
    }

    [Theory]
    [InlineData(-250, 5, -200)]
    [InlineData(-250, -5, -300)]
    [InlineData(-200, 5, -200)]
    [InlineData(-200, -5, -300)]
    public void A_throw_turns_the_page(float position, float speed, float expected) =>
        Assert.Equal(expected, InfiniteScrollSnap.GetTargetPositionByVelocity(position, speed, 100));

    private static void Drag(SceneObject view, PointerPhase phase, Vector2 at = default)
    {
        PointerEvent pointer = new() { Position = at };
        List<Component> parts = [];
        view.GetAll(parts);
        foreach (IPointerTarget target in parts.OfType<IPointerTarget>())
            if ((target.Phases & phase) != 0)
                target.Pointer(pointer, phase);
    }

    private static void Step(InfiniteScrollContent list, float seconds)
    {
        for (float left = seconds; left > 0; left -= 0.03f)
        {
            list.UpdateContent();
            App.Frame(0.03f);
        }
    }

    /// <summary>After a swipe a carousel snaps to a page, and its buttons and dots follow.</summary>
    [Fact]
    public void A_carousel_rests_on_a_page()
    {
        InfiniteScrollContent list = Make();
        SceneObject view = list.ScrollRect.Object;
        InfiniteScrollSnap snap = view.Add<InfiniteScrollSnap>();
        Set(list, "_centerSnap", snap);
        SceneObject dots = new("Dots", view);
        view.IsActive = false;
        SliderControl carousel = view.Add<SliderControl>();
        Button next = new SceneObject("Next", view).Add<Button>(),
            previous = new SceneObject("Previous", view).Add<Button>();
        Set(carousel, "_buttonNext", next);
        Set(carousel, "_buttonPrevious", previous);
        Set(carousel, "_content", list);
        Set(carousel, "_rtToggles", dots.Add<UiRect>());
        Toggle dot = new SceneObject("Dot", view).Add<Toggle>();
        dot.Object.Add<UiRect>();
        Set(carousel, "_toggleTemplate", dot);
        view.Add<ToggleGroup>();
        view.IsActive = true;
        list.SetData(["a", "b", "c"]);
        carousel.UpdateToggles(0);
        Step(list, 0.5f);
        Assert.Equal([-24, 0, 24], dots.Children.Select(d => d.Get<UiRect>()!.X));
        Assert.Equal((0, "a"), (Chosen(), Middle()));

        Drag(view, PointerPhase.BeginDrag);
        Drag(view, PointerPhase.Drag, new(0, 130));
        Drag(view, PointerPhase.EndDrag);
        Step(list, 1);
        Assert.Equal((1, "b"), (Chosen(), Middle()));

        next.Clicked.Raise();
        Step(list, 1);
        Assert.Equal((2, "c"), (Chosen(), Middle()));
        previous.Clicked.Raise();
        Step(list, 1);
        Assert.Equal((1, "b"), (Chosen(), Middle()));

        int Chosen() => dots.Children.ToList().FindIndex(d => d.Get<Toggle>()!.IsOn);
        object? Middle() =>
            list
                .Items.First(i =>
                    i.CanvasEnabled
                    && MathF.Abs(
                        list.RectTransform.AnchoredPosition.Y + i.RectTransform.AnchoredPosition.Y + 150
                    ) < 1
                )
                .Data;
    }

    [Fact]
    public void A_list_that_has_almost_stopped_is_braked()
    {
        Assert.True(Coast(40, true) < 0.5f * Coast(40, false));
        Assert.Equal(Coast(400, false), Coast(400, true));

        static float Coast(float speed, bool isBraked)
        {
            InfiniteScrollContent list = Make();
            list.SetData([.. Enumerable.Range(0, 100).Select(i => $"e{i}")]);
            list.ScrollTo(50, true);
            if (isBraked)
            {
                ScrollRectOptimizer brake = list.ScrollRect.Object.Add<ScrollRectOptimizer>();
                Set(brake, "_scroll", list.ScrollRect);
                Set(
                    brake,
                    "_scrollOptimizerSettings",
                    Assets.Get<ScrollOptimizerSettings>("ScrollOptimizerSettings")
                );
            }
            list.ScrollRect.Velocity = new(0, speed);
            Run(0.15f);
            return list.ScrollRect.Velocity.Y;
        }
    }

    [Fact]
    public void A_control_can_only_be_dropped_where_it_covers_no_other()
    {
        SceneObject canvas = new("Canvas");
        canvas.Add<Canvas>();
        SceneObject one = Make("One", 100),
            other = Make("Other", 400);
        Drag(one, PointerPhase.BeginDrag);
        Drag(one, PointerPhase.Drag, new(150, 0));
        Drag(one, PointerPhase.EndDrag);
        Assert.Equal(250, one.Get<UiRect>()!.X, 1f);
        Drag(one, PointerPhase.BeginDrag);
        Drag(one, PointerPhase.Drag, new(160, 0));
        Drag(one, PointerPhase.EndDrag);
        Assert.Equal(250, one.Get<UiRect>()!.X, 1f);
        Assert.Equal(400, other.Get<UiRect>()!.X);

        SceneObject Make(string name, float x)
        {
            SceneObject element = new(name, canvas);
            UiRect rect = element.Add<UiRect>();
            (rect.Anchor, rect.Size, rect.X) = (Anchor.BottomLeft, new(60, 60), x);
            element.Add<DraggableLayoutElement>();
            return element;
        }
    }
}
