using System.Numerics;

namespace Engine.Tests;

public class TextTests : AppTest
{
    private readonly Text _text;

    public TextTests()
    {
        _text = new SceneObject("Text").Add<Text>();
        _text.Size = 20;
    }

    [Theory]
    [InlineData("<b>bold</b>", 4)]
    [InlineData("<size=40><color=\"#FF0000\">n</color></size>", 1)]
    [InlineData("<color=#FF0000AA>a<i>b</i></color>c", 3)]
    [InlineData("<u>a</u>", 8)]
    [InlineData("5 < 6 </b>", 10)]
    [InlineData("<b></i>", 4)]
    public void Known_tags_vanish_and_others_show(string value, int shown)
    {
        _text.Value = value;
        TextLayout layout = _text.Layout;
        int count = 0;
        for (int i = 0; i < value.Length; i++)
            count += layout.Width(i) > 0 ? 1 : 0;
        Assert.Equal(shown, count);
    }

    [Fact]
    public void Sizes_follow_the_tags_and_the_room()
    {
        _text.Value = "mm";
        float plain = _text.PreferredWidth;
        _text.Value = "<size=40>mm</size>";
        Assert.Equal(2 * plain, _text.PreferredWidth, 0.01f);
        Assert.Equal(2 * 20 * 1.21f, _text.PreferredHeight, 0.5f);

        _text.Value = "mm";
        _text.Rect.Size = new(plain * 3, 100);
        (_text.FitsSize, _text.MinSize, _text.MaxSize) = (true, 10, 200);
        Assert.Equal(3, _text.Layout.Scale, 0.05f);
        _text.MaxSize = 30;
        Assert.Equal(1.5f, _text.Layout.Scale, 0.01f);
    }

    [Fact]
    public void Numbers_and_percent_signs_stay_on_one_line()
    {
        _text.Value = "heals 15 %";
        _text.Rect.Size = new(_text.PreferredWidth - 1, 200);
        Assert.Equal([0, 6], _text.Layout.Lines.Select(line => line.Start));
    }

    [Fact]
    public void Characters_are_found_by_place_and_places_by_character()
    {
        _text.Rect.Size = new(100, 200);
        _text.Value = "First line\nand a second one that wraps";
        TextLayout layout = _text.Layout;
        Assert.True(layout.Lines.Count >= 3);
        for (int i = 0; i < _text.Value.Length; i++)
        {
            if (_text.Value[i] == '\n')
                continue;
            TextLine line = layout.Lines[layout.LineOf(i)];
            Assert.Equal(i, layout.CharacterAt(new(layout.X(i) + 0.1f, line.Top + 5)));
        }
        Assert.Equal(_text.Value.Length, layout.CharacterAt(new(1000, 1000)));
        Assert.Equal(layout.Lines[0].Width, layout.X(9) + layout.Width(9), 0.01f);

        _text.Value = "";
        Assert.Equal(0, _text.Layout.X(0));
        Assert.Equal(0, _text.Layout.CharacterAt(Vector2.Zero));
    }

    [Fact]
    public void Scripts_that_run_to_the_left_stand_in_reading_order()
    {
        _text.Rect.Size = new(500, 50);
        _text.Value = "שלום 123 עולם OK";
        TextLayout layout = _text.Layout;
        // From right to left: the first word, the number with its digits in order, the second word, and the Latin
        // word in its own order.
        Assert.True(layout.X(0) > layout.X(3));
        Assert.True(layout.X(3) > layout.X(5));
        Assert.True(layout.X(5) < layout.X(7));
        Assert.True(layout.X(5) > layout.X(9));
        Assert.True(layout.X(12) > layout.X(15));
        Assert.True(layout.X(14) < layout.X(15));

        // Between neighbours, each gap is found at its place.
        for (int i = 0; i < 4; i++)
            Assert.Equal(i, layout.CharacterAt(new(layout.X(i) - 0.1f, 5)));
        Assert.Equal(15, layout.CharacterAt(new(layout.X(15) + 0.1f, 5)));
    }
}
