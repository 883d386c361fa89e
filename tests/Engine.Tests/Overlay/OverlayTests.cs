using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public class OverlayTests : AppTest
{
    private readonly TestDesktop _desktop = new() { Size = new(640, 360) };
    private readonly Panel _panel;

    public OverlayTests()
    {
        Start(new AppOptions { Desktop = _desktop });
        _panel = new SceneObject("Panel").Add<Panel>();
    }

    private sealed class Panel : Component
    {
        public readonly List<string> Pressed = [];
        public bool HasCover;
        public string Name = "Otto";
        public float Volume;
        public Color ColorAtStart;

        protected override void OnOverlay()
        {
            ColorAtStart = Overlay.Color;
            Overlay.Box(new(10, 10, 300, 200), "Panel");
            Overlay.Label(new(20, 40, 200, 20), "Mission type: Deathmatch\nTwo lines");
            if (Overlay.Button(new(20, 80, 120, 30), "Finish"))
                Pressed.Add("finish");
            Name = Overlay.TextField(new(20, 120, 200, 22), Name);
            Volume = Overlay.Slider(new(20, 150, 200, 20), Volume, 0, 10);
            if (HasCover && Overlay.Button(new(10, 10, 300, 200), "working"))
                Pressed.Add("cover");
            Overlay.Color = new(1, 0.3f, 0.3f);
            Overlay.LabelStyle = new LabelStyle { Size = 18, Align = Align.UpperRight };
            Overlay.Label(new(620, 20, 0, 0), "16.7 ms (60 fps)");
            Overlay.Scale = 2;
            if (Overlay.Button(new(200, 20, 40, 20), "Big"))
                Pressed.Add("big");
        }
    }

    private static Vector2 FromTop(float x, float y) => new(x, 360 - y);

    [Fact]
    public void The_button_drawn_last_takes_the_click_even_while_the_game_takes_none()
    {
        Pointers.IsEnabled = false;
        _desktop.Click(FromTop(60, 95));
        _desktop.Click(FromTop(420, 60));
        _panel.HasCover = true;
        _desktop.Click(FromTop(60, 95));
        Assert.Equal(["finish", "big", "cover"], _panel.Pressed);
        Assert.Equal(Color.White, _panel.ColorAtStart);

        _panel.HasCover = false;
        App.Frame(0.015f);
        _desktop.Move(FromTop(120, 160));
        _desktop.Press();
        App.Frame(0.015f);
        _desktop.Move(FromTop(170, 300));
        App.Frame(0.015f);
        Assert.Equal(7.5f, _panel.Volume);
    }

    [Fact]
    public void A_field_takes_the_keys_alone_until_it_is_left()
    {
        _desktop.Click(FromTop(60, 130));
        _desktop.Press(Key.V);
        _desktop.Type("v!");
        App.Frame(0.015f);
        Assert.Equal("Ottov!", _panel.Name);
        Assert.False(Keys.WentDown(Key.V));
        _desktop.Release(Key.V);
        _desktop.Tap(Key.Backspace);
        _desktop.Tap(Key.Return);
        _desktop.Press(Key.V);
        App.Frame(0.015f);
        Assert.True(Keys.WentDown(Key.V));
        Assert.Equal("Ottov", _panel.Name);
    }

    [Fact]
    public void It_is_painted_above_the_interface()
    {
        _desktop.Click(FromTop(60, 130));
        using SKBitmap picture = new(640, 360);
        using SKCanvas canvas = new(picture);
        canvas.Clear(SKColors.White);
        UiPainter.Paint(canvas);
        Assert.NotEqual(SKColors.White, picture.GetPixel(15, 200));
        Assert.Equal(SKColors.White, picture.GetPixel(400, 300));
    }
}
