using System.Numerics;

namespace Engine.Tests;

public class LayoutTests : AppTest
{
    private readonly TestDesktop _desktop = new();
    private readonly SceneObject _canvas;

    public LayoutTests()
    {
        Start(new AppOptions { Desktop = _desktop });
        _canvas = new SceneObject("Canvas");
        _canvas.Add<Canvas>();
        _canvas.Add<CanvasScaler>().Reference = new(640, 360);
    }

    private static UiRect Add(
        SceneObject parent,
        Anchor anchor,
        float width = float.NaN,
        float height = float.NaN
    )
    {
        UiRect rect = new SceneObject("Rect", parent).Add<UiRect>();
        rect.Anchor = anchor;
        rect.Size = new(width, height);
        return rect;
    }

    [Fact]
    public void Anchors_hold_a_rectangle_to_its_parent()
    {
        // A window of 1280 × 720 pixels has 640 × 360 canvas units.
        Assert.Equal(new Rect(-320, -180, 640, 360), _canvas.Get<UiRect>()!.Rect);

        UiRect corner = Add(_canvas, Anchor.TopRight, 100, 40);
        corner.AnchoredPosition = new(-10, -5);
        Assert.Equal(new Vector3(1260, 710, 0), corner.Object.Position);
        Assert.Equal(new Rect(-100, -40, 100, 40), corner.Rect);
        Assert.True(corner.Contains(new(1100, 660)));
        Assert.False(corner.Contains(new(1050, 660)));

        UiRect filling = Add(_canvas, Anchor.Fill);
        (filling.Left, filling.Right, filling.Top, filling.Bottom) = (10, 30, 5, 15);
        Assert.Equal(new Vector2(600, 340), filling.Rect.Size);
        Assert.Equal(new Vector2(10, 15), filling.OffsetMin);
        Assert.Equal(new Vector2(-30, -5), filling.OffsetMax);

        UiRect within = Add(filling.Object, Anchor.FillBottom, height: 20);
        Assert.Equal(600, within.Rect.Width);
        filling.OffsetMax = new(-130, -5);
        Assert.Equal(500, within.Rect.Width);
        Assert.Equal(new Vector2(10, 15), filling.OffsetMin);
    }

    /// <summary>Cloning reads positions, which updates the layout even of a clone that is not complete yet.</summary>
    [Fact]
    public void The_copy_of_a_row_leaves_alone_what_is_to_be_ignored()
    {
        SceneObject row = Add(_canvas, Anchor.TopLeft, 300, 100).Object;
        row.Add<Row>();
        Add(row, Anchor.Center, 40, 40);
        UiRect line = Add(row, Anchor.FillBottom, height: 12);
        line.Object.Add<LayoutItem>().Ignore = true;
        line.AnchoredPosition = new(0, 18);

        UiRect copy = row.Clone(_canvas).Children[1].Get<UiRect>()!;

        Assert.Equal((new Vector2(300, 12), new Vector2(0, 18)), (copy.Rect.Size, copy.AnchoredPosition));
    }

    [Fact]
    public void A_position_written_in_pixels_moves_the_anchored_one()
    {
        UiRect rect = Add(_canvas, Anchor.BottomLeft, 50, 50);
        rect.Object.Position += new Vector3(30, 20, 0);
        Assert.Equal(new Vector2(15, 10), rect.AnchoredPosition);

        // Moved to another parent and back, it keeps its position on the screen.
        UiRect other = Add(_canvas, Anchor.Center, 200, 200);
        Vector3 before = rect.Object.Position;
        rect.Object.SetParent(other.Object, true);
        Assert.Equal(0, Vector3.Distance(before, rect.Object.Position), 0.01f);
        Assert.Equal(new Vector2(50), rect.Rect.Size);
    }

