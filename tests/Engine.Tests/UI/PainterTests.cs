using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public class PainterTests : AppTest
{
    private readonly SceneObject _canvas;

    public PainterTests()
    {
        _canvas = new SceneObject("Canvas");
        _canvas.Add<Canvas>();
    }

    private static Image Add(SceneObject parent, float x, float y, float width, float height, Color color)
    {
        Image image = new SceneObject("Image", parent).Add<Image>();
        image.Rect.Anchor = Anchor.TopLeft;
        image.Rect.AnchoredPosition = new(x, -y);
        image.Rect.Size = new(width, height);
        image.Color = color;
        return image;
    }

    private static SKBitmap Paint()
    {
        SKBitmap bitmap = new((int)App.ScreenSize.X, (int)App.ScreenSize.Y);
        using SKCanvas canvas = new(bitmap);
        UiPainter.Paint(canvas);
        return bitmap;
    }

    [Fact]
    public void Later_siblings_and_higher_orders_cover_the_others()
    {
        Image red = Add(_canvas, 0, 0, 100, 100, new(1, 0, 0));
        Image green = Add(_canvas, 50, 0, 100, 100, new(0, 1, 0));
        Image blue = Add(red.Object, 25, 0, 50, 50, new(0, 0, 1));
        using (SKBitmap picture = Paint())
        {
            Assert.Equal(SKColors.Red, picture.GetPixel(10, 10));
            Assert.Equal(SKColors.Blue, picture.GetPixel(40, 10));
            Assert.Equal(SKColors.Lime, picture.GetPixel(60, 10));
            Assert.Equal(0, picture.GetPixel(160, 10).Alpha);
        }
        Assert.Equal(green, UiLayout.Hit(new(60, App.ScreenSize.Y - 10)));

        blue.Object.Add<Canvas>().Order = 1;
        using (SKBitmap picture = Paint())
            Assert.Equal(SKColors.Blue, picture.GetPixel(60, 10));
        Assert.Equal(blue, UiLayout.Hit(new(60, App.ScreenSize.Y - 10)));

        blue.Object.Get<Canvas>()!.IsEnabled = false;
        red.Object.Destroy();
        using (SKBitmap picture = Paint())
            Assert.Equal(0, picture.GetPixel(10, 10).Alpha);
    }

    [Fact]
    public void A_disabled_golden_button_is_colourless()
    {
        Image face = Add(_canvas, 0, 0, 200, 60, Color.White);
        face.Style = "ButtonGold";
        Button button = face.Object.Add<Button>();
        Assert.InRange(Warmth(), 100, 255);
        ulong look = face.Look(face.Rect.Size);
        button.IsInteractable = false;
        for (int i = 0; i < 20; i++)
            App.Frame(0.015f);
        Assert.InRange(Warmth(), 0, 10);
        // Otherwise a kept picture would still show it in gold.
        Assert.NotEqual(look, face.Look(face.Rect.Size));

        static int Warmth()
        {
            using SKBitmap picture = Paint();
            SKColor pixel = picture.GetPixel(100, 30);
            return pixel.Red - pixel.Blue;
        }
    }

    [Fact]
    public void Masks_cut_groups_fade_and_turned_parents_turn()
    {
        Image window = Add(_canvas, 100, 100, 100, 100, new(1, 1, 1));
        window.Object.Add<Mask>().ShowsGraphic = false;
        CanvasGroup group = window.Object.Add<CanvasGroup>();
        group.Alpha = 0.5f;
        Image inner = Add(window.Object, -50, 0, 400, 20, new(1, 0, 0));
        inner.Tint = new(0.5f, 1, 1, 1);
        using (SKBitmap picture = Paint())
        {
            Assert.Equal(0, picture.GetPixel(90, 110).Alpha);
            Assert.Equal(0, picture.GetPixel(210, 110).Alpha);
            Assert.Equal(0, picture.GetPixel(150, 150).Alpha);
            SKColor seen = picture.GetPixel(150, 110);
            Assert.InRange(seen.Alpha, 126, 129);
            Assert.InRange(seen.Red, 126, 129);
        }
        Assert.Equal(inner, UiLayout.Hit(new(150, App.ScreenSize.Y - 110)));
        Assert.Null(UiLayout.Hit(new(210, App.ScreenSize.Y - 110)));
        group.Blocks = false;
        Assert.Null(UiLayout.Hit(new(150, App.ScreenSize.Y - 110)));

        // Rotated by 90 degrees to the left about the upper left corner: the side that pointed right now points up.
        window.Rect.Pivot = new(0, 1);
        window.Object.LocalAngles = new(0, 0, 90);
        window.Object.Get<Mask>()!.IsEnabled = false;
        using (SKBitmap picture = Paint())
            Assert.True(picture.GetPixel(110, 50).Red > 0);
    }

    [Theory]
    [InlineData("")]
    [InlineData("BarSharp")]
    public void A_bar_in_a_flipped_layout_fills_from_the_right(string style)
    {
        Image bar = Add(_canvas, 0, 0, 100, 20, new(1, 0, 0));
        (bar.Style, bar.Fill, bar.FillAmount) = (style, FillMode.Horizontal, 0.3f);
        using (SKBitmap picture = Paint())
            Assert.True(picture.GetPixel(10, 10).Red > picture.GetPixel(90, 10).Red);

        bar.Rect.FlipsSides = true;
        int left = (int)App.ScreenSize.X - 100;
        using (SKBitmap picture = Paint())
            Assert.True(picture.GetPixel(left + 90, 10).Red > picture.GetPixel(left + 10, 10).Red);
    }

    [Fact]
    public void A_canvas_in_the_world_shows_where_it_stands()
    {
        Camera eye = new SceneObject("Camera").Add<Camera>();
        eye.Fov = 90;
        SceneObject stand = new("Stand") { Position = new(2, 0, 10) };
        SceneObject sign = new("Sign", stand);
        sign.Add<Canvas>().InWorld = true;
        sign.LocalScale = new(0.01f);
        sign.Get<UiRect>()!.Size = new(100, 100);
        Image image = Add(sign, 0, 0, 100, 100, new(1, 0, 0));
        // At a distance of 10 m, 720 pixels show 20 m, so a metre has 36 pixels.
        Vector2 middle = new(640 + 2 * 36, 360);
        using (SKBitmap picture = Paint())
        {
            Assert.Equal(SKColors.Red, picture.GetPixel((int)middle.X, (int)middle.Y));
            Assert.Equal(SKColors.Red, picture.GetPixel((int)middle.X + 16, (int)middle.Y - 16));
            Assert.Equal(0, picture.GetPixel((int)middle.X + 20, (int)middle.Y).Alpha);
        }
        Assert.Equal(image, UiLayout.Hit(middle));
        Assert.Equal(0, image.Rect.FromScreen(middle + new Vector2(-18, 18)).Length(), 0.1f);
        stand.Position = new(2, 0, -10);
        using (SKBitmap picture = Paint())
            Assert.Equal(0, picture.GetPixel((int)middle.X, (int)middle.Y).Alpha);
    }

    [Fact]
    public void Bars_fill_and_every_look_paints()
    {
        Image bar = Add(_canvas, 0, 0, 200, 20, new(0, 1, 0));
        bar.Style = "Bar";
        bar.Fill = FillMode.Horizontal;
        bar.FillAmount = 0.5f;
        using (SKBitmap picture = Paint())
        {
            Assert.True(picture.GetPixel(50, 10).Green > 200);
            Assert.True(picture.GetPixel(150, 10).Green < 50);
        }
        foreach (string name in UiKit.PanelNames)
        {
            bar.Style = name;
            using SKBitmap picture = Paint();
            Assert.True(picture.Pixels.Any(p => p.Alpha > 0), name);
        }
        Assert.Throws<ArgumentException>(() => bar.Style = "Panle");
    }

    [Fact]
    public void Painting_the_same_again_leaves_no_garbage()
    {
        for (int i = 0; i < 50; i++)
        {
            Image panel = Add(_canvas, i * 10, i * 5, 200, 60, Color.White);
            panel.Style = "ButtonBlue";
            Text text = new SceneObject("Text", panel.Object).Add<Text>();
            text.Style = "Button";
            text.Value = $"Button {i}{UiKit.Sign("Coin")}";
        }
        using SKBitmap bitmap = new(64, 64);
        using SKCanvas canvas = new(bitmap);
        UiPainter.Paint(canvas);
        UiPainter.Paint(canvas);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++)
            UiPainter.Paint(canvas);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }
}
