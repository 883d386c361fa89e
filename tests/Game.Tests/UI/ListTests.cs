using System.Numerics;
using Engine;
using Game.UI;

namespace Game.Tests;

public class ListTests : GameTest
{
    private sealed class View : InfiniteScrollItemView;

    /// <summary>A list 300 high of entries 90 high with gaps of 10.</summary>
    private static InfiniteScrollContent Make(bool isLooped = false)
    {
        SceneObject canvas = new("Canvas");
        canvas.Add<Canvas>();
        SceneObject view = new("View", canvas);
        view.Add<UiRect>().Size = new(200, 300);
        var scroll = view.Add<CustomScrollRect>();
        SceneObject template = new("Item", view) { IsActive = false };
        template.Add<UiRect>().Size = new(200, 90);
        var item = template.Add<View>();
        Set(item, "_canvas", template.Add<Canvas>());
        Set(item, "_rectTransform", template.Get<UiRect>()!);
        SceneObject content = new("Content", view);
        scroll.Content = content.Add<UiRect>();
        var list = content.Add<InfiniteScrollContent>();
        Set(list, "_scrollRect", scroll);
        Set(list, "_itemViewTemplate", item);
        Set(list, "_loopedContent", isLooped);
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
        var list = Make();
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
        // Two of them were there already.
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
        var list = Make(true);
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
}