    [Fact]
    public void A_row_is_laid_out_when_somebody_asks_also_on_a_canvas_that_is_off()
    {
        _canvas.Get<Canvas>()!.IsEnabled = false;
        Row row = Add(_canvas, Anchor.Left, height: 60).Object.Add<Row>();
        row.Spacing = new(10);
        row.Padding = new(5);
        UiRect[] cards = new UiRect[3];
        for (int i = 0; i < cards.Length; i++)
        {
            cards[i] = Add(row.Object, Anchor.TopLeft, 100, 50);
            Assert.Equal(5 + 110 * i, cards[i].AnchoredPosition.X);
        }
        UiRect rect = row.Object.Get<UiRect>()!;
        Assert.Equal(330, rect.Rect.Width);

        cards[1].Object.IsActive = false;
        Assert.Equal(115, cards[2].AnchoredPosition.X);
        cards[0].Object.Destroy();
        Assert.Equal(5, cards[2].AnchoredPosition.X);
        cards[1].Object.IsActive = true;
        cards[2].Object.Index = 0;
        Assert.Equal(115, cards[1].AnchoredPosition.X);
        cards[2].SizeDelta = new(60, 50);
        Assert.Equal(75, cards[1].AnchoredPosition.X);

        // When the layout is disabled, a child keeps the position that it is given.
        row.IsEnabled = false;
        cards[1].AnchoredPosition = new(300, 0);
        cards[2].SizeDelta = new(10, 10);
        Assert.Equal(300, cards[1].AnchoredPosition.X);
    }

    [Fact]
    public void A_layout_arranges_its_children_when_it_is_enabled()
    {
        Column column = Add(_canvas, Anchor.Center, width: 200).Object.Add<Column>();
        column.IsEnabled = false;
        Add(column.Object, Anchor.TopLeft, height: 40);
        UiRect below = Add(column.Object, Anchor.TopLeft, height: 10);
        UiRect place = column.Object.Get<UiRect>()!;
        Assert.Equal(0, place.Rect.Height);
        column.IsEnabled = true;
        Assert.Equal(50, place.Rect.Height);
        Assert.Equal(-40, below.AnchoredPosition.Y);
    }

    [Fact]
    public void Children_share_the_room_and_texts_wrap_in_it()
    {
        Column column = Add(_canvas, Anchor.TopLeft, width: 200).Object.Add<Column>();
        column.Stretch = true;
        Text text = Add(column.Object, Anchor.TopLeft).Object.Add<Text>();
        text.Value = "Word word word word word word word word word word";
        UiRect below = Add(column.Object, Anchor.TopLeft, height: 10);
        IReadOnlyList<TextLine> lines = text.Layout.Lines;
        Assert.InRange(lines.Count, 2, 5);
        Assert.All(lines, line => Assert.InRange(line.Width, 50, 200));
        Assert.Equal(-text.PreferredHeight, below.AnchoredPosition.Y, 1f);

        Row row = Add(_canvas, Anchor.TopLeft, 300, 20).Object.Add<Row>();
        UiRect growing = Add(row.Object, Anchor.TopLeft, 50, 20);
        growing.Object.Add<LayoutItem>().Grow = 1;
        UiRect last = Add(row.Object, Anchor.TopLeft, 80, 20);
        Assert.Equal(220, growing.Rect.Width);
        Assert.Equal(220, last.AnchoredPosition.X);

        Grid grid = Add(_canvas, Anchor.TopLeft, width: 250).Object.Add<Grid>();
        grid.Cell = new(70, 30);
        grid.Spacing = new(10);
        for (int i = 0; i < 4; i++)
            last = Add(grid.Object, Anchor.TopLeft);
        Assert.Equal(new Vector2(0, -40), last.AnchoredPosition);
        Assert.Equal(70, grid.Object.Get<UiRect>()!.Rect.Height);
    }

    [Fact]
    public void A_screen_keeps_its_place_whether_it_stands_alone_or_in_another()
    {
        SceneObject template = SceneObject.Detached("Screen");
        template.Add<Canvas>();
        template.Add<CanvasScaler>();
        UiRect rect = template.Get<UiRect>()!;
        rect.Anchor = Anchor.TopLeft;
        rect.Size = new(200, 100);
        rect.AnchoredPosition = new(10, -20);

        UiRect inner = template.Clone(_canvas).Get<UiRect>()!;
        Assert.Equal(new Vector2(200, 100), inner.Rect.Size);
        Assert.Equal(new Vector2(10, -20), inner.AnchoredPosition);
        Assert.Equal(new Vector3(20, 680, 0), inner.Object.Position);

        UiRect alone = template.Clone().Get<UiRect>()!;
        Assert.Equal(new Vector2(1600, 900), alone.Rect.Size);
        _desktop.Size = new(800, 900);
        App.Frame(0.01f);
        Assert.Equal(new Vector2(1600, 1800), alone.Rect.Size);
        Assert.Equal(new Vector3(12.5f, 875, 0), inner.Object.Position);

        // An object without a rectangle in between doesn't disconnect the child from its parent.
        SceneObject gap = new("Gap", _canvas);
        Assert.Equal(640, Add(gap, Anchor.Fill).Rect.Width);
    }
}
