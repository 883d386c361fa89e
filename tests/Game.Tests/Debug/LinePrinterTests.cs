/*
 * Checks the layout arithmetic of LinePrinter through the content height it reports, without
 * looking at pixels. Each test prints elements into the same kind of area and compares the sum of
 * their heights.
 */
using MetaDebug;

namespace Game.Tests;

public class LinePrinterTests : GameTest
{
    private readonly LinePrinter _printer = new(new(100, 50, 400, 300));

    [Fact]
    public void A_row_wraps_and_ends_with_its_last_button()
    {
        _printer.StartToggleButtons(5, 3);
        for (int i = 0; i < 5; i++)
            _printer.ToggleActionButton($"{i}");
        // Five buttons at three to a row need two rows of 35. The height is already complete
        // before the row is finished, and finishing must not add to it.
        Assert.Equal(70, _printer.GetHeightOfContent());
        _printer.FinishToggleButtons(false);
        Assert.Equal(70, _printer.GetHeightOfContent());
    }

    [Fact]
    public void A_row_of_unknown_length_is_as_high_before_and_after_it_was_counted()
    {
        ActionButtonsContext row = new();
        // The length is measured first, then known, then measured again when the text changes during the animation.
        foreach (int count in new[] { 7, 7, 7, 11, 11 })
        {
            // A row that remembers another count has to be told and ended, or the old length would
            // be used for the new buttons.
            if (row.N != 0 && row.N != count)
            {
                row.ButtonCountChanged();
                row.End();
            }
            _printer.ClearLabels();
            _printer.StartToggleButtons(row, 5);
            for (int i = 0; i < count; i++)
                _printer.ToggleActionButton($"{i}");
            _printer.FinishToggleButtons(false);
            // Rounds up to full rows of five: 7 buttons give 11 / 5 = 2 rows or 70, and 11 give 15
            // / 5 = 3 rows or 105.
            Assert.Equal((count + 4) / 5 * 35, _printer.GetHeightOfContent());
        }
    }

    [Fact]
    public void Elements_take_their_heights()
    {
        string text = "";
        _printer.HalfButton1("left");
        Assert.Equal(0, _printer.GetHeightOfContent());
        _printer.HalfButton2("right");
        _printer.TextBoxAndButton("Go", "Name:", ref text, 0.5f);
        _printer.SaveLabels = true;
        _printer.Print("kept");
        Assert.Equal(0, _printer.ButtonsWithTextAfterIt(["a", "b"], 50, "text"));
        Assert.Equal(35 + 44 + 22 + 22, _printer.GetHeightOfContent());
        // Drawing the saved labels starts the height anew: it falls from 123 to 44 instead of
        // growing.
        _printer.DrawLabels();
        Assert.Equal(44, _printer.GetHeightOfContent());
    }
}
